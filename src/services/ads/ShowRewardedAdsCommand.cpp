/*
 * Asks for a rewarded video and turns what happens into one result signal with the reward
 * attached. No ready ad, a failed request and an unwatched video send false; a watched one sends
 * true. The command is retained while the promise is open.
 */
#include "services/ads/ShowRewardedAdsCommand.h"

#include "data/records/GameElementData.h"
#include "engine/values/Format.h"
#include "services/IRewardedAds.h"
#include "services/PublishingSignals.h"

namespace Quillo {

void ShowRewardedAdsCommand::Wire(Engine::Injector& from) {
  GameCommand::Wire(from);
  from.Into(rewardedAds, rewardedAdResultSignal);
}

void ShowRewardedAdsCommand::Execute(const GameElementData& reward) {
  logger->Log(Tag, Tag + " Attempting to show Rewarded Ads");
  if (!rewardedAds->IsAdReady()) return rewardedAdResultSignal->Dispatch(false, reward);
  Retain();
  const auto request = rewardedAds->ShowAd();
  // The reward is captured by value because the reference given to Execute may be gone when the
  // promise settles.
  request->Then(this, [this, reward](bool watched) {
    logger->Log(Tag,
                Engine::Format("{0}.HandleAdResult - Ad Watched:{1}, Reward:{2}", Tag, watched, reward.ToString()));
    rewardedAdResultSignal->Dispatch(watched, reward);
    Release();
  });
  // A failed promise does not run the handler above, so the result and the release are repeated
  // here; without them the command would stay retained.
  request->Catch(this, [this, reward](const std::string& error) {
    logger->Log(Tag, Tag + " failed to show ad:" + error);
    rewardedAdResultSignal->Dispatch(false, reward);
    Release();
  });
}

}  // namespace Quillo
