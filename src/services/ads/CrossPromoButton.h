#pragma once

#include "engine/world/Component.h"

namespace Quillo {

// A button for another game of the publisher's. It is there while the kit has one to show and the device is connected.
class CrossPromoButton : public Engine::Component {
 public:
  void OnLocationLoaded(const std::string& location);
  void OnLocationClosed(const std::string& location);
  void OnClick() {}

  void WhenEnabled() override;
  void EachFrame() override;
  void Fields(Engine::Archive& fields) override { fields("CrossPromoBtn", CrossPromoBtn); }

 private:
  void Report(const std::string& eventName) const;

  Engine::Ref<Engine::GameObject> CrossPromoBtn;
  bool isClicked = false;
};

}  // namespace Quillo
