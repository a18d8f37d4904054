#pragma once

#include "engine/motion/Ease.h"
#include "engine/world/Transform.h"
#include "framework/scenes/ZunaSceneTransitionBase.h"

namespace Game {

// The curtain between two scenes: two halves close, the logo drops in, and buttons hop while the next scene loads.
class GameLoadingAnim : public Brisel::ZunaSceneTransitionBase {
 public:
  Engine::Routine TransitionInAsync() override;
  Engine::Routine TransitionOutAsync() override;

  void WhenCreated() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void FitToScreen();
  void Put(float panel, float patch);
  void Move(float panel, float patch, Engine::Ease ease);
  Engine::Routine ShowLoadingWhenClosed();

  Engine::Ref<Engine::Transform> m_LeftBgTrans, m_RightBgTrans;
  Engine::Ref<Engine::Transform> m_LeftDecTrans, m_RightDecTrans;
  Engine::Ref<Engine::Transform> m_Logo;
  Engine::Ref<Engine::GameObject> m_Loading;
  float m_LogoTargetY = 0;
};

}  // namespace Game
