/*
 * Builds the rows that every suite is made of, and fills the suites for advertisements, platform
 * accounts and the shop, besides two dummy rows. Wire has to come before Init, since AddTest takes
 * each new row from the injector and some conditions ask a service at once. Those conditions are
 * fixed while the list is built, whereas the tests themselves run at each press. A test reports
 * either right away or when the service's answer or signal arrives.
 */
#include "debug/TestSuites.h"

#include "data/models/IStoreManager.h"
#include "engine/device/Device.h"
#include "kernel/publishing/ApplicationLocation.h"
#include "kernel/publishing/LocationResult.h"
#include "kernel/wiring/IInjector.h"
#include "services/IBannerAds.h"
#include "services/ILocationManager.h"
#include "services/IRewardedAds.h"
#include "services/ISocialService.h"
#include "sync/NetworkCheck.h"

namespace Quillo {

using Code = TestCaseResultCode;
using Callback = TestResultCallback;

namespace {

// Turns the yes or no of an advertisement into a result with a text for the row.
TestCaseResult Shown(bool success) {
  return TestCaseResult::CreateFromCondition(success, "Successfully shown", "Failed to show");
}

}  // namespace

// A suite that overrides this must call it as well, or its first AddTest has no injector to use.
void TestSuite::Wire(Engine::Injector& from) { from.Into(injector, logger); }

void TestSuite::AddTest(TestAction test, const std::string& description, const std::string& details,
                        std::vector<TestPrecondition> preconditions) {
  // Each row needs an object of its own, which the binding in BindDebug provides. Rows stay in the
  // order in which they are added, and the view lists them so.
  const auto made = injector->GetInstance<TestCase>();
  made->Test = std::move(test);
  made->Description = description;
  made->Details = details;
  made->preconditions = std::move(preconditions);
  tests.push_back(made);
}

// ---- Advertisements

void PublishingTestSuite::Wire(Engine::Injector& from) {
  TestSuite::Wire(from);
  from.Into(rewardedAds, locationManager, bannerAds, requestAppShelfSignal, requestInterstitialSignal,
            interstitialDoneSignal);
}

void PublishingTestSuite::Init() {
  using Suite = PublishingTestSuite;
  using Location = ApplicationLocation;
  // Readiness is asked here, once, and the row keeps that answer. An advertisement that becomes
  // ready a moment later still gives "not ready" on this row, until a new suite is made. The same
  // goes for the other rows of this suite.
  AddTest(Action(this, &Suite::TestShowSessionStart), "Show Session Start", "",
          locationManager->IsReady(Location::AppLoaded), "Session Start location is not ready");
  AddTest(Action(this, &Suite::TestShowRewardedAds), "Show Rewarded Ads", "", rewardedAds->IsAdReady(),
          "Rewarded ads are not ready");
  AddTest(Action(this, &Suite::TestShowInterstitial), "Show Interstitial", "",
          locationManager->IsReady(Location::SceneTransitions), "Scene Transitions location is not ready");
  AddTest(Action(this, &Suite::TestShowBanners), "Show Banners", "", bannerAds->IsActive(),
          "Banner ads are not active");
  AddTest(Action(this, &Suite::TestHideBanners), "Hide Banners", "", bannerAds->IsActive(),
          "Banner ads are not active");
  AddTest(Action(this, &Suite::TestMoreApps), "MoreApps", "", locationManager->IsReady(Location::MoreApps),
          "More apps location is not ready");
}

void PublishingTestSuite::TestShowSessionStart(const Callback& resultCallback) {
  locationManager->Show(ApplicationLocation::AppLoaded)->Then(this, [=](const LocationResult& result) {
    resultCallback(Shown(result.success));
  });
}

void PublishingTestSuite::TestShowRewardedAds(const Callback& resultCallback) {
  rewardedAds->ShowAd()->Then(this, [=](bool watched) { resultCallback(Shown(watched)); });
}

void PublishingTestSuite::TestShowInterstitial(const Callback& resultCallback) {
  // Listening starts before the request goes out, so an answer given during the dispatch is not
  // missed. AddOnce drops the listener after one answer, so that a later interstitial does not
  // report to this row again.
  interstitialDoneSignal->AddOnce(this, [=](const LocationResult& result) { resultCallback(Shown(result.success)); });
  requestInterstitialSignal->Dispatch(ApplicationLocation());
}

void PublishingTestSuite::TestShowBanners(const Callback& resultCallback) {
  // The answer carries no value, so its arrival alone counts as shown.
  bannerAds->Show()->Then(this, [=] { resultCallback(Shown(true)); });
}

void PublishingTestSuite::TestHideBanners(const Callback& resultCallback) {
  bannerAds->Hide()->Then(this, [=] { resultCallback({Code::Success, ""}); });
}

void PublishingTestSuite::TestMoreApps(const Callback& resultCallback) {
  // Asked again at the press, so this can differ from the condition fixed in Init. The result
  // tells whether the location was ready, not whether the shelf then opened, and it is reported
  // before the request goes out.
  const bool ready = locationManager->IsReady(ApplicationLocation::MoreApps);
  resultCallback(TestCaseResult::CreateFromCondition(ready, "More Apps Available", "More Apps Unavailable"));
  requestAppShelfSignal->Dispatch();
}

// ---- How rows look

void RequestsTestSuite::Init() {
  // Neither row calls a service; they need only the logger, which the base fetches, so this suite
  // has no Wire of its own.
  AddTest(
      [this](const Callback& resultCallback) {
        logger->Log("RequestsTestSuite", "Dummy test");
        resultCallback({Code::Success, "Success!"});
      },
      "");
  AddTest(
      [this](const Callback& resultCallback) {
        logger->Log("RequestsTestSuite", "Dummy failing test");
        resultCallback({Code::Failure, "Failed"});
      },
      "");
}

// ---- The platform's accounts

void SocialTestSuite::Wire(Engine::Injector& from) {
  TestSuite::Wire(from);
  from.Into(socialService, networkCheck);
}

void SocialTestSuite::Init() {
  // Decides only the label of the first row: "Connect to GooglePlay" on Android, "Connect to Game
  // Center" on everything else. The call behind it is the same.
  const bool isAndroid = Engine::TheDevice().platform == Engine::Platform::Android;
  // Asked once for all the rows; a connection that comes back later counts only for a new suite.
  const bool reachable = networkCheck->HasInternetConnection();
  struct Row {
    std::string description;
    // Keeping the method as a pointer lets one lambda serve every row of the table.
    void (ISocialService::*call)();
    const char* expected;
  };
  const Row rows[] = {
      {std::string("Connect to ") + (isAndroid ? "GooglePlay" : "Game Center"), &ISocialService::Init,
       "Expecting user to see native UI notifying of connection"},
      {"Show Leaderboard", &ISocialService::ShowLeaderboard, "Expecting user to see native UI popup"},
      {"Show Achievements", &ISocialService::ShowAchievements, "Expecting user to see native UI popup"},
  };
  for (const Row& row : rows) {
    // The method and the text are copied out of the row, because the table is gone when Init
    // returns and the press comes later. The text is a pointer to a literal, which lasts.
    const auto test = [this, call = row.call, expected = row.expected](const Callback& resultCallback) {
      ((*socialService).*call)();
      // The call returns nothing to judge by, so the row turns yellow and says what the person at
      // the screen should have seen.
      resultCallback({Code::Inconclusive, expected});
    };
    AddTest(test, row.description, "", reachable, "No network connection");
  }
}

// ---- The shop

void StoreTestSuite::Wire(Engine::Injector& from) {
  TestSuite::Wire(from);
  from.Into(storeManager);
}

void StoreTestSuite::Init() {
  // Neither answer is wrong in itself, so the result is Inconclusive both times and the text
  // carries the answer.
  const auto test = [this](const Callback& resultCallback) {
    const bool any = storeManager->AnyItemAvailableToBuy(CurrencyType::AutoDetect);
    resultCallback({Code::Inconclusive, any ? "True" : "False"});
  };
  // The third text stands in the row until the first press, when "True" or "False" takes its
  // place.
  AddTest(test, "Any Item Available To Buy", "Returns True/False");
}

}  // namespace Quillo
