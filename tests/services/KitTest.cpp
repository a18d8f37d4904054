// The native kit as the game meets it: its messages, and what is written and what is not.

#include "engine/canvas/Image.h"
#include "engine/device/Files.h"
#include "engine/device/Native.h"
#include "kernel/signals/SocialSignals.h"
#include "kernel/tree/DataElement.h"
#include "services/IAnalyticsService.h"
#include "services/ILocationManager.h"
#include "services/ISocialService.h"
#include "services/PublishingSignals.h"
#include "services/kit/QOPCore.h"
#include "services/kit/QOPInterstitials.h"
#include "services/kit/QOPSoundMgr.h"
#include "sync/SocialSync.h"
#include "sync/SocialSyncSignals.h"
#include "tests/services/StartedGame.h"

using namespace Quillo;

namespace {

using Kit = StartedGame;

// Each launch logs the same sequence with its own number as the level. An event logged with true
// gives a begin line and later an end line. The ad_impression comes last, yet the file must end
// with the Scene, so it is not written at all.
TEST_F(Kit, EventsOfOneLaunchLieInThePlayersFolder) {
  const std::string file = Engine::TheDevice().dataFolder + "/analytics.jsonl";
  for (int launch = 0; launch < 2; ++launch) {
    Start();
    const auto analytics = Get<IAnalyticsService>();
    analytics->LogEvent("Map", {{"level", launch}}, false);
    analytics->LogEvent("Scene", {}, true);
    analytics->EndLogEvent("Scene", {});
    analytics->LogEvent("ad_impression", {}, false);
    // A file that cannot be read counts as empty, so the comparison fails with a message instead
    // of a crash.
    const std::string events = Engine::ReadFile(file).value_or("");
    EXPECT_TRUE(
        events.ends_with("{\"event\":\"Map\",\"parameters\":{\"level\":" + std::to_string(launch) +
                         "}}\n{\"begin\":\"Scene\",\"parameters\":{}}\n{\"end\":\"Scene\",\"parameters\":{}}\n"))
        << events;
    // The first and the last find agree when there is one Map: the second launch must not append
    // to the events of the first.
    EXPECT_EQ(events.find("Map"), events.rfind("Map"));
    Restart();
  }
}

TEST_F(Kit, MusicComesBackWhenTheLastOneLetsGo) {
  Start();
  std::string told;
  Get<PauseGameMusicSignal>()->Add(&world->GetScenes(), [&](bool pause) { told += pause ? "pause " : "go on "; });
  // The result is dropped; asking for the manager makes sure that it exists before the kit speaks
  // of music.
  Get<ILocationManager>();
  using Caller = QOPSoundMgr::Caller;
  QOPSoundMgr::PauseGameMusic(true, Caller::INTERSTITIAL);
  QOPSoundMgr::PauseGameMusic(true, Caller::REWARDED_ADS);
  // One caller lets go while the other still holds the music, so nothing is told. Both pauses were
  // told, but the music goes on just once, after the last caller.
  QOPSoundMgr::PauseGameMusic(false, Caller::INTERSTITIAL);
  EXPECT_EQ(told, "pause pause ");
  QOPSoundMgr::PauseGameMusic(false, Caller::REWARDED_ADS);
  EXPECT_EQ(told, "pause pause go on ");
}

TEST_F(Kit, BrokenMessagesReadAsNothing) {
  Start();
  std::string told;
  QOPInterstitials::ReadyEvent.Add(&world->GetScenes(), [&](bool ready) { told += ready ? "ready " : "not "; });
  // A number in place of a bool, a broken object and an empty text each count as not loaded. They
  // are still told, so a listener gets an answer to every message.
  for (const char* json : {"{\"loaded\":true}", "{\"loaded\":1}", "{", ""})
    Engine::SendNativeMessage(QOPCore::ReceiverName, "OnInterstitialLoaded", json);
  Frames(1);
  EXPECT_EQ(told, "ready not not not ");
}

TEST_F(Kit, SignInLinksTheAccountWithoutAServer) {
  Start();
  int links = 0;
  Get<SocialSyncCompletedSignal>()->Add(&world->GetScenes(), [&] { ++links; });
  const auto social = Get<ISocialService>();
  EXPECT_FALSE(social->IsAuthenticated());
  social->Authenticate();
  Frames(3);
  EXPECT_TRUE(social->IsAuthenticated());
  // One sign-in must complete the link once, not again in the frames after it.
  EXPECT_EQ(links, 1);
}

// The game reports each of them once.
TEST_F(Kit, TrophiesAreStillThereTomorrow) {
  Start();
  Get<ISocialService>()->ReportProgress("achievement_nail_freak_ii", 100);
  // Restarting between report and display means that the trophy has to come from what was kept,
  // not from memory.
  Restart();
  Start();
  Get<ISocialService>()->ShowAchievements();
  const auto nails = Engine::FindObject("nail_freak");
  ASSERT_TRUE(nails);
  // A step that was reached is fully opaque, and one still to come is fainter.
  const auto alpha = [&](const char* step) { return nails->Child(step)->Get<Engine::Image>()->GetColor().a; };
  EXPECT_EQ(alpha("ii"), 1);
  EXPECT_LT(alpha("iii"), 1) << "not yet";
}

TEST_F(Kit, WhatBelongsToThePlayerStaysOutOfTheLog) {
  Start();
  for (const bool debug : {false, true}) {
    Engine::TheDevice().debugBuild = debug;
    Engine::SetLeastLogKind(Engine::LogKind::Information);  // whatever a build shows
    // Emptied for each round, so that the counts below belong to one kind of build.
    lines.clear();
    Get<SocialSync>()->ConnectToNetwork({.network = SocialNetwork::Facebook,
                                         .email = "zoe@home.example",
                                         .userName = "Zoe",
                                         .userId = "id-4711",
                                         .userToken = "secret",
                                         .initiatedByUser = true});
    // Without this, a sign-in that logs nothing would pass the counts of zero and prove little.
    EXPECT_GT(lines.size(), 0u);
    for (const char* part : {"zoe@home", "Zoe", "secret"}) EXPECT_EQ(Count(part), 0) << part;
    // The id is the exception: a debug build writes it once, any other build not at all.
    EXPECT_EQ(Count("id-4711"), debug ? 1 : 0);
  }
}

}  // namespace
