#pragma once

#include "engine/canvas/RectTransform.h"

namespace Quillo {

// Tells the player that the game service is not connected. Its panel fits upright and wide screens.
class SocialNotConnectedCanvas : public Engine::Component {
 public:
  void OnClickClose() { Object().Destroy(); }

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<Engine::RectTransform> mainPanelRectTransform;
};

}  // namespace Quillo
