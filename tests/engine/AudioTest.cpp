// Sources over real frames, without a device; and the mixer asked for samples by hand.

#include <fcntl.h>
#include <sys/ioctl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <chrono>
#include <cmath>
#include <functional>
#include <future>
#include <map>
#include <numeric>

#include "engine/audio/AudioSource.h"
#include "engine/audio/Room.h"
#include "tests/engine/EngineTest.h"

using namespace Engine;

namespace {

class AudioTest : public EngineTest {
 protected:
  AudioTest() {
    Resources::SetFolders({"content/resources"});
    clip = LoadResource<AudioClip>("Sounds/general_button");
    source = object->Add<AudioSource>();
  }
  int FramesOfClip() const { return static_cast<int>(std::ceil(clip->Length() * 30)); }

  Ref<GameObject> object = GameObject::Create("radio");
  Ref<AudioClip> clip;
  Ref<AudioSource> source;
};

TEST_F(AudioTest, PlaysAsLongAsItsClipAndBeginsAnew) {
  source->Play();
  EXPECT_FALSE(source->IsPlaying());  // no clip: silent
  source->SetClip(clip);
  source->Play();
  Frames(FramesOfClip() - 1);
  EXPECT_TRUE(source->IsPlaying());
  source->Play();
  EXPECT_EQ(source->Time(), 0);
  Frames(FramesOfClip() - 1);
  EXPECT_TRUE(source->IsPlaying());
  Frames(1);
  EXPECT_FALSE(source->IsPlaying());
}

TEST_F(AudioTest, PausedAndMutedSourcesKeepTheirPlace) {
  source->SetClip(clip);
  source->SetMute(true);
  source->Play();
  Frames(3);
  EXPECT_FLOAT_EQ(source->Time(), 0.1f);
  source->Pause();
  Frames(100);
  EXPECT_FALSE(source->IsPlaying());
  EXPECT_FLOAT_EQ(source->Time(), 0.1f);
  source->Play();
  EXPECT_TRUE(source->IsPlaying());
  EXPECT_FLOAT_EQ(source->Time(), 0.1f);
  source->Pause();
  source->Stop();
  source->Resume();
  EXPECT_FALSE(source->IsPlaying());
}

TEST_F(AudioTest, LoopsUntilItIsToldOrItsObjectIsSwitchedOff) {
  source->SetClip(clip);
  source->SetLoop(true);
  source->Play();
  Frames(FramesOfClip() * 4 + 2);
  EXPECT_TRUE(source->IsPlaying());
  source->SetLoop(false);  // this round is the last
  EXPECT_TRUE(source->IsPlaying());
  Frames(FramesOfClip());
  EXPECT_FALSE(source->IsPlaying());

  source->SetPlaysByItself(false);
  source->SetLoop(true);
  source->Play();
  object->SetActive(false);
  EXPECT_FALSE(source->IsPlaying());
  source->Play();
  object->SetActive(true);
  EXPECT_FALSE(source->IsPlaying());
}

TEST_F(AudioTest, ReadsMixersAndRefusesWhatIsNoSound) {
  const auto mixer = LoadResource<AudioMixer>("Framework/QOMasterMixer");
  ASSERT_EQ(mixer->FindGroups("Music").size(), 1u);
  EXPECT_FLOAT_EQ(mixer->FindGroups("Music").front()->volume, 0.6f);
  EXPECT_FALSE(LoadResource<AudioClip>("Sounds/"));
  EXPECT_THROW(AudioClip(std::make_shared<const std::string>("OggS, or so it says")), std::runtime_error);
}

std::vector<float> Hear(Mixer& mixer, int count) {
  std::vector<float> heard;
  std::vector<float> piece(2 * 441);
  while (static_cast<int>(heard.size()) < 2 * count) {
    mixer.Mix(piece.data(), 441);
    heard.insert(heard.end(), piece.begin(), piece.end());
  }
  return heard;
}
float Loudest(const std::vector<float>& samples) {
  return std::accumulate(samples.begin(), samples.end(), 0.0f,
                         [](float a, float b) { return std::max(a, std::abs(b)); });
}

TEST_F(AudioTest, MixesWhatItWasTold) {
  Mixer mixer;
  mixer.Play(clip->Bytes(), 1, false);
  mixer.Listen(true);
  const int length = static_cast<int>(clip->Samples());
  EXPECT_EQ(Loudest(Hear(mixer, length)), 0);  // nothing was kept from before

  mixer.Play(clip->Bytes(), 1, false);
  const auto once = Hear(mixer, length);
  EXPECT_GT(Loudest(once), 0.01f);
  EXPECT_EQ(Loudest(Hear(mixer, 4410)), 0);

  mixer.Play(clip->Bytes(), 0.5f, false);
  const auto half = Hear(mixer, length);
  for (std::size_t i = 0; i < once.size(); i += 97) ASSERT_NEAR(half[i], once[i] / 2, 1e-6f);

  // The second round of a loop is the first one again, sample by sample; stopping fades and then frees it.
  const auto loop = mixer.Play(clip->Bytes(), 1, true);
  const auto rounds = Hear(mixer, 2 * length);
  const std::size_t round = 2 * static_cast<std::size_t>(length);
  for (std::size_t i = 0; i < round; i += 97) ASSERT_NEAR(rounds[round + i], once[i], 1e-5f);
  mixer.Stop(loop);
  Hear(mixer, 4410);
  EXPECT_EQ(Loudest(Hear(mixer, length)), 0);

  // Music takes its time to go.
  mixer.Stop(mixer.Play(clip->Bytes(), 1, true, 0, 0.5f));
  EXPECT_EQ(Loudest(Hear(mixer, length)), 0);  // it had not begun
  const auto music = mixer.Play(clip->Bytes(), 1, true, 0, 0.5f);
  Hear(mixer, length);
  mixer.Stop(music);
  EXPECT_GT(Loudest(Hear(mixer, length)), 0.01f);
  Hear(mixer, 22050);
  EXPECT_EQ(Loudest(Hear(mixer, length)), 0);

  // And to come, whoever tells it its volume again meanwhile.
  mixer.SetVolume(mixer.Play(clip->Bytes(), 1, true, 1, 0.5f), 1);
  EXPECT_LT(Loudest(Hear(mixer, 2205)), Loudest(once) / 5);
}

// What began while the window was hidden does not break out at once when the player is back.
TEST_F(AudioTest, HushedItGoesOnUnheard) {
  Mixer mixer;
  mixer.Listen(true);
  mixer.Hush(true);
  mixer.Play(clip->Bytes(), 1, false);
  EXPECT_EQ(Loudest(Hear(mixer, static_cast<int>(clip->Samples()))), 0);
  mixer.Hush(false);
  EXPECT_EQ(Loudest(Hear(mixer, 4410)), 0);
  mixer.Play(clip->Bytes(), 1, false);
  EXPECT_GT(Loudest(Hear(mixer, 4410)), 0.01f);
}

// Music goes on then; what was to be heard in between would come all at once.
TEST_F(AudioTest, ADeviceThatStoodStillForgetsShortSounds) {
  static double now;
  now = 0;
  SetRealClock([] { return now; });
  Mixer mixer;
  mixer.Listen(true);
  mixer.Play(clip->Bytes(), 1, false);
  now = 60;
  EXPECT_EQ(Loudest(Hear(mixer, 4410)), 0);
  mixer.Play(clip->Bytes(), 1, true);
  now = 120;
  EXPECT_GT(Loudest(Hear(mixer, 4410)), 0.01f);
  SetRealClock(nullptr);
}

// Three girls ask for one sound in the same moment: it is heard once. Who begins it anew hears it as well, and no
// louder.
TEST_F(AudioTest, AsksTwiceAndHearsOnce) {
  source->SetClip(clip);
  const Ref<AudioSource> other = object->Add<AudioSource>();
  other->SetClip(clip);
  const auto heardOf = [&](const std::function<void()>& play) {
    Frames(30);
    TheMixer().Listen(true);
    play();
    const float loudest = Loudest(Hear(TheMixer(), static_cast<int>(clip->Samples())));
    TheMixer().Listen(false);
    return loudest;
  };
  const float once = heardOf([&] { source->Play(); });
  EXPECT_GT(once, 0.01f);
  const std::map<std::string, std::function<void()>> ways = {
      {"another source", [&] { source->Play(), other->Play(); }},
      {"the same one", [&] { source->Play(), source->Play(); }},
      {"stopped between", [&] { source->Play(), source->Stop(), source->Play(); }},
      {"the other instead", [&] { source->Play(), source->Stop(), other->Play(); }},
  };
  for (const auto& [way, play] : ways) EXPECT_FLOAT_EQ(heardOf(play), once) << way;
}

// Here it is a pipe: nobody has its other end at first, and nobody empties it later. On a desktop it may wait until the
// player's screen is back.
TEST_F(AudioTest, ASoundSystemThatStandsStillKeepsNobodyWaiting) {
  const std::string pipe = testing::TempDir() + "speakers";
  ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
  setenv("SDL_AUDIODRIVER", "disk", 1);
  setenv("SDL_DISKAUDIOFILE", pipe.c_str(), 1);
  const auto isSoonOver = [](const std::future<void>& call) {
    return call.wait_for(std::chrono::seconds(10)) == std::future_status::ready;
  };

  const auto opening = std::async(std::launch::async, OpenSpeakers);
  EXPECT_TRUE(isSoonOver(opening));
  const int end = open(pipe.c_str(), O_RDONLY | O_NONBLOCK);
  for (int before = -1, waiting = 0; waiting == 0 || waiting != before; usleep(200'000)) {
    before = waiting;
    ioctl(end, FIONREAD, &waiting);
  }
  const auto closing = std::async(std::launch::async, CloseSpeakers);
  EXPECT_TRUE(isSoonOver(closing));

  fcntl(end, F_SETFL, 0);
  char bytes[4096];
  while (read(end, bytes, sizeof bytes) > 0) {
  }
  close(end);
  unlink(pipe.c_str());
  unsetenv("SDL_AUDIODRIVER");
}

}  // namespace
