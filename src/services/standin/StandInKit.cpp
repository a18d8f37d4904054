// The publisher's kit: its entry class, the service manager and the services that are no advertisements.

#include "services/standin/StandInKit.h"

#include <algorithm>
#include <fstream>
#include <map>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/values/Json.h"
#include "engine/values/JsonNode.h"
#include "engine/values/Localization.h"
#include "services/standin/StandIn.h"
#include "services/standin/StandInAds.h"
#include "services/standin/StandInScreen.h"

namespace Quillo {

using Engine::Make;
using Engine::NativeObject;
using Engine::NativeValue;
using Engine::Ref;
using Arguments = NativeObject::Arguments;

namespace {

NativeValue Ignore(const Arguments&) { return {}; }

void ShowPage(const std::string& text, std::function<void(int, bool)> onClosed = {}) {
  StandInScreen& screen = StandInScreen::Get();
  if (!screen.IsOpen()) screen.Open({.text = text, .onClosed = std::move(onClosed)});
}

void ShowPicture(const std::string& title, const std::string& picture, std::function<void(Engine::GameObject&)> paint) {
  StandInScreen& screen = StandInScreen::Get();
  if (!screen.IsOpen()) screen.Open({.text = title, .picture = picture, .paint = std::move(paint)});
}

// Writes the events as lines of JSON into the player's folder, begun anew at each launch: they leave the machine only
// by the player's own hand.
Ref<NativeObject> MakeAnalytics() {
  const std::string file = Engine::TheDevice().dataFolder + "/analytics.jsonl";
  try {
    Engine::WriteFile(file, "");
  } catch (const std::exception& error) {
    Engine::LogWarning(std::string(error.what()) + "; what happens in this run is written down nowhere");
  }
  const auto write = [file](const char* kind, const Arguments& event, std::size_t name, std::size_t parameters) {
    const Engine::JsonNode line(Engine::JsonNode::Map{
        {kind, event.at(name).Text()}, {"parameters", Engine::JsonNode::Parse(event.at(parameters).Text())}});
    std::ofstream(file, std::ios::app) << line.ToJson() << "\n";
    return NativeValue();
  };
  const auto analytics = Make<NativeObject>("Analytics");
  analytics->On("logEvent", [write](const Arguments& event) {
    return write(event.at(3).Truth() ? "begin" : "event", event, 1, 2);
  });
  analytics->On("endLogEvent", [write](const Arguments& event) { return write("end", event, 0, 1); });
  return analytics;
}

Ref<NativeObject> MakePrivacySettings() {
  const auto privacy = Make<NativeObject>("PrivacySettings");
  privacy->On("setAge", Ignore);  // nobody here needs to know
  privacy->On("getConsentStr", [](const Arguments&) { return "ne"; });
  privacy->On("shouldShowAgeGate", [](const Arguments&) { return TheStandIn().ageGate; });
  privacy->On("showPrivacySettings", [](const Arguments&) {
    ShowPage("txt_settings_privacy", [](int, bool) { TellGame("OnPrivacySettingsClosed"); });
    return NativeValue();
  });
  return privacy;
}

// What a platform would remember of its player: the game tells each thing once.
struct Account {
  bool signedIn = false;
  std::map<std::string, std::int64_t> scores;
  std::map<std::string, double> achievements;

  void Fields(Engine::Archive& fields) { fields("scores", scores)("achievements", achievements); }

  static std::string File() { return Engine::TheDevice().dataFolder + "/trophies.json"; }
  void Load() {
    try {
      Engine::FromJson(Engine::ReadFile(File()).value_or("{}"), *this);
    } catch (const std::exception& error) {
      Engine::LogWarning("the trophies can not be read: " + std::string(error.what()));
    }
  }
  void Save() const {
    try {
      Engine::WriteFile(File(), Engine::ToJson(*this));
    } catch (const std::exception& error) {
      Engine::LogWarning(error.what());
    }
  }
};

void ShowScore(const Account& account) {
  std::int64_t best = 0;
  for (const auto& [leaderboard, score] : account.scores) best = std::max(best, score);
  ShowPicture("txt_settings_ranks", "native/StandInScore", [=](Engine::GameObject& picture) {
    picture.Child("Number")->Get<Engine::Text>()->SetText(std::to_string(best));
  });
}

// "achievement_nail_freak_ii" is the second one in the column of that name.
void ShowTrophies(const Ref<Account>& account) {
  ShowPicture("txt_settings_trophies", "native/StandInTrophies", [account](Engine::GameObject& picture) {
    for (const auto& [id, progress] : account->achievements) {
      const std::size_t kind = id.find('_') + 1, step = id.rfind('_');
      const auto column = step > kind ? picture.Child(id.substr(kind, step - kind)) : nullptr;
      const auto trophy = column ? column->Child(id.substr(step + 1)) : nullptr;
      if (trophy && progress >= 100) trophy->Get<Engine::Image>()->SetColor({});
    }
  });
}

Ref<NativeObject> MakeSocial() {
  const auto account = Make<Account>();
  account->Load();
  const auto social = Make<NativeObject>("Social");
  social->On("signIn", [account](const Arguments&) {
    account->signedIn = TheStandIn().accepts;
    TellGame(account->signedIn ? "OnSocialSignInSuccess" : "OnSocialSignInFail");
    return NativeValue();
  });
  social->On("signOut", [account](const Arguments&) {
    account->signedIn = false;
    TellGame("OnSocialSignOut");
    return NativeValue();
  });
  social->On("isSignedIn", [account](const Arguments&) { return account->signedIn; });
  social->On("setPlayerScore", [account](const Arguments& score) {
    std::int64_t& best = account->scores[score.at(1).Text()];
    if (score.at(0).Whole() <= best) return NativeValue();
    best = score.at(0).Whole();
    account->Save();
    return NativeValue();
  });
  social->On("reportProgress", [account](const Arguments& progress) {
    account->achievements[progress.at(0).Text()] = progress.at(1).Real();
    account->Save();
    return NativeValue();
  });
  social->On("showLeaderboard", [account](const Arguments&) {
    ShowScore(*account);
    return NativeValue();
  });
  social->On("showAchievements", [account](const Arguments&) {
    ShowTrophies(account);
    return NativeValue();
  });
  return social;
}

Ref<NativeObject> MakeConnectivity() {
  const auto connectivity = Make<NativeObject>("ConnectivityManager");
  connectivity->On("isConnectedToTheInternet", [](const Arguments&) { return TheStandIn().online; });
  return connectivity;
}

Ref<NativeObject> MakePopUpMgr() {
  const auto popups = Make<NativeObject>("PopUpMgr");
  popups->On("shouldShow", [](const Arguments&) { return TheStandIn().accepts; });
  return popups;
}

Ref<NativeObject> MakeCrashTool() {
  const auto crashes = Make<NativeObject>("CrashTool");
  crashes->On("addBreadCrumb", Ignore);  // there is nobody to send a report to
  return crashes;
}

// The back key leaves what the kit shows.
NativeValue PressBack(const Arguments&) {
  StandInScreen& screen = StandInScreen::Get();
  if (!screen.IsOpen()) return false;
  screen.Leave();
  return true;
}

Ref<NativeObject> MakeServiceManager() {
  const auto manager = Make<NativeObject>("ServiceManager");
  const auto give = [&](const char* getter, const Ref<NativeObject>& service) {
    manager->On(getter, [service](const Arguments&) { return service; });
  };
  give("getAnalytics", MakeAnalytics());
  give("getInterstitials", MakeStandInAd(StandInAd::Interstitial));
  give("getRewardedAds", MakeStandInAd(StandInAd::Video));
  give("getCrossPromotion", MakeStandInAd(StandInAd::CrossPromotion));
  give("getPromotion", MakeStandInAd(StandInAd::MoreApps));
  give("getPrivacySettings", MakePrivacySettings());
  give("getSocial", MakeSocial());
  give("getCrashTool", MakeCrashTool());
  give("getPopUpMgr", MakePopUpMgr());
  give("getConnectivityManager", MakeConnectivity());
  manager->On("onBackPressed", PressBack);
  manager->On("ShowInAppReview", [](const Arguments&) {
    ShowPage("txt_rate_thanks");
    return NativeValue();
  });
  return manager;
}

NativeValue SetUp(const Arguments&) {
  TellGame("OnNewQOPSession");
  TellGame("CloseLoadingScreen", R"({"result":true})");
  TellGame("OnRemoteConsentModeReady", R"({"consentFormType":"NONE"})");
  TellWhatIsReady();
  return {};
}

}  // namespace

Ref<NativeObject> MakeStandInKit() {
  if (!TheStandIn().classes) return nullptr;
  const auto communication = Make<NativeObject>("Communication");
  communication->On("setup", SetUp);
  communication->On("getServiceManager", [manager = MakeServiceManager()](const Arguments&) { return manager; });

  const auto entry = Make<NativeObject>("QOPCommunicationInterface");
  entry->On("getInstance", [communication](const Arguments&) { return communication; });
  return entry;
}

}  // namespace Quillo
