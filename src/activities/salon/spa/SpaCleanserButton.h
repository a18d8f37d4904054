#pragma once

#include "activities/salon/spa/SpaDragButton.h"

namespace Game {

class SpaMaskControl;

// Foam for the first step, cream for the second. All eight places of her face want some.
class SpaCleanserButton : public SpaDragButton {
 public:
  void OnButtonPress(bool press) override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  void StartWork() override;
  void Work() override;
  void EndWork() override;
  bool ClosesEyes() const override;

 private:
  void CheckHitOverPos(Engine::Vector2 pTargetPos);
  void CoverAll();
  void PlayAudioEffect(bool enable);

  Engine::Ref<Engine::Texture> brushMask;
  Engine::Ref<Engine::Texture> canvasMask;
  Engine::Ref<Engine::Transform> iconImage;   // lies back while it works
  Engine::Ref<SpaMaskControl> m_MaskControl;  // of the cream
  bool m_finisehd = false;
  bool m_InPlaySound = false;
};

}  // namespace Game
