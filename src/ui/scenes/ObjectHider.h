#pragma once

#include <string>
#include <vector>

#include "engine/world/Component.h"

namespace Quillo {

// Switches objects off while it lives, found by their names and tags.
class ObjectHider : public Engine::Component {
 public:
  using Objects = std::vector<Engine::Ref<Engine::GameObject>>;

  Objects GetDeactivations() const;
  void Deactivate();
  void Reactivate();

  void WhenStarted() override;
  void WhenDestroyed() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  std::vector<std::string> deactivateByName;
  std::vector<std::string> deactivateByTag;
  bool deactivate = true;
  bool reactivate = false;

 private:
  Objects _deactivations;
};

}  // namespace Quillo
