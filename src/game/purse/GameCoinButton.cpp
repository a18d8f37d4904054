#include "game/purse/GameCoinButton.h"

#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/ads/ZunaAdsControl.h"
#include "framework/analytics/QbFlurry.h"
#include "game/profile/CharacterProfileData.h"
#include "game/purse/GameGlodControl.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::QbFlurry;

void GameCoinButton::Wire(Engine::Injector& from) {
  ZunaUINormalButton::Wire(from);
  from.Into(GlobalData);
}

void GameCoinButton::OnClick() {
  const auto ads = Brisel::ZunaMainController::AdsControl();
  if (ads->RVReady()) ads->RequesetRV(Engine::Ref(this));
}

void GameCoinButton::OnRvReleased() {
  GlodControl->AddGlod(RVRewardCoin);
  QbFlurry::LogEvent("Coins_Earned",
                     {{"Scene", QbFlurry::GetFlurrySceneName(GlobalData->CurSceneID()) + "_RVReward"},
                      {"Coins_Balance", QbFlurry::GetCoinsBallance(CharacterProfileData::Instance().GoldNum())}});
}

void GameCoinButton::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("GlodControl", GlodControl)("m_CoinIcon", m_CoinIcon);
}

}  // namespace Game
