#pragma once

#include <string>
#include <vector>

#include "engine/values/OrderedMap.h"
#include "kernel/services/IResourceLibrary.h"
#include "ui/scenes/SceneEntry.h"

namespace Quillo {

// Holds the start of its scene until the listed assets are loaded, and then answers them at once.
class AssetPreloader : public SceneEntry, public IResourceLibrary {
 public:
  using IResourceLibrary::GetResource;
  Engine::Ref<Engine::Shared> GetResource(const std::string& name, const std::type_info& type,
                                          bool isCascading) override;

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  std::vector<std::string> resourceNames;
  Engine::OrderedMap<std::string, Engine::Ref<Engine::Shared>> _resources;
};

}  // namespace Quillo
