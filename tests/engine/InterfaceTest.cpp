// Fingers on a small scene: who hears of them, in which order, and what never may get lost.

#include <filesystem>

#include "engine/canvas/Aim.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/Gestures.h"
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/PointerInput.h"
#include "engine/canvas/ScrollView.h"
#include "engine/device/Files.h"
#include "engine/device/Window.h"
#include "engine/play/Script.h"
#include "engine/world/Resources.h"
#include "engine/world/Scenes.h"
#include "engine/world/TemplateFile.h"
#include "tests/engine/EngineTest.h"

using namespace Engine;

namespace {

using Expected = std::vector<std::string>;
std::vector<std::string> Taken() { return std::exchange(lines, {}); }

// Writes down what it hears.
struct Witness : Component, PointerDownHandler, PointerUpHandler, PointerClickHandler, DropHandler {
  void Tell(const std::string& what) { lines.push_back(ObjectName() + " " + what); }
  void OnPointerDown(PointerData) override { Tell("down"); }
  void OnPointerUp(PointerData) override { Tell("up"); }
  void OnPointerClick(PointerData) override {
    Tell("click");
    if (ObjectName() == "Third") TheEventSystem().SetEnabled(false);
  }
  void OnDrop(PointerData event) override { Tell("gets " + event->dragged->Name()); }
  void Note(std::string text) { Tell("notes " + text); }
  void Show(bool shown) { Object().SetActive(shown); }
};

// Follows the finger, and goes back when it leaves.
struct Dragged : Witness, BeginDragHandler, DragHandler, EndDragHandler {
  Vector2 start;
  bool letsThrough = true;  // so that what lies under it can take it
  void OnBeginDrag(PointerData) override {
    Tell("begins");
    start = Place().AnchoredPosition();
    Get<Image>()->SetTakesHits(!letsThrough);
  }
  void OnDrag(PointerData event) override {
    Place().SetAnchoredPosition(start + event->position - event->pressPosition);
  }
  void OnEndDrag(PointerData) override {
    Tell("ends");
    Place().SetAnchoredPosition(start);
    Get<Image>()->SetTakesHits(true);
  }
  RectTransform& Place() { return dynamic_cast<RectTransform&>(GetTransform()); }
};

class InterfaceTest : public EngineTest {
 protected:
  InterfaceTest() {
    AllTypes().Add<Witness>("Test.Witness").Method("Note", &Witness::Note).Method("Show", &Witness::Show);
    AllTypes().Add<Dragged>("Test.Dragged");
    StopAtTemplateMistakes(true);
    Resources::SetFolders({"tests/content/resources"});
    Scenes::SetFolders({"tests/content/scenes"});
    world.GetScenes().Load("Interface");
    Frame();
    EXPECT_EQ(Taken(), Expected{});
  }

  static Vector2 At(const std::string& name) { return AimAt(*FindObject(name)).pixel; }

  // Plays lines as a script does, and answers how it failed.
  std::string Play(const std::string& text) {
    const std::string file = testing::TempDir() + "interface.txt";
    WriteFile(file, text);
    try {
      for (Script script(file); !script.Over(); Frame()) script.Step(world.Time());
    } catch (const ScriptFailure& failure) {
      const std::string reason = failure.what();
      return reason.substr(reason.rfind("\n  ") + 3);
    }
    return "";
  }
};

TEST_F(InterfaceTest, ScriptsTapScrollDragAndType) {
  EXPECT_EQ(Play("tap First"), "");
  EXPECT_EQ(Taken(), (Expected{"First down", "First up", "First click"}));

  EXPECT_EQ(Play("press Second\n move 170 500 0.3\n release"), "");
  EXPECT_EQ(Taken(), (Expected{"Second down", "Second up"})) << "a list that scrolls presses nothing";

  EXPECT_EQ(Play("wait 1\n tap Last"), "\"Last\" is out of sight in \"Ground/List\"; reveal it first");
  EXPECT_EQ(Play("reveal Last\n tap Last\n reveal First"), "");
  EXPECT_NE(std::ranges::find(lines, "Last click"), lines.end());
  Taken();

  EXPECT_EQ(Play("press Dress\n move Wardrobe 0.5\n release"), "");
  EXPECT_EQ(Taken(), (Expected{"Dress down", "Dress begins", "Dress up", "Wardrobe gets Dress", "Dress ends"}));

  EXPECT_EQ(Play("tap Name\n type \"Zoë äöü 衣服\" return"), "");
  EXPECT_EQ(Taken(), (Expected{"Name down", "Name up", "Name click", "Name notes Zoë äöü "}));

  EXPECT_EQ(Play("tap Open\n tap Dress"), "\"Dress\" is covered by \"Over/Popup\"");
  EXPECT_EQ(Play("tap Close\n tap Dress"), "");
}

TEST_F(InterfaceTest, EveryPressAndDragEndsWhateverHappensMeanwhile) {
  const Vector2 dress = At("Dress"), first = At("First");
  const auto begin = [&] {
    ThePointers().Press(1, dress);
    Frame();
    ThePointers().Move(1, dress + Vector2{0, 60});
    Frame();
    EXPECT_EQ(Taken(), (Expected{"Dress down", "Dress begins"}));
  };

  using Kind = WindowEvent::Kind;
  for (const WindowEvent& leave : {WindowEvent{.kind = Kind::Hidden, .text = "", .down = true},
                                   WindowEvent{.kind = Kind::Focused, .text = "", .down = false}}) {
    begin();
    ThePointers().Take(leave);  // a call comes in, or the screen is locked
    Frame();
    EXPECT_EQ(Taken(), (Expected{"Dress up", "Dress ends"}));
  }

  begin();
  FindObject("Over")->Child("Popup")->SetActive(true);  // a mask comes up
  ThePointers().Release(1, dress);
  Frame();
  EXPECT_EQ(Taken(), (Expected{"Dress up", "Popup gets Dress", "Dress ends"}));
  FindObject("Popup")->SetActive(false);

  FindObject("Dress")->Get<Dragged>()->letsThrough = false;
  begin();
  ThePointers().Press(2, first);
  Frame();
  ThePointers().Release(2, first);
  ThePointers().Release(1, dress);
  Frame();
  EXPECT_EQ(Taken(), (Expected{"First down", "Dress up", "Dress click", "Dress ends", "First up", "First click"}));

  begin();
  TheEventSystem().SetEnabled(false);
  EXPECT_EQ(Taken(), (Expected{"Dress up", "Dress ends"}));
  ThePointers().Release(1, dress);
  EXPECT_EQ(Play("tap at 683 384"), "");
  EXPECT_EQ(Taken(), Expected{});
  TheEventSystem().SetEnabled(true);

  EXPECT_EQ(Play("tap Third"), "");  // its click switches everything off
  EXPECT_EQ(Taken(), (Expected{"Third down", "Third up", "Third click"}));
  TheEventSystem().SetEnabled(true);

  // A tap that comes and goes within one frame, and the next one right behind it. All is told twice, as of the mouse,
  // which is a finger and a button.
  for (int tap = 0; tap < 2; ++tap)
    for (const auto act : {&PointerInput::Press, &PointerInput::Release})
      for (int told = 0; told < 2; ++told) (ThePointers().*act)(1, first);
  Frame();
  Frame();
  const Expected one = {"First down", "First up", "First click"};
  EXPECT_EQ(Taken(), (Expected{one[0], one[1], one[2], one[0], one[1], one[2]}));
}

TEST_F(InterfaceTest, FollowsOneFingerAtATime) {
  const Vector2 first = At("First"), dress = At("Dress"), list = At("List");
  const auto both = [this](void (PointerInput::*act)(int, Vector2), Vector2 one, Vector2 other) {
    (ThePointers().*act)(1, one);
    (ThePointers().*act)(2, other);
    Frame();
  };
  both(&PointerInput::Press, first, first);
  both(&PointerInput::Release, first, first);
  EXPECT_EQ(Taken(), (Expected{"First down", "First down", "First up", "First click", "First up"}));

  both(&PointerInput::Press, first, first);
  for (int tap = 0; tap < 2; ++tap) {  // the first finger rests there meanwhile
    ThePointers().Release(2, first);
    Frame();
    ThePointers().Press(2, first);
    Frame();
  }
  both(&PointerInput::Release, first, first);
  EXPECT_EQ(std::ranges::count(Taken(), "First click"), 3);

  both(&PointerInput::Press, dress, dress);
  both(&PointerInput::Move, dress + Vector2{0, 60}, dress - Vector2{0, 60});
  EXPECT_EQ(FindObject("Dress")->Get<Dragged>()->Place().AnchoredPosition().y, 60);
  both(&PointerInput::Release, dress, dress);
  EXPECT_EQ(Taken(), (Expected{"Dress down", "Dress down", "Dress begins", "Dress up", "Dress ends", "Dress up"}));

  const auto scrolled = [] { return FindObject("List")->Get<ScrollView>()->Content()->AnchoredPosition().y; };
  both(&PointerInput::Press, list, list);
  for (const float way : {20.f, 80.f}) both(&PointerInput::Move, list + Vector2{0, way}, list - Vector2{0, way});
  EXPECT_NEAR(scrolled(), 60, 0.01);
  ThePointers().Release(1, list + Vector2{0, 80});
  ThePointers().Move(2, list - Vector2{0, 81});
  Frame();
  EXPECT_NEAR(scrolled(), 60, 30) << "it does not jump to the finger that takes over";
  ThePointers().CancelAll();
}

TEST_F(InterfaceTest, OnlyWhatHasAnAreaCatchesAFinger) {
  const Ref<GameObject> cover = GameObject::CreateRect("Cover", &FindObject("Over")->GetTransform());
  cover->Add<Image>()->Rectangle().SetSize({4000, 4000});
  struct {
    Vector3 scale, angles;
    bool isHit;
  } const cases[] = {{{1, 1, 1}, {}, true},         {{0, 0, 0}, {}, false},        {{1, 0, 1}, {}, false},
                     {{1, 1, 0}, {}, true},         {{-1, 1, 1}, {}, true},        {{1, 1, 1}, {0, 90, 0}, false},
                     {{1, 1, 1}, {0, 60, 0}, true}, {{1e-4f, 1e-4f, 1}, {}, false}};
  for (const auto& each : cases) {
    cover->GetTransform().SetLocalScale(each.scale);
    cover->GetTransform().SetLocalAngles(each.angles);
    EXPECT_EQ(EventSystem::ElementAt({300, 300}) == cover, each.isHit) << each.scale.x << each.scale.y << each.angles.y;
  }
}

TEST_F(InterfaceTest, TellsWhetherAFingerIsOverTheInterface) {
  const auto over = [&](const std::string& name) {
    ThePointers().Move(1, At(name));
    Frame();
    return TheEventSystem().IsOverInterface();
  };
  EXPECT_TRUE(over("Dress"));
  FindObject("Dress")->Get<Image>()->SetAlpha(0);  // unseen, but there
  EXPECT_TRUE(over("Dress"));
  FindObject("Dress")->Get<Image>()->SetTakesHits(false);
  EXPECT_FALSE(over("Dress"));
}

struct Gesturing : Component {
  template <class Recognizer>
  Recognizer& Add() {
    Recognizer& made = *Object().Add<Recognizer>();
    return made;
  }
  void Say(const std::string& text) { lines.push_back(text); }
  static std::string Number(float value) { return std::to_string(static_cast<int>(std::lround(value))); }

  template <class Recognizer>
  void Hear(Recognizer& recognizer, const std::string& name) {
    recognizer.onGesture.Add(this, [=, this](auto gesture) {
      const char* phases[] = {"", "starts", "goes", "ends"};
      std::string text = name + " ";
      if constexpr (requires { gesture.phase; }) text += phases[static_cast<int>(gesture.phase)];
      if constexpr (requires { gesture.deltaMove; }) text += " " + Number(gesture.deltaMove.x);
      if constexpr (requires { gesture.delta; }) text += " " + Number(gesture.delta);
      if constexpr (requires { gesture.deltaRotation; }) text += " " + Number(gesture.deltaRotation);
      Say(text);
    });
  }
  void WhenCreated() override {
    Hear(Add<TapRecognizer>(), "tap");
    Hear(Add<SwipeRecognizer>(), "swipe");
    Hear(Add<DragRecognizer>(), "drag");
    auto& both = Add<DragRecognizer>();
    both.SetFingers(2);
    Hear(both, "both");
    Hear(Add<PinchRecognizer>(), "pinch");
    Hear(Add<TwistRecognizer>(), "twist");
    Add<FingerDownDetector>().onFingerDown.Add(this,
                                               [this](FingerEvent event) { Say("down " + Number(event.position.x)); });
    Add<FingerUpDetector>().onFingerUp.Add(this, [this](FingerEvent event) { Say("up " + Number(event.position.x)); });
  }
};

TEST_F(InterfaceTest, RecognisesGesturesByTheirFingers) {
  GameObject::Create("Stage")->Add<Gesturing>();
  struct Step {
    int finger;
    Vector2 to;
    bool lift = false;
  };
  struct Case {
    const char* what;
    std::vector<std::vector<Step>> frames;
    Expected heard;
  };
  const Case cases[] = {
      {"a tap", {{{1, {500, 100}}}, {{1, {502, 100}, true}}}, {"down 500", "tap ", "up 502"}},
      {"a drag of 100 turns by 100",
       {{{1, {500, 100}}}, {{1, {530, 100}}}, {}, {{1, {600, 100}}}, {{1, {600, 100}, true}}},
       {"down 500", "drag starts 30", "drag goes 30", "drag goes 70", "swipe ", "drag ends 0", "up 600"}},
      {"two fingers the same way",
       {{{1, {500, 100}}, {2, {600, 100}}},
        {{1, {550, 100}}, {2, {650, 100}}},
        {{1, {550, 100}, true}},
        {{2, {900, 100}}},
        {{2, {900, 100}, true}}},
       {"down 500", "down 600", "both starts 50", "both goes 50", "both ends 0", "up 550", "up 900"}},
      {"two fingers apart",
       {{{1, {500, 100}}, {2, {600, 100}}},
        {{1, {480, 100}}, {2, {620, 100}}},
        {{1, {480, 100}, true}, {2, {620, 100}, true}}},
       {"down 500", "down 600", "pinch starts 40", "pinch goes 40", "pinch ends 0", "up 480", "up 620"}},
      {"two fingers about each other",
       {{{1, {500, 100}}, {2, {600, 100}}},
        {{1, {550, 50}}, {2, {550, 150}}},
        {{1, {550, 50}, true}, {2, {550, 150}, true}}},
       {"down 500", "down 600", "twist starts 90", "twist goes 90", "twist ends 0", "up 550", "up 550"}},
  };
  for (const Case& each : cases) {
    std::vector<int> down;
    for (const auto& frame : each.frames) {
      for (const Step& step : frame) {
        const bool known = std::ranges::find(down, step.finger) != down.end();
        if (!known)
          down.push_back(step.finger), ThePointers().Press(step.finger, step.to);
        else if (step.lift)
          ThePointers().Release(step.finger, step.to);
        else
          ThePointers().Move(step.finger, step.to);
      }
      Frame();
    }
    EXPECT_EQ(Taken(), each.heard) << each.what;
    Frame();
  }
  ThePointers().Wheel(1);
  Frame();
  EXPECT_EQ(Taken(), (Expected{"pinch starts 40", "pinch goes 40", "pinch ends 0"}));
}

}  // namespace
