/*
 * Declares the suites for advertisements, dummy requests, platform accounts and the shop. Each
 * fetches its services in Wire and adds its rows in Init, which the base calls from SetUp. The
 * advertisement rows are methods wrapped by Action; the other suites write theirs as lambdas
 * inside Init, which is why they declare no tests.
 */
#pragma once

#include "debug/TestSuite.h"
#include "services/PublishingSignals.h"

namespace Quillo {

class IBannerAds;
class ILocationManager;
class IRewardedAds;
class ISocialService;
class IStoreManager;
class NetworkCheck;

class PublishingTestSuite : public TestSuite {
 public:
  void Wire(Engine::Injector& from) override;

 protected:
  void Init() override;

 private:
  void TestShowSessionStart(const TestResultCallback& resultCallback);
  void TestShowRewardedAds(const TestResultCallback& resultCallback);
  void TestShowInterstitial(const TestResultCallback& resultCallback);
  void TestShowBanners(const TestResultCallback& resultCallback);
  void TestHideBanners(const TestResultCallback& resultCallback);
  void TestMoreApps(const TestResultCallback& resultCallback);

  Engine::Ref<IRewardedAds> rewardedAds;
  Engine::Ref<ILocationManager> locationManager;
  Engine::Ref<IBannerAds> bannerAds;
  Engine::Ref<RequestAppShelfSignal> requestAppShelfSignal;
  // Carries the request out, while the signal below brings the answer back; the interstitial test
  // needs both.
  Engine::Ref<RequestInterstitialSignal> requestInterstitialSignal;
  Engine::Ref<InterstitialDoneSignal> interstitialDoneSignal;
};

// Two rows that show how a row looks when it went well and when it did not.
class RequestsTestSuite : public TestSuite {
 protected:
  void Init() override;
};

// Opens the platform's own screens, whose outcome the code cannot see, so these rows end as
// Inconclusive.
class SocialTestSuite : public TestSuite {
 public:
  void Wire(Engine::Injector& from) override;

 protected:
  void Init() override;

 private:
  Engine::Ref<ISocialService> socialService;
  Engine::Ref<NetworkCheck> networkCheck;
};

class StoreTestSuite : public TestSuite {
 public:
  void Wire(Engine::Injector& from) override;

 protected:
  void Init() override;

 private:
  Engine::Ref<IStoreManager> storeManager;
};

}  // namespace Quillo
