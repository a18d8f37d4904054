// What is heard of the two layers, over mute, advertisement and restart.

#include "engine/audio/AudioSource.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/EventTrigger.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "tests/ui/UiWorld.h"
#include "ui/sound/SoundManager.h"

namespace Quillo {
namespace {

struct SoundTest : UiWorld {
  SoundTest() {
    Engine::TheDevice().KeepEverythingIn(testing::TempDir() + "velvet-sound");
    Engine::Preferences::DeleteAll();
  }
  void SetUp() override {
    UiWorld::SetUp();
    sounds = context->GetInstance<SoundManager>();
  }
  ~SoundTest() override {
    Engine::Preferences::DeleteAll();
    Engine::TheDevice() = device;
  }

  // The clips that play now, with how far they are in tenths of a second: "general_button 2".
  std::vector<std::string> Playing() const {
    std::vector<std::string> playing;
    for (const auto& source : Engine::FindObject("SoundManagerPlayer")->GetAll<Engine::AudioSource>())
      if (source->IsPlaying())
        playing.push_back(source->Clip()->Path().substr(7) + (source->Mute() ? " muted " : " ") +
                          std::to_string(static_cast<int>(source->Time() * 10 + 0.5f)));
    return playing;
  }
  std::string Heard() const {
    std::string heard;
    for (const SoundLayer layer : AllSoundLayers)
      if (sounds->IsLayerHeard(layer)) heard += Engine::NameOf(layer);
    return heard;
  }

  const Engine::Device device = Engine::TheDevice();
  Engine::Ref<SoundManager> sounds;
};

const std::string Long = "sound_effect/contest_applause", Click = "general_button";

TEST_F(SoundTest, ALayerIsHeardWhenAllThreeAllowIt) {
  const auto main = SoundLayer::Main;
  struct Step {
    const char* act;
    std::function<void()> run;
    const char* heard;
  };
  const Step steps[] = {
      {"start", [] {}, "MusicMain"},
      {"the player mutes the sounds", [&] { sounds->MuteSoundLayer(main); }, "Music"},
      {"an advertisement begins", [&] { sounds->MuteAllLayers(); }, ""},
      {"the game switches its sound on", [&] { sounds->SetMasterSwitch(true); }, ""},
      {"it ends", [&] { sounds->UnMuteAllLayers(); }, "Music"},
      {"the game switches off", [&] { sounds->SetMasterSwitch(false); }, ""},
      {"the player wants sounds again", [&] { sounds->UnMuteSoundLayer(main); }, ""},
      {"the game switches on", [&] { sounds->SetMasterSwitch(true); }, "MusicMain"},
      {"the player mutes the music", [&] { sounds->MuteSoundLayer(SoundLayer::Music); }, "Main"},
      {"and an advertisement is never over", [&] { sounds->MuteAllLayers(); }, ""},
      {"the game is started again", [&] { sounds->SetUp(); }, "Main"},
  };
  for (const Step& step : steps) {
    step.run();
    EXPECT_EQ(Heard(), step.heard) << step.act;
  }
}

TEST_F(SoundTest, ALayerThatNobodyKnowsPlaysLikeAnyOther) {
  const auto other = static_cast<SoundLayer>(7);
  EXPECT_FALSE(sounds->IsLayerMuted(other));
  sounds->PlaySound({Click}, other, false);
  EXPECT_TRUE(sounds->IsClipPlaying("Sounds/" + Click, other));
  sounds->StopSoundLayer(other);
  EXPECT_EQ(Playing(), std::vector<std::string>{});
}

TEST_F(SoundTest, EqualClipsRestartAndDifferentOnesNeverCutEachOther) {
  using Expected = std::vector<std::string>;
  sounds->PlaySound({Long}, SoundLayer::Main, false);
  Frames(3);
  sounds->PlaySound({Long}, SoundLayer::Main, false);
  EXPECT_EQ(Playing(), Expected{Long + " 0"}) << "it starts anew";
  Frames(3);
  sounds->PlaySound({Click}, SoundLayer::Main, false);
  EXPECT_EQ(Playing(), (Expected{Long + " 1", Click + " 0"}));
  Frames(60);
  for (const std::string& name : {Click, std::string("menu_slide_in")})
    sounds->PlaySound({name}, SoundLayer::Main, false);
  EXPECT_EQ(Playing().size(), 3u) << "a free source serves again, one that plays is left alone";
}

TEST_F(SoundTest, APausedLayerWaitsAndWhatWasStoppedStaysSilent) {
  using Expected = std::vector<std::string>;
  const auto music = SoundLayer::Music;
  sounds->PlaySound({Long}, music, true);
  Frames(3);
  sounds->PauseSoundLayer(music);
  EXPECT_EQ(Playing(), Expected{});
  sounds->StopSoundLayer(music);
  sounds->PlaySound({Click}, music, true);
  EXPECT_EQ(Playing(), Expected{}) << "what starts on a paused layer waits";
  Frames(3);
  sounds->UnPauseSoundLayer(music);
  EXPECT_EQ(Playing(), Expected{Click + " 0"});

  sounds->MuteSoundLayer(music);
  Frames(3);
  EXPECT_EQ(Playing(), Expected{Click + " muted 1"}) << "it goes on unheard";
}

// A child goes in and out of the houses every few seconds.
TEST_F(SoundTest, EachPieceOfMusicGoesOnWhereItWasLeft) {
  const auto enter = [&](const std::string& piece) {
    sounds->StopSoundLayer(SoundLayer::Music);
    sounds->PlaySound({piece}, SoundLayer::Music, true);
    const std::vector<std::string> begins = Playing();
    Frames(6);
    return begins;
  };
  using Expected = std::vector<std::string>;
  EXPECT_EQ(enter(Long), Expected{Long + " 0"});
  EXPECT_EQ(enter(Click), Expected{Click + " 0"});
  EXPECT_EQ(enter(Long), Expected{Long + " 2"});
  EXPECT_EQ(enter(Long), Expected{Long + " 4"});
}

TEST_F(SoundTest, AClickIsHeardThroughAButtonOrATrigger) {
  using Expected = std::vector<std::string>;
  const auto clicks = Engine::Instantiate(Engine::LoadResource<Engine::GameObject>("parts/Clicks"));
  sounds->MuteSoundLayer(SoundLayer::Music);
  clicks->Child("General")->Get<Engine::Button>()->OnPointerClick(nullptr);
  EXPECT_EQ(Playing(), Expected{Click + " 0"});
  sounds->MuteSoundLayer(SoundLayer::Main);
  clicks->Child("Own")->Get<Engine::EventTrigger>()->OnPointerClick(nullptr);
  EXPECT_EQ(Playing(), (Expected{Click + " muted 0", "menu_slide_in muted 0"}));
}

TEST_F(SoundTest, ATimedLoopLastsAsLongAsItWasAskedForLast) {
  const auto main = SoundLayer::Main;
  sounds->PlayTimedSound({Click}, main, 0.5f);
  Frames(12);
  sounds->PlayTimedSound({Click}, main, 0.5f);
  Frames(12);
  EXPECT_TRUE(sounds->IsClipPlaying("Sounds/" + Click, main));
  Frames(6);
  EXPECT_FALSE(sounds->IsClipPlaying("Sounds/" + Click, main));
  sounds->PlayTimedSound({Click}, main, 0.5f);
  sounds->StopSound({Click}, main);
  sounds->PlayTimedSound({Click}, main, 0.5f);
  EXPECT_TRUE(sounds->IsClipPlaying("Sounds/" + Click, main));
}

}  // namespace
}  // namespace Quillo
