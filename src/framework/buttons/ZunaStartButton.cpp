#include "framework/buttons/ZunaStartButton.h"

#include "engine/motion/Tween.h"
#include "engine/world/Transform.h"
#include "framework/ZunaMainController.h"

namespace Brisel {

void ZunaStartButton::OnClick() {
  StopPingpong();
  ZunaMainController::EnterScene(ZunaSceneID::Map);
}

void ZunaStartButton::PlayPingpong() {
  GetTransform().SetLocalScale({});
  Engine::Tween::Cancel(Object());
  Engine::Tween::Scale(Object(), {1, 1, 1}, 0.8f).Ease(Engine::Ease::OutElastic).Then([this] {
    Engine::Tween::Scale(Object(), {1.1f, 1.1f, 1.1f}, 1).PingPong();
  });
}

void ZunaStartButton::StopPingpong() {
  GetTransform().SetLocalScale({1, 1, 1});
  Engine::Tween::Cancel(Object());
}

void ZunaStartButton::Show() {
  if (InShow) return;
  InShow = true;
  Object().SetActive(true);
  PlayPingpong();
}

void ZunaStartButton::Hide() {
  if (!InShow) return;
  InShow = false;
  StopPingpong();
  Object().SetActive(false);
}

}  // namespace Brisel
