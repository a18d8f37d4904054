// One small scene through every step of the frame, with objects that meddle with the world out of their own hooks.

#include "engine/canvas/RectTransform.h"
#include "engine/motion/Tween.h"
#include "engine/routine/Finally.h"
#include "engine/world/Resources.h"
#include "engine/world/Scenes.h"
#include "engine/world/TemplateFile.h"
#include "engine/world/Transform.h"
#include "tests/engine/EngineTest.h"

using namespace Engine;

namespace {

void Say(const std::string& line) { lines.push_back(line); }

std::vector<std::string> Taken() { return std::exchange(lines, {}); }
using Expected = std::vector<std::string>;

// Tells each of its hooks, and does what a test gives it to do there.
struct Teller : Component {
  std::function<void(Teller&, const std::string& hook)> act;
  std::string text;
  Ref<Teller> friendly;
  Ref<GameObject> other;
  std::vector<std::int32_t> numbers;

  void Tell(const std::string& hook) {
    Say(ObjectName() + " " + hook);
    if (act) act(*this, hook);
  }
  void WhenCreated() override { Tell("created"); }
  void WhenEnabled() override { Tell("enabled"); }
  void WhenStarted() override { Tell("started"); }
  void EachFrame() override { Tell("frame"); }
  void LateEachFrame() override { Tell("late"); }
  void WhenDisabled() override { Tell("disabled"); }
  void WhenDestroyed() override { Tell("destroyed"); }
  void WhenQuitting() override { Tell("quitting"); }
  void Fields(Archive& fields) override {
    fields("text", text)("friendly", friendly)("other", other)("numbers", numbers);
  }

  // Meddles at both places of a frame where routines go on.
  Routine Meddle(Ref<GameObject> victim) {
    co_await NextFrame();
    Say("routine");
    GameObject::Create("from routine")->Add<Teller>();
    victim->Destroy();
    co_await EndOfFrame();
    Say("end of frame");
    GameObject::Create("from end")->Add<Teller>();
    TheWorld().GetScenes().Load("Small");
  }

  Routine Walk() {
    Say("routine 1");
    co_await NextFrame();
    Say("routine 2");
    auto made = GameObject::Create("made")->Add<Teller>();
    co_await EndOfFrame();
    Say("routine 3");
    made->Object().Destroy();
  }

  Routine Rest() {
    const Finally tidy([this] { Say(ObjectName() + " tidied"); });
    co_await Seconds(1);
  }
};

class WorldTest : public EngineTest {
 protected:
  WorldTest() {
    AllTypes().Add<Teller>("Test.Teller").Method("Tell", &Teller::Tell);
    StopAtTemplateMistakes(true);
    Resources::SetFolders({"tests/content/resources"});
    Scenes::SetFolders({"tests/content/scenes"});
  }

  static Ref<Teller> New(const std::string& name, const Ref<Transform>& parent = nullptr) {
    return GameObject::Create(name, parent)->Add<Teller>();
  }
};

TEST_F(WorldTest, RunsTheHooksOfAFrameInTheirOrder) {
  const auto a = New("a");
  EXPECT_EQ(Taken(), (Expected{"a created", "a enabled"}));
  a->StartRoutine(a->Walk());
  Frame();
  // An object made in a routine has started before it is drawn.
  EXPECT_EQ(Taken(), (Expected{"routine 1", "a started", "a frame", "routine 2", "made created", "made enabled",
                               "made started", "a late", "made late", "routine 3", "made disabled", "made destroyed"}));
  a->Object().SetActive(false);
  Frame();
  a->Object().SetActive(true);
  a->SetEnabled(false);
  EXPECT_EQ(Taken(), (Expected{"a disabled", "a enabled", "a disabled"}));
  world.Quit();
  EXPECT_EQ(Taken(), Expected{});
}

TEST_F(WorldTest, ObjectsMayEndOrReplaceThemselvesInAnyHook) {
  for (const std::string hook : {"created", "enabled", "started", "frame", "late", "disabled", "destroyed"}) {
    const auto parent = GameObject::Create("parent");
    parent->SetActive(false);
    const auto a = New("a", &parent->GetTransform());
    const auto b = New("b", &a->GetTransform());
    a->act = [&](Teller& teller, const std::string& now) {
      if (now != hook) return;
      teller.act = nullptr;
      New("next", &parent->GetTransform());
      teller.Object().SetActive(false);
      teller.GetTransform().SetParent(nullptr);
      teller.Object().Destroy();
    };
    parent->SetActive(true);
    Frame();
    a ? a->Object().Destroy() : void();
    Frame();
    EXPECT_FALSE(a) << hook;
    EXPECT_FALSE(b) << hook;
    EXPECT_TRUE(parent->Child("next")) << hook;
    parent->Destroy();
    Frame();
    EXPECT_EQ(world.ObjectCount(), 0u) << hook;
  }
}

// One scene through all steps, while its objects create, destroy, lead elsewhere, switch off and load.
TEST_F(WorldTest, KeepsItsOrderWhateverObjectsDo) {
  static bool telling;
  telling = true;
  OnStep(Step::Pointers, [] { telling ? Say("- pointers") : void(); });
  OnStep(Step::Tweens, [] { telling ? Say("- tweens") : void(); });
  OnStep(Step::Layout, [] { telling ? Say("- layout") : void(); });
  OnStep(Step::Drawing, [] { telling ? Say("- drawing") : void(); });

  const auto kept = New("kept"), a = New("a"), b = New("b"), c = New("c");
  kept->Object().KeepAcrossScenes();
  world.GetScenes().onLoaded.Add(&*kept, [](std::string name, SceneMode) { Say("loaded " + name); });
  kept->act = [&](Teller& teller, const std::string& hook) {
    if (hook == "started") teller.StartRoutine(teller.Meddle(&c->Object()));
    if (hook == "frame") {
      New("from frame");
      b->GetTransform().SetParent(&a->GetTransform());
      Tween::MoveX(b, 1, 0).Then([&] {
        Say("tween");
        New("from tween");
        a->Object().SetActive(false);
      });
    }
    if (hook == "late") teller.act = nullptr;
  };
  Taken();
  Frame();
  EXPECT_EQ(Taken(), (Expected{"kept started",
                               "a started",
                               "b started",
                               "c started",
                               "- pointers",
                               "kept frame",
                               "from frame created",
                               "from frame enabled",
                               "a frame",
                               "b frame",
                               "c frame",
                               "tween",
                               "from tween created",
                               "from tween enabled",
                               "a disabled",
                               "b disabled",
                               "- tweens",
                               "from frame started",
                               "from tween started",
                               "kept late",
                               "c late",
                               "from frame late",
                               "from tween late",
                               "- layout",
                               "- drawing"}));
  Frame();
  EXPECT_EQ(Taken(), (Expected{"- pointers",
                               "kept frame",
                               "c frame",
                               "from frame frame",
                               "from tween frame",
                               "- tweens",
                               "routine",
                               "from routine created",
                               "from routine enabled",
                               "from routine started",
                               "kept late",
                               "c late",
                               "from frame late",
                               "from tween late",
                               "from routine late",
                               "- layout",
                               "c disabled",
                               "c destroyed",
                               "- drawing",
                               "end of frame",
                               "from end created",
                               "from end enabled"}));
  kept->act = [&](Teller&, const std::string& hook) {
    if (hook == "late") world.GetScenes().Unload("Small");
  };
  Frame();
  EXPECT_EQ(Taken(), (Expected{"from end started",
                               "- pointers",
                               "from frame disabled",
                               "from tween disabled",
                               "from routine disabled",
                               "from end disabled",
                               "a destroyed",
                               "b destroyed",
                               "from frame destroyed",
                               "from tween destroyed",
                               "from routine destroyed",
                               "from end destroyed",
                               "Panel created",
                               "Button created",
                               "Panel enabled",
                               "Button enabled",
                               "loaded Small",
                               "Panel started",
                               "Button started",
                               "kept frame",
                               "Panel frame",
                               "Button frame",
                               "- tweens",
                               "kept late",
                               "Panel late",
                               "Button late",
                               "- layout",
                               "- drawing"}));
  Frame();
  EXPECT_EQ(Taken(), (Expected{"- pointers", "Panel disabled", "Button disabled", "Panel destroyed", "Button destroyed",
                               "kept frame", "- tweens", "kept late", "- layout", "- drawing"}));
  telling = false;
}

TEST_F(WorldTest, RoutinesEndWithTheirObjectNotWithTheirComponent) {
  const auto parent = New("parent"), a = New("a", &parent->GetTransform());
  const auto goesOn = [&](const std::function<void()>& change) {
    const auto routine = a->StartRoutine(a->Walk());
    change();
    Frame();
    Frame();
    return routine->Done();
  };
  EXPECT_TRUE(goesOn([&] { a->SetEnabled(false); }));
  EXPECT_FALSE(goesOn([&] { parent->Object().SetActive(false); }));
  Taken();
  EXPECT_TRUE(a->StartRoutine(a->Walk())->Over());
  EXPECT_EQ(lines.size(), 1u) << "refused with a line in the log";
}

TEST_F(WorldTest, WhatLastHooksMakeOrMoveGoesToo) {
  const auto parent = New("parent");
  const auto child = New("child", &parent->GetTransform());
  child->act = [&](Teller& teller, const std::string& hook) {
    if (hook != "destroyed") return;
    teller.GetTransform().SetParent(nullptr);
    New("late", &parent->GetTransform());
    parent->Object().Add<Teller>();
  };
  parent->Object().Destroy();
  Taken();
  Frame();
  Frame();
  EXPECT_EQ(world.ObjectCount(), 0u);
  EXPECT_EQ(std::ranges::count(lines, "late destroyed") + std::ranges::count(lines, "parent destroyed"), 3);
}

TEST_F(WorldTest, WhatLastHooksBeginIsSoundBeforeTheFrameIsDrawn) {
  const auto a = New("a"), friendly = New("friendly");
  a->act = [&](Teller& teller, const std::string& hook) {
    if (hook != "destroyed") return;
    teller.StartRoutine(teller.Rest());
    friendly->StartRoutine(teller.Rest());
    New("heir");
  };
  a->Object().Destroy();
  friendly->SetEnabled(false);
  Taken();
  Frame();
  EXPECT_EQ(Taken(), (Expected{"a disabled", "a destroyed", "heir created", "heir enabled", "a tidied", "a tidied",
                               "heir started"}));
}

TEST_F(WorldTest, OnlyAssetsThatNobodyNamesAreUnloaded) {
  const auto a = New("a");
  a->other = LoadResource<GameObject>("parts/Button");
  const Watch asset(*a->other);
  a->Object().SetActive(false);
  for (const bool named : {true, false}) {
    if (!named) a->other = nullptr;
    Resources::UnloadUnused();
    Resources::UnloadUnused();
    EXPECT_TRUE(asset.Get());
    Frame();
    EXPECT_EQ(bool(asset.Get()), named);
  }
}

TEST_F(WorldTest, DestroyedObjectsWorkUntilTheFramesEnd) {
  const auto a = New("a");
  const auto b = New("b", &a->GetTransform());
  Frame();
  Taken();
  Signal<> signal;
  signal.Add(&*b, [] { Say("heard"); });
  b->Object().Destroy();
  signal.Dispatch();
  EXPECT_EQ(a->GetTransform().ChildCount(), 1);
  Frame();
  signal.Dispatch();
  EXPECT_EQ(a->GetTransform().ChildCount(), 0);
  EXPECT_EQ(Taken(), (Expected{"heard", "a frame", "b frame", "a late", "b late", "b disabled", "b destroyed"}));
}

TEST_F(WorldTest, CopiesTakeFieldsAlongAndLeadReferencesInside) {
  const auto a = New("a");
  const auto b = New("b", &a->GetTransform());
  a->friendly = b;
  a->numbers = {1, 2};
  b->text = "hello";
  b->other = &a->Object();
  b->friendly = a;
  const auto copy = Instantiate(a);
  EXPECT_EQ(copy->numbers, a->numbers);
  ASSERT_TRUE(copy->friendly);
  EXPECT_NE(copy->friendly, b);
  EXPECT_EQ(copy->friendly->text, "hello");
  EXPECT_EQ(copy->friendly->other.Get(), &copy->Object());
}

TEST_F(WorldTest, ScenesComeAndGoWhole) {
  const auto kept = New("kept");
  kept->Object().KeepAcrossScenes();
  New("old");
  Taken();
  world.GetScenes().onLoaded.Add(&*kept, [](std::string name, SceneMode) { Say("loaded " + name); });
  world.GetScenes().Load("Small");
  world.GetScenes().Load("Nowhere");
  EXPECT_TRUE(FindObject("old"));
  Taken();
  Frame();
  EXPECT_EQ(Taken(),
            (Expected{"kept started", "old started", "old disabled", "old destroyed", "Panel created", "Button created",
                      "Panel enabled", "Button enabled", "loaded Small", "Panel started", "Button started",
                      "kept frame", "Panel frame", "Button frame", "kept late", "Panel late", "Button late"}));
  const auto button = FindObject("Panel/Button")->Get<Teller>();
  EXPECT_EQ(button->friendly, FindObject("Panel")->Get<Teller>());
  EXPECT_EQ(button->text, "changed");
  EXPECT_EQ(button->Get<RectTransform>()->GetRect().Size(), (Vector2{112, 40}));

  const auto load = world.GetScenes().LoadInSteps("Small", SceneMode::Add);
  load->allowActivation = false;
  for (int i = 0; i < 3; ++i) Frame();
  EXPECT_FLOAT_EQ(load->Progress(), 0.9f);
  load->allowActivation = true;
  Frame();
  EXPECT_TRUE(load->Done());
  EXPECT_EQ(FindComponents<Teller>().size(), 5u);
  world.GetScenes().Unload("Small");
  Frame();
  world.GetScenes().Unload("Small");
  Frame();
  EXPECT_EQ(FindComponents<Teller>().size(), 1u);
}

TEST_F(WorldTest, AScenesTemplatesAreReadFrameByFrameWhileTheOldOnePlays) {
  world.GetScenes().readingTime = 0;
  const auto load = world.GetScenes().LoadInSteps("Rows");
  New("old");
  for (const float progress : {0.45f, 0.9f, 1.0f}) {
    EXPECT_TRUE(FindObject("old"));
    Frame();
    EXPECT_FLOAT_EQ(load->Progress(), progress);
  }
  EXPECT_FALSE(FindObject("old"));
  EXPECT_TRUE(FindObject("Below/Second"));
}

TEST_F(WorldTest, AMisspeltFieldNamesFileLineAndTheRightOne) {
  struct Case {
    const char* file;
    const char* mistake;
  };
  const Case cases[] = {
      {"Misspelt", "tests/content/resources/Misspelt.yaml:3: there is no \"txet\"; did you mean \"text\"?"},
      {"WrongType",
       "tests/content/resources/WrongType.yaml:2: there is no component \"Tellre\"; did you mean \"Teller\"?"},
      {"WrongPath", "tests/content/resources/WrongPath.yaml:2: there is no Engine::GameObject at \"../Nobody\""},
      {"Itself", "this template uses itself"},
  };
  for (const Case& each : cases) {
    Taken();
    EXPECT_FALSE(LoadResource<GameObject>(each.file));
    ASSERT_FALSE(lines.empty()) << each.file;
    EXPECT_NE(lines.front().find(each.mistake), std::string::npos) << lines.front();
  }
}

TEST_F(WorldTest, PlacesFollowTheTreeAndAnglesTurnAsTheWorldDoes) {
  const Ref<Transform> camera = &GameObject::Create("camera")->GetTransform();
  camera->SetPosition({0, 1.6f, 4});
  camera->SetAngles({9, -180, 0});
  EXPECT_NEAR(camera->Forward().z, -0.9877f, 0.001f);
  EXPECT_NEAR(camera->Forward().y, -0.1564f, 0.001f);
  EXPECT_NEAR(camera->Angles().x, 9, 0.01f);
  EXPECT_NEAR(camera->Angles().y, 180, 0.01f);
  EXPECT_LT(camera->FromWorld({1, 1, 0}).x, 0);  // at positive x: on the left of the picture

  const Ref<Transform> parent = &GameObject::Create("parent")->GetTransform();
  parent->SetLocalScale({100, 100, 100});
  parent->SetAngles({20, 30, 40});
  camera->SetParent(parent);
  EXPECT_NEAR(Distance(camera->Position(), {0, 1.6f, 4}), 0, 0.001f);
  EXPECT_NEAR(camera->Angles().x, 9, 0.01f);
  EXPECT_NEAR(Distance(camera->FromWorld(camera->ToWorld({1, 2, 3})), {1, 2, 3}), 0, 0.001f);
}

}  // namespace
