#pragma once

// Ads, publishing locations and the native kit. The requests run commands of the publishing services.

#include "engine/wiring/Event.h"

namespace Quillo {

class ApplicationLocation;
struct GameElementData;
struct LocationResult;

struct NexaSessionStartSignal : Engine::Signal<> {};
struct NexaRestartAppSignal : Engine::Signal<> {};

struct RequestAppShelfSignal : Engine::Signal<> {};
struct RequestBannersSignal : Engine::Signal<> {};
struct RequestInterstitialSignal : Engine::Signal<ApplicationLocation> {};
struct RequestRewardedAdsSignal : Engine::Signal<GameElementData> {};  // the reward offered

struct RewardedAdResultSignal : Engine::Signal<bool, GameElementData> {};  // watched, the reward
struct RewardedAdReadySignal : Engine::Signal<bool> {};
struct RewardedAdWillShowSignal : Engine::Signal<> {};
struct RewardedAdClosedSignal : Engine::Signal<bool> {};

struct BannerAdsShownSignal : Engine::Signal<> {};
struct BannerAdsHiddenSignal : Engine::Signal<> {};
struct BannerAdsWillDisplaySignal : Engine::Signal<> {};
struct BannerAdsClosedSignal : Engine::Signal<> {};

struct PauseGameMusicSignal : Engine::Signal<bool> {};

struct InterstitialShownSignal : Engine::Signal<LocationResult> {};
struct InterstitialDoneSignal : Engine::Signal<LocationResult> {};
struct LocationLoadedSignal : Engine::Signal<LocationResult> {};
struct LocationShownSignal : Engine::Signal<LocationResult> {};
struct LocationClosedSignal : Engine::Signal<LocationResult> {};

}  // namespace Quillo
