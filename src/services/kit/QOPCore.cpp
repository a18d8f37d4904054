#include "services/kit/QOPCore.h"

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/values/Json.h"
#include "engine/world/Resources.h"
#include "engine/world/RunState.h"
#include "kernel/util/ReflectionUtils.h"
#include "services/kit/KitService.h"
#include "services/kit/QOPRateUs.h"

namespace Quillo {

Engine::Event<bool> QOPCore::PauseGameMusicEvent;
Engine::Event<> QOPCore::OnNewQOPSessionEvent;

namespace {

bool initialised = false;
const Engine::ResetsWithRun resets([] {
  initialised = false;
  QOPCore::PauseGameMusicEvent = {};
  QOPCore::OnNewQOPSessionEvent = {};
});

// A build may have more services than this game wants to hear, or fewer.
constexpr const char* Receivers[] = {
    "Quillo.QOPlugins.QOPPrivacySettings+PrivacySettingsDelegate",
    "Quillo.QOPlugins.QOPInterstitials+InterstitialsDelegate",
    "Quillo.QOPlugins.QOPRewardedAds+RewardedAdsDelegate",
    "Quillo.QOPlugins.QOPAnalytics+AnalyticsDelegate",
    "Quillo.QOPlugins.QOPPromotion+PromotionDelegate",
    "Quillo.QOPlugins.QOPCrossPromotion+CrossPromotionDelegate",
    "Quillo.QOPlugins.QOPSocial+SocialDelegate",
    "Quillo.QOPlugins.QOPOnDemandsResources+OnDemandResourcesDelegate",
    "Quillo.QOPlugins.QOPOpenAds+OpenAdsDelegate",
    "Quillo.QOPlugins.QOPFirebaseEchoAgent",
    "Quillo.QOPlugins.QOPAppsFlyer+AppsFlyerDelegate",
};

// Some builds have services that want to be begun as well, when all others are there.
constexpr const char* Initialisers[] = {
    "Quillo.QOPlugins.QOPAnalyticsAgent",
    "Quillo.QOPlugins.QOPBanners",
    "Quillo.QOPlugins.QOPGameProgression",
};

void RunInitialisers() {
  for (const std::string name : Initialisers) {
    const Engine::Type* type = Engine::AllTypes().Find(name);
    const Engine::Ref<Engine::Shared> service = type ? ReflectionUtils::Create(*type) : nullptr;
    if (!service || !Engine::AllTypes().Call(*service, "Init")) Engine::Log("QOPCore::Setup: Couldn't find " + name);
  }
}

void LoadIncludedServices() {
  for (const char* name : {"qopIncludedServices", "qopIncludedServices_gp"}) {
    const auto asset = Engine::LoadResource<Engine::TextAsset>(name);
    if (!asset) continue;
    IncludedServices included;
    try {
      Engine::FromJson(asset->text, included);
    } catch (const std::exception& error) {
      Engine::LogError(std::string(name) + ": " + error.what());
    }
    return KitService::SetIncluded(included);
  }
}

void AddReceivers() {
  const Engine::Ref<Engine::GameObject> object = Engine::GameObject::Create(QOPCore::ReceiverName);
  object->KeepAcrossScenes();
  for (const std::string name : Receivers) {
    const Engine::Type* type = Engine::AllTypes().Find(name);
    if (!type) {
      Engine::Log("QOPCore::Setup: Couldn't find " + name);
      continue;
    }
    object->Add(*type);
    Engine::Log("QOPCore::Setup: Added " + name + object->Name());
  }
  object->Add<QOPCore::CoreDelegate>();
}

void SetUpKit() {
  Engine::Log("QOPCore::AndroidImpl::Setup");
  if (const auto communication = KitService::Communication())
    communication->Call("setup");
  else
    Engine::LogError("QOPCore::AndroidImpl:Setup could not get instance of QOPEngineMainActivity.");
}

}  // namespace

void QOPCore::Setup() {
  if (std::exchange(initialised, true))
    return Engine::LogWarning("QOPCore::Setup:: was called already in this lifecycle.");
  Engine::Log("QOPCore::Setup");
  LoadIncludedServices();
  AddReceivers();
  if (KitService::Exists()) SetUpKit();
  RunInitialisers();
}

bool QOPCore::OnBackPressed() {
  if (!KitService::Exists()) return false;
  Engine::Log("QOPCore::AndroidImpl:OnBackPressed");
  const bool closed = QOPRateUs::OnBackPressed();
  const auto manager = KitService::Manager();
  return (manager && manager->Call("onBackPressed").Truth()) || closed;
}

bool QOPCore::IsConnectedToTheInternet() {
  if (!KitService::Exists()) return Engine::TheDevice().hasNetwork();
  const auto manager = KitService::Manager();
  const auto connectivity = manager ? manager->Call("getConnectivityManager").Object() : nullptr;
  return connectivity && connectivity->Call("isConnectedToTheInternet").Truth();
}

void QOPCore::CoreDelegate::OnNewQOPSession(const std::string&) {
  Engine::Log("CoreDelegate:: OnNewQOPSession");
  OnNewQOPSessionEvent.Raise();
}

}  // namespace Quillo
