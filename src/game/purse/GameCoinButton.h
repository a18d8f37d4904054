#pragma once

#include "framework/ads/IZunaLockableStateControl.h"
#include "framework/buttons/ZunaUINormalButton.h"

namespace Game {

class GameGlodControl;

// Gives gold for a video.
class GameCoinButton : public Brisel::ZunaUINormalButton, public Brisel::IZunaLockableStateControl {
 public:
  static constexpr int RVRewardCoin = 50;

  void OnClick() override;
  std::string GetRVKey() const override { return ObjectName(); }
  void OnRvReleased() override;

  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<GameGlodControl> GlodControl;  // into which it pays
  Engine::Ref<Engine::GameObject> m_CoinIcon;
};

}  // namespace Game
