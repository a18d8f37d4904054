#pragma once

#include <vector>

#include "engine/world/Component.h"
#include "ui/scenes/ISceneLoadAction.h"

namespace Quillo {

class StringListAsset;

// Brings the bundles of the listed assets into the cache, before a scene that needs them is loaded.
class ResourcesLoader : public Engine::Component, public ISceneLoadAction {
 public:
  using Lists = std::vector<Engine::Ref<StringListAsset>>;

  RoutineFactory Action() override;
  float Progress() const override { return _progress; }
  std::string Name() const override { return ObjectName(); }

  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine Load();

  Lists resourceLists;
  Lists bundleLists;
  float _progress = 0;
};

}  // namespace Quillo
