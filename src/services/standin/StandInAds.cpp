#include "services/standin/StandInAds.h"

#include "engine/values/Format.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "services/kit/QOPCore.h"
#include "services/standin/StandIn.h"
#include "services/standin/StandInScreen.h"

namespace Quillo {

using Engine::NativeObject;

namespace {

struct Ad {
  const char* name;
  // Points to the switch in the settings, so a change made by a script counts at the next check.
  bool StandInSettings::*isOn;
  const char* isReady;  // the methods that the game calls
  const char* show;
  const char* ready;  // the messages that it hears
  const char* shown;  // some have none
  const char* closed;
  StandInScreen::Page page;
};

// Of uses the number of a StandInAd as the index here, so the rows have to keep the order of that
// enumeration.
const Ad ads[] = {
    {"RewardedAds",
     &StandInSettings::videos,
     "isReady",
     "show",
     "OnRewardedAdsReady",
     "OnRewardedAdsShown",
     "OnRewardedAdsClosed",
     {.text = "txt_advert", .seconds = 5}},
    {"Interstitials",
     &StandInSettings::interstitials,
     "isReady",
     "show",
     "OnInterstitialLoaded",
     "OnInterstitialShown",
     "OnInterstitialClosed",
     {.text = "txt_advert"}},
    {"CrossPromotion",
     &StandInSettings::crossPromotion,
     "isReady",
     "show",
     "OnCrossPromotionReady",
     "OnCrossPromotionShown",
     "OnCrossPromotionClosed",
     {.text = "txt_advert"}},
    {"Promotion",
     &StandInSettings::moreApps,
     "isStandReady",
     "showStand",
     "OnPromotionLoaded",
     nullptr,
     "OnPromotionClosed",
     {.text = "txt_advert"}},
};
const Ad& Of(StandInAd kind) { return ads[static_cast<int>(kind)]; }

constexpr float SecondsToLoad = 1;
bool loading[std::size(ads)] = {};  // the one before has just been shown
const Engine::ResetsWithRun resets([] { std::ranges::fill(loading, false); });

// The index comes from the address, so the advert has to be the element of the table itself and
// not a copy.
bool IsReady(const Ad& ad) { return TheStandIn().*ad.isOn && !loading[&ad - ads]; }

void TellReady(const Ad& ad) {
  // When not ready, the message reads {"loaded":false,"error":"none is
  // there","location":"default"}. The doubled braces in the format stand for single ones.
  const bool ready = IsReady(ad);
  TellGame(ad.ready, Engine::Format(R"({{"loaded":{0},"error":"{1}","location":"default"}})", ready ? "true" : "false",
                                    ready ? "" : "none is there"));
}

// The game first hears that the advert closed, then that none is ready. After SecondsToLoad the
// flag is cleared and it hears again, with true only if the setting is still on.
void End(const Ad& ad, bool watched) {
  TellGame(ad.closed, watched ? R"({"shouldReward":true})" : R"({"shouldReward":false})");
  loading[&ad - ads] = true;
  TellReady(ad);
  StandInScreen::Get().Later(SecondsToLoad, [&ad] {
    loading[&ad - ads] = false;
    TellReady(ad);
  });
}

bool Show(const Ad& ad) {
  StandInScreen& screen = StandInScreen::Get();
  // False tells the game that nothing was shown: the advert is not ready, the settings do not
  // accept, or another page is open.
  if (!IsReady(ad) || !TheStandIn().accepts || screen.IsOpen()) return false;
  StandInScreen::Page page = ad.page;
  // The page is a copy of the one in the table, so the handler can be added for this showing. Its
  // second argument decides whether the player is rewarded.
  page.onClosed = [&ad](int, bool over) { End(ad, over); };
  screen.Open(std::move(page));
  if (ad.shown) TellGame(ad.shown);
  return true;
}

}  // namespace

void TellGame(const std::string& method, const std::string& json) {
  // The lambda copies both texts, as the caller's strings may be gone when the delay is over.
  StandInScreen::Get().Later(TheStandIn().delay,
                             [=] { Engine::SendNativeMessage(QOPCore::ReceiverName, method, json); });
}

void TellWhatIsReady() {
  // Without the receiving object there is nobody to tell, so a setting changed that early is not
  // announced.
  if (!Engine::FindObject(QOPCore::ReceiverName)) return;
  for (const Ad& ad : ads) TellReady(ad);
}

Engine::Ref<NativeObject> MakeStandInAd(StandInAd kind) {
  // The handlers below keep a reference to this row, which is static and so outlives the service.
  const Ad& ad = Of(kind);
  const auto service = Engine::Make<NativeObject>(ad.name);
  service->On(ad.isReady, [&ad](const NativeObject::Arguments&) { return IsReady(ad); });
  service->On(ad.show, [&ad](const NativeObject::Arguments&) { return Show(ad); });
  return service;
}

}  // namespace Quillo
