// Authored clips, the player of single clips and the animator, over real frames.

#include <filesystem>

#include "engine/canvas/RectTransform.h"
#include "engine/device/Files.h"
#include "engine/motion/Animation.h"
#include "engine/motion/Animator.h"
#include "tests/engine/EngineTest.h"

using namespace Engine;

namespace {

struct Listener : Component {
  void Hear(const std::string& what) { lines.push_back(what); }
  void Leave() { Object().Destroy(); }
};

class ClipTest : public EngineTest {
 protected:
  ClipTest() {
    AllTypes().Add<Listener>("Test.Listener").Method("Hear", &Listener::Hear).Method("Leave", &Listener::Leave);
    std::filesystem::remove_all(folder);
    Resources::SetFolders({folder});
  }
  void Write(const std::string& name, const std::string& text) { WriteFile(folder + "/" + name, text); }
  Ref<AnimationClip> Clip(const std::string& text) {
    const std::string name = "clip" + std::to_string(++count);
    Write(name + ".anim", text);
    return LoadResource<AnimationClip>(name);
  }
  float X() const { return object->GetTransform().LocalPosition().x; }

  int count = 0;
  const std::string folder = testing::TempDir() + "clip-test";
  Ref<GameObject> object = GameObject::Create("it");
};

constexpr const char* Line = "{ ease: Linear, .: { position: { 0: [0, 0, 0], 1: [30, 0, 0] } } }";

TEST_F(ClipTest, ReadsWhatPeopleWrite) {
  const auto panel = GameObject::CreateRect("Panel", &object->GetTransform());
  const auto coin = GameObject::CreateRect("Coin", &panel->GetTransform());
  auto& rect = static_cast<RectTransform&>(coin->GetTransform());
  const auto player = object->Add<Animation>();
  player->SetClip(
      Clip("Panel/Coin:\n"
           "  anchored: { 0: [0, 300], 1: [0, 0] }\n"
           "  size: { 0: 10, 1: 20 }\n"
           "  scale: { 0: 0, 0.5: 1, 1: 1 }\n"
           ".: { angles: { 0: 0, 1: [0, 360, 0] }, ease: Linear }\n"));
  player->Sample("", 0.5f);
  EXPECT_EQ(rect.AnchoredPosition(), Vector2(0, 150));
  EXPECT_EQ(rect.SizeDelta(), Vector2(15, 15));
  EXPECT_EQ(rect.LocalScale(), Vector3(1, 1, 1));
  EXPECT_NEAR(object->GetTransform().LocalAngles().y, 180, 0.01f);
  player->Sample("", 0.7f);
  EXPECT_EQ(rect.LocalScale(), Vector3(1, 1, 1));  // smooth, yet never beyond what was written

  for (const char* wrong : {".: { postion: { 0: 1 } }", ".: { scale: { 1: 0, 0.5: 1 } }",
                            ".: { anchored: { 0: [1, 2, 3] } }", "ease: Lineal", "{ .: 3 }", ".: { scale: 2 }", "{"})
    EXPECT_FALSE(Clip(wrong)) << wrong;
  EXPECT_NE(lines.front().find("line 1: nothing is called \"postion\"; did you mean \"position\"?"), std::string::npos)
      << lines.front();
}

TEST_F(ClipTest, PlaysOnceLoopsAndTurnsBack) {
  const struct {
    WrapMode wrap;
    float speed;
    std::vector<float> seen;  // after 1, 11, 21 ... frames
    bool stillPlaying;
  } cases[] = {{WrapMode::Once, 1, {0, 10, 20, 30, 30}, false}, {WrapMode::ClampForever, 1, {0, 10, 20, 30, 30}, true},
               {WrapMode::Loop, 1, {0, 10, 20, 0, 10}, true},   {WrapMode::PingPong, 1, {0, 10, 20, 30, 20}, true},
               {WrapMode::Once, -1, {30, 20, 10, 0, 0}, false}, {WrapMode::Loop, 2, {0, 20, 10, 0, 20}, true}};
  const auto player = object->Add<Animation>();
  player->SetClip(Clip(Line));
  for (const auto& each : cases) {
    player->State()->wrapMode = each.wrap;
    player->State()->speed = each.speed;
    player->Play();
    std::vector<float> seen;
    for (std::size_t i = 0; i < each.seen.size(); ++i) {
      Frames(i ? 10 : 1);
      seen.push_back(std::round(X()));
    }
    if (each.wrap == WrapMode::Loop)
      for (float& x : seen) x = x == 30 ? 0 : x;
    EXPECT_EQ(seen, each.seen) << NameOf(each.wrap) << each.speed;
    EXPECT_EQ(player->IsPlaying(), each.stillPlaying);
    player->Stop();
  }
}

TEST_F(ClipTest, GoesOnFromWhereItWasSetAndWritesNothingOnceStopped) {
  const auto player = object->Add<Animation>();
  player->AddClip(Clip(Line), "go");
  player->Play("go");
  Frames(16);
  const float part = player->State("go")->Part();
  EXPECT_NEAR(part, 0.5f, 1e-4f);
  player->Stop();
  object->GetTransform().SetLocalPosition({-5, 0, 0});
  Frames(2);
  EXPECT_EQ(X(), -5);
  player->State("go")->SetPart(part);
  player->Play("go");
  Frames(1);
  EXPECT_NEAR(X(), 15, 0.01f);
  player->Stop();
  player->Play("go");  // from the beginning again
  Frames(1);
  EXPECT_EQ(X(), 0);
  EXPECT_FALSE(player->Play("nothing"));
  EXPECT_TRUE(player->IsPlaying("go"));
}

TEST_F(ClipTest, CallsEachEventOnce) {
  object->Add<Listener>();
  const auto player = object->Add<Animation>();
  player->SetClip(
      Clip("length: 0.2\nwrap: Loop\nevents:\n  0: { call: Hear, with: a }\n  0.15: { call: Hear, with: b }\n"));
  player->Play();
  Frames(1);
  EXPECT_EQ(std::exchange(lines, {}), (std::vector<std::string>{"a"}));
  Frames(5);
  EXPECT_EQ(std::exchange(lines, {}), (std::vector<std::string>{"b"}));
  player->State()->speed = 5;  // one step now passes several rounds
  Frames(3);
  EXPECT_EQ(lines, (std::vector<std::string>{"a", "b", "a", "b", "a"}));

  lines.clear();
  player->AddClip(Clip("events: { 0.1: Leave, 0.11: { call: Hear, with: late } }"), "leave");
  player->Play("leave");
  world.Frame(TicksPerSecond / 30);
  world.Frame(TicksPerSecond);
  EXPECT_FALSE(object);
}

TEST_F(ClipTest, TheAnimatorFollowsItsController) {
  Write("open.anim", ".: { position: { 0: [0, 0, 0], 0.1: [5, 0, 0] }, ease: Linear }");
  Write("wave.anim", Line);
  Write("popup.controller",
        "default: closed\n"
        "states:\n"
        "  closed: { on: { open: opened } }\n"
        "  opened: { clip: open, on: { close: closed, wave: waving } }\n"
        "  waving: { clip: wave, loop: true }\n");
  object->SetActive(false);
  const auto animator = object->Add<Animator>();
  animator->SetController(LoadResource<AnimatorController>("popup"));
  animator->SetTrigger("close");  // lasts until a state knows it
  object->SetActive(true);
  Frames(1);
  EXPECT_EQ(animator->State(), "closed");
  animator->SetTrigger("open");
  Frames(1);
  EXPECT_EQ(animator->State(), "opened");
  Frames(1);
  EXPECT_EQ(animator->State(), "closed");
  animator->SetTrigger("open");
  Frames(11);
  EXPECT_FLOAT_EQ(X(), 5);  // holds its last pose
  object->GetTransform().SetLocalPosition({});
  Frames(1);
  EXPECT_FLOAT_EQ(X(), 5);

  animator->CrossFade("waving", 0.2f);
  Frames(4);  // three steps on: half way from 5 to 3
  EXPECT_NEAR(X(), 4, 0.01f);
  Frames(57);
  EXPECT_NEAR(X(), 0, 0.01f);
  animator->Play("waving", 0.5f);
  animator->Apply();
  EXPECT_NEAR(X(), 15, 0.01f);
  animator->Play("dancing");
  EXPECT_EQ(animator->State(), "waving");
  object->SetActive(false);
  object->SetActive(true);
  EXPECT_EQ(animator->State(), "closed");

  Write("wrong.controller", "default: closd\nstates: { closed: }");
  EXPECT_FALSE(LoadResource<AnimatorController>("wrong"));
}

TEST_F(ClipTest, AWalkIsSeenAsFarAsItGoesAndATurnOnTheSpotTakesSteps) {
  const auto foot = GameObject::Create("Foot", &object->GetTransform());
  const auto pose = [&](const std::string& name, const std::string& place) {
    Write(name + ".anim", "Foot: { position: { 0: " + place + ", 1: " + place + " } }");
  };
  pose("walk", "[1, 0, 0]");
  pose("stand", "[0, 0, 0]");
  pose("left", "[0, 1, 0]");
  pose("right", "[0, 0, 1]");
  Write("girl.controller",
        "states:\n"
        "  walk: { clip: walk, loop: true, pace: 2, rests: stand, turns: [left, right] }\n"
        "  stand: { clip: stand, loop: true }\n"
        "  left: { clip: left }\n"
        "  right: { clip: right }\n");
  object->Add<Animator>()->SetController(LoadResource<AnimatorController>("girl"));
  const struct {
    float speed, turn;  // in a second
    Vector3 seen;
  } cases[] = {{0, 0, {0, 0, 0}},  {2, 0, {1, 0, 0}}, {1, 0, {0.5f, 0, 0}}, {5, 90, {1, 0, 0}},
               {0, 90, {0, 0, 1}}, {0, 0, {0, 0, 0}}, {0, -90, {0, 1, 0}}};
  for (const auto& each : cases) {
    for (int i = 0; i < 15; ++i) {
      Transform& place = object->GetTransform();
      place.SetLocalPosition(place.LocalPosition() + Vector3(0, 0, each.speed / 30));
      place.SetLocalAngles({0, place.LocalAngles().y + each.turn / 30, 0});
      Frames(1);
    }
    EXPECT_NEAR(Distance(foot->GetTransform().LocalPosition(), each.seen), 0, 0.02f) << each.speed << " " << each.turn;
  }
}

TEST_F(ClipTest, EveryControllerFindsItsClips) {
  const std::string content = "content/resources/";
  Resources::SetFolders({content});
  int found = 0;
  for (const auto& file : std::filesystem::recursive_directory_iterator(content)) {
    if (file.path().extension() != ".controller") continue;
    const std::string path = file.path().string().substr(content.size());
    const auto controller = LoadResource<AnimatorController>(path.substr(0, path.rfind('.')));
    ASSERT_TRUE(controller) << path;
    for (const AnimatorController::State& state : controller->states)
      if (state.clip) {
        EXPECT_NEAR(state.length, state.clip->length, 0.001f) << path << ": " << state.name;
        ++found;
      }
  }
  EXPECT_GT(found, 50);
  EXPECT_EQ(lines, std::vector<std::string>());
}

}  // namespace
