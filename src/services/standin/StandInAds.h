#pragma once

#include "engine/device/Native.h"

namespace Quillo {

// Advertisements, rewarded videos and the publisher's own pages.
enum class StandInAd { Video, Interstitial, CrossPromotion, MoreApps };
Engine::Ref<Engine::NativeObject> MakeStandInAd(StandInAd kind);

// A message for the game, on a later frame.
void TellGame(const std::string& method, const std::string& json = "{}");

}  // namespace Quillo
