#include "game/purse/GameCoinButton.h"

#include "framework/ZunaMainController.h"
#include "framework/ads/ZunaAdsControl.h"
#include "game/purse/GameGlodControl.h"

namespace Game {

void GameCoinButton::OnClick() {
  const auto ads = Brisel::ZunaMainController::AdsControl();
  if (ads->RVReady()) ads->RequesetRV(Engine::Ref(this));
}

void GameCoinButton::OnRvReleased() {
  GlodControl->AddGlod(RVRewardCoin);
  GlodControl->LogEarned("_RVReward");
}

void GameCoinButton::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("GlodControl", GlodControl)("m_CoinIcon", m_CoinIcon);
}

}  // namespace Game
