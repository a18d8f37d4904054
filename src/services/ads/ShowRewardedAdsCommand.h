#pragma once

#include "kernel/commands/GameCommand.h"

namespace Quillo {

class IRewardedAds;
struct GameElementData;
struct RewardedAdResultSignal;

// Shows a video for a reward, and reports whether it was watched.
class ShowRewardedAdsCommand : public GameCommand {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute(const GameElementData& reward);

 private:
  Engine::Ref<IRewardedAds> rewardedAds;
  Engine::Ref<RewardedAdResultSignal> rewardedAdResultSignal;
};

}  // namespace Quillo
