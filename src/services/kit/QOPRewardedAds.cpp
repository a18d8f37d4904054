/*
 * Runs rewarded videos through the native kit. Show stores the caller's handler in one shared show
 * object, and the delegate's messages later drive the rest: ready raises the events, shown hushes
 * the music, closed lets the music go and hands the reward flag to the show object. Shown and
 * closed must name the same sound caller, or the music stays held.
 */
#include "services/kit/QOPRewardedAds.h"

#include "engine/device/Console.h"
#include "engine/world/RunState.h"
#include "services/kit/KitMessage.h"
#include "services/kit/KitShow.h"
#include "services/kit/QOPSoundMgr.h"

namespace Quillo {

Engine::Event<bool> QOPRewardedAds::ReadyEvent;
Engine::Event<bool, std::string> QOPRewardedAds::ReadyEventLocation;

namespace {

constexpr const char* DefaultLocation = "default";
constexpr KitService service("getRewardedAds", "QOPRewardedAds::AndroidImpl: failed to get native instance.",
                             &IncludedServices::rvs);
KitShow<bool> show;
const Engine::ResetsWithRun resets([] {
  QOPRewardedAds::ReadyEvent = {};
  QOPRewardedAds::ReadyEventLocation = {};
  show = {};
});

}  // namespace

bool QOPRewardedAds::Show(const std::string& location, std::function<void(bool)> onResult) {
  return show.Show(service, "show", location, std::move(onResult), false);
}

// Asks about the default location alone; for others, listen to ReadyEventLocation.
bool QOPRewardedAds::IsReady() { return service.Call("isReady", {DefaultLocation}).Truth(); }

void QOPRewardedAds::RewardedAdsDelegate::OnRewardedAdsReady(const std::string& json) {
  Engine::Log("RewardedAdsDelegate::OnRewardedAdsReady: " + json);
  const Engine::JsonNode message = ReadKitMessage(json);
  const bool loaded = message["loaded"].AsTruth();
  const std::string location = message["location"].AsText();
  // ReadyEvent speaks for the default location, while ReadyEventLocation is raised for every
  // message. A message for "shop" therefore reaches the second event and leaves the first silent.
  if (location == DefaultLocation) ReadyEvent.Raise(loaded);
  ReadyEventLocation.Raise(loaded, location);
}

void QOPRewardedAds::RewardedAdsDelegate::OnRewardedAdsShown(const std::string&) {
  QOPSoundMgr::PauseGameMusic(true, QOPSoundMgr::Caller::REWARDED_ADS);
}

void QOPRewardedAds::RewardedAdsDelegate::OnRewardedAdsClosed(const std::string& json) {
  // The hold on the music is released before the show is closed, so it is already gone when the
  // result is passed on.
  QOPSoundMgr::PauseGameMusic(false, QOPSoundMgr::Caller::REWARDED_ADS);
  Engine::Log("RewardedAdsDelegate::OnRewardedAdsClosed: " + json);
  show.Close(ReadKitMessage(json)["shouldReward"].AsTruth());
}

}  // namespace Quillo
