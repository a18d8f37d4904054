// Things in a drawer, under the player's finger: they scroll, come out and go back, and whatever happens on the way,
// all lie as they did and the player can go on.

#include "engine/canvas/EventSystem.h"
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/ScrollView.h"
#include "engine/values/Format.h"
#include "framework/lists/ZunaScrollDragButton.h"
#include "framework/util/QbTool.h"
#include "tests/framework/PlayedGame.h"

using namespace Brisel;
using Engine::Ref;

namespace {

std::string told;

struct Thing : ZunaScrollDragButton {
  bool locked = false;

  void OnClick() override {
    ZunaScrollDragButton::OnClick();
    told += ObjectName() + " clicked, ";
  }
  void OnStartDarg() override {
    told += ObjectName() + (locked ? " refused, " : " out, ");
    m_DragTrans->SetLocalAngles({0, 0, 30});  // as a tool is held
    if (locked) OnQbDragEnd(nullptr);
  }
  void MoveByItself() { m_EnableBackAnimation = true; }
};

class Drawer : public PlayedGame {
 protected:
  Drawer() : PlayedGame((Engine::AllTypes().Add<Thing>("Test.Thing"), "Drawer")) {
    told.clear();
    list = The<ZunaScrollControl>("List");
    list->UpdateGridNoAnction();
    Frames(2);
    atFirst = Lies();
  }

  static std::string Told() { return std::exchange(told, {}); }

  // Where everything in the list lies, and how.
  std::string Lies() const {
    std::string text;
    for (const Engine::Transform* child : list->GridGroup()->GetTransform().Children()) {
      const auto& place = dynamic_cast<const Engine::RectTransform&>(*child);
      const Engine::Vector2 at = place.AnchoredPosition(), size = place.Size();
      text += Engine::Format("{0} {1:F0},{2:F0} {3:F0}x{4:F0} x{5:F2} {6:F0}°\n", child->Object().Name(), at.x, at.y,
                             size.x, size.y, place.LocalScale().x, place.LocalAngles().z);
    }
    return text;
  }

  Ref<ZunaScrollControl> list;
  std::string atFirst;
};

TEST_F(Drawer, ThingsScrollComeOutAndGoBack) {
  EXPECT_EQ(list->GridGroup()->GetTransform().ChildCount(), 10);
  EXPECT_EQ(Play("tap A"), "");
  EXPECT_EQ(Told(), "A clicked, ");

  EXPECT_EQ(Play("press C\n move 1010 600 0.3\n release\n wait 1"), "");
  EXPECT_EQ(Told(), "") << "a finger that scrolls presses nothing";
  EXPECT_GT(list->ScrollRect()->Content()->AnchoredPosition().y, 50);
  EXPECT_EQ(Lies(), atFirst);
  list->ScrollRect()->SetNormalizedPosition({0, 1});

  EXPECT_EQ(Play("press C\n move 500 400 0.3"), "");
  const auto thing = Engine::FindObject("C");
  EXPECT_EQ(thing->Parent(), &*list->DragRootObj());
  const Engine::Vector3 place = QbTool::GetUIToScreenPos(thing->GetTransform().Position());
  EXPECT_NEAR(place.x, 500, 0.1);
  EXPECT_NEAR(place.z, 10, 0.001) << "it stays in the picture";
  EXPECT_EQ(Engine::EventSystem::ElementAt({500, 400}), thing) << "and the list does not cut it off";
  EXPECT_EQ(Play("move 1080 300 0.3\n release\n wait 0.1"), "");
  EXPECT_TRUE(ZunaMainController::TouchEnable());
  EXPECT_EQ(Play("wait 0.5"), "");
  EXPECT_EQ(Lies(), atFirst) << "dropped over the list it takes its old place";
  EXPECT_EQ(Told(), "C out, ");

  EXPECT_EQ(Play("press C\n move 500 400 0.3\n release\n wait 0.6"), "");
  EXPECT_EQ(thing->Parent(), &*list->DragRootObj()) << "dropped elsewhere it stays there";
  EXPECT_EQ(list->GridGroup()->GetTransform().ChildCount(), 9);
  EXPECT_NE(Lies().find("D 75,-180"), std::string::npos) << "and the others close up";
  EXPECT_EQ(Play("press C\n move 1080 300 0.3\n release\n wait 0.6"), "");
  EXPECT_EQ(Lies(), atFirst) << "from there it still finds its place";

  list->Enable_Stay_Outside = false;
  EXPECT_EQ(Play("press B\n move 500 400 0.3\n release\n wait 0.6"), "");
  EXPECT_EQ(Lies(), atFirst);
}

TEST_F(Drawer, ASlowFingerPullsAThingOut) {
  const Engine::Vector2 start = Engine::AimAt(*Engine::FindObject("C")).pixel;
  auto& fingers = Engine::ThePointers();
  fingers.Press(1, start);
  // Ten pixels to the left it begins to drag. The next one goes up, as the finger wobbles.
  for (const Engine::Vector2 way : {Engine::Vector2{-5, 0}, {-10, 0}, {-11, 2}, {-13, 2}}) {
    fingers.Move(1, start + way);
    Frames(1);
  }
  EXPECT_EQ(Told(), "C out, ");
  fingers.Release(1, start);
  Frames(20);
  EXPECT_EQ(Lies(), atFirst);
}

TEST_F(Drawer, TheWheelScrollsTheListBelowTheMouse) {
  const auto turn = [&](Engine::Vector2 mouse, float steps) {
    Engine::ThePointers().Move(1, mouse);
    Engine::ThePointers().Wheel(steps);
    Frames(30);
    return list->ScrollRect()->Content()->AnchoredPosition().y;
  };
  const Engine::Vector2 thing = Engine::AimAt(*Engine::FindObject("C")).pixel;
  EXPECT_EQ(turn({300, 300}, -1), 0);
  EXPECT_GT(turn(thing, -1), 50);
  EXPECT_NEAR(turn(thing, 3), 0, 1);
}

TEST_F(Drawer, SeveralThingsOutsideFindTheirPlacesInAnyOrder) {
  const std::string out = " 0.3\n release\n wait 0.6\n", back = "\n move 1080 300" + out;
  const std::string orders[][3] = {{"C", "D", "B"}, {"D", "B", "C"}, {"B", "C", "D"}};
  for (const auto& order : orders) {
    EXPECT_EQ(Play("press C\n move 500 400" + out + "press D\n move 500 250" + out + "press B\n move 500 550" + out),
              "");
    EXPECT_EQ(list->GridGroup()->GetTransform().ChildCount(), 7);
    for (const std::string& name : order) EXPECT_EQ(Play("press " + name + back), "");
    EXPECT_EQ(Lies(), atFirst) << order[0];
  }
}

TEST_F(Drawer, TwoFingersPullOneThingAtATime) {
  const auto at = [](const std::string& name) { return Engine::AimAt(*Engine::FindObject(name)).pixel; };
  const Engine::Vector2 one = at("C"), other = at("F");
  auto& fingers = Engine::ThePointers();
  fingers.Press(1, one);
  fingers.Press(2, other);
  Frames(1);
  for (const float way : {100.f, 500.f}) {
    fingers.Move(1, one - Engine::Vector2{way, 0});
    fingers.Move(2, other - Engine::Vector2{way, 0});
    Frames(1);
  }
  EXPECT_EQ(Told(), "C out, ");
  fingers.Release(2, other - Engine::Vector2{500, 0});
  Frames(2);
  EXPECT_EQ(Engine::FindObject("C")->Parent(), &*list->DragRootObj()) << "it still hangs on its own finger";
  fingers.Move(1, one);
  Frames(1);
  fingers.Release(1, one);
  Frames(20);
  EXPECT_EQ(Lies(), atFirst);
  EXPECT_EQ(Told(), "");
  EXPECT_EQ(Play("press F\n move 500 400 0.3"), "");
  EXPECT_EQ(Told(), "F out, ") << "afterwards it is free";

  Engine::FindObject("F")->Destroy();  // on the finger
  EXPECT_EQ(Play("release\n wait 0.5\n press G\n move 500 400 0.3"), "");
  EXPECT_EQ(Told(), "G out, ") << "the others go on without it";
}

TEST_F(Drawer, ScrollsWithOneFingerAtATime) {
  const Engine::Vector2 thing = Engine::AimAt(*Engine::FindObject("C")).pixel;
  const Engine::Vector2 gap = thing + Engine::Vector2{80, 0};
  const auto scrolled = [&] { return list->ScrollRect()->Content()->AnchoredPosition().y; };
  auto& fingers = Engine::ThePointers();
  fingers.Press(1, thing);
  fingers.Press(2, gap);
  Frames(1);
  for (const float way : {20.f, 40.f, 60.f}) {
    fingers.Move(1, thing + Engine::Vector2{0, way});
    fingers.Move(2, gap - Engine::Vector2{0, way});
    Frames(1);
  }
  EXPECT_NEAR(scrolled(), 60, 20);
  Engine::FindObject("C")->Destroy();  // under its finger
  fingers.Release(2, gap);
  Frames(1);
  list->ScrollRect()->SetNormalizedPosition({0, 1});
  fingers.Press(3, gap);
  for (const float way : {0.f, 20.f, 60.f}) {
    fingers.Move(3, gap + Engine::Vector2{0, way});
    Frames(1);
  }
  EXPECT_NEAR(scrolled(), 40, 1) << "it is free again";
}

TEST_F(Drawer, ALockedThingDoesNotLeaveTheList) {
  const auto thing = The<Thing>("C");
  thing->locked = true;
  EXPECT_EQ(Play("press C\n move 980 400 0.2\n move 960 400 0.2\n release\n wait 0.6"), "");
  EXPECT_EQ(Told(), "C refused, ") << "once, and the finger that leaves it clicks nothing";
  EXPECT_EQ(Lies(), atFirst);
  EXPECT_FALSE(list->InDrag);
  EXPECT_EQ(Play("tap C"), "");
  EXPECT_EQ(Told(), "C clicked, ");
}

TEST_F(Drawer, ClosedOnAThingsWayHomeItLetsThePlayerGoOn) {
  list->Enable_Stay_Outside = list->Enable_Insert_Action = false;
  The<Thing>("C")->MoveByItself();
  const std::string out = "press C\n move 300 400 0.3\n";
  const auto close = [&] {
    list->Object().SetActive(false);
    EXPECT_TRUE(ZunaMainController::TouchEnable());
    Frames(10);
    list->Object().SetActive(true);
    Frames(10);
  };
  EXPECT_EQ(Play(out + "release\n wait 0.1"), "");
  EXPECT_FALSE(ZunaMainController::TouchEnable()) << "it is on its way";
  close();
  EXPECT_EQ(Lies(), atFirst);

  EXPECT_EQ(Play(out), "");
  close();  // while it hangs on the finger
  EXPECT_EQ(Play("release\n wait 0.5"), "");
  EXPECT_EQ(Lies(), atFirst);
  EXPECT_EQ(Play("tap C"), "");
  EXPECT_EQ(Told(), "C out, C out, C clicked, ");

  EXPECT_EQ(Play(out + "release\n wait 0.1"), "");
  list->Object().Destroy();
  Frames(2);
  EXPECT_TRUE(ZunaMainController::TouchEnable());
  EXPECT_FALSE(Engine::FindObject("C"));
}

TEST_F(Drawer, IsFilledAnewOutOfSight) {
  const auto content = [&] { return list->GridGroup()->GetTransform().LocalPosition().y; };
  const auto fill = [&] {
    EXPECT_LT(content(), -700);
    for (const char* name : {"X", "Y", "Z"}) {
      const auto thing = Engine::GameObject::CreateRect(name, &list->GridGroup()->GetTransform());
      thing->Add<Thing>();
    }
    list->InitSize();
  };
  const auto& host = *ZunaMainController::Instance;
  const_cast<ZunaMainController&>(host).StartRoutine(list->LoadItemList(fill));
  EXPECT_FALSE(ZunaMainController::TouchEnable());
  Frames(25);
  EXPECT_TRUE(ZunaMainController::TouchEnable());
  EXPECT_EQ(Lies(), "X 75,-70 150x100 x1.00 0°\nY 235,-70 150x100 x1.00 0°\nZ 75,-180 150x100 x1.00 0°\n");

  const_cast<ZunaMainController&>(host).StartRoutine(list->LoadItemList({}));
  Frames(5);
  list->Object().Destroy();
  Frames(2);
  EXPECT_TRUE(ZunaMainController::TouchEnable());
}

TEST_F(Drawer, FilledAnewItLeavesTheRestOfTheScreenToThePlayer) {
  const Engine::Vector2 thing = Engine::AimAt(*Engine::FindObject("C")).pixel;
  const auto& host = *ZunaMainController::Instance;
  const_cast<ZunaMainController&>(host).StartRoutine(list->FillAnew({}));
  EXPECT_TRUE(ZunaMainController::TouchEnable());
  auto& fingers = Engine::ThePointers();
  fingers.Press(1, thing);
  Frames(1);
  fingers.Release(1, thing);
  Frames(25);
  EXPECT_EQ(Told(), "") << "what leaves is not chosen any more";
  EXPECT_TRUE(list->ScrollRect()->IsActiveAndEnabled());
}

TEST_F(Drawer, AButtonAloneGoesHomeByItself) {
  const auto button = The<ZunaUIDragButton>("Lonely");
  const Engine::Vector3 home = button->GetTransform().LocalPosition();
  EXPECT_EQ(Play("press Lonely\n move 1200 184 0.3\n release"), "");
  EXPECT_FALSE(ZunaMainController::TouchEnable());
  Frames(4);
  EXPECT_NE(button->GetTransform().LocalPosition(), home);
  Frames(6);
  EXPECT_TRUE(ZunaMainController::TouchEnable());
  EXPECT_LT(Engine::Distance(button->GetTransform().LocalPosition(), home), 0.01f);

  ZunaMainController::SetTouchEnable(false);
  EXPECT_EQ(Play("wait 0.1"), "");
  button->OnQbDragStart(nullptr);
  button->OnQbDragEnd(nullptr);
  Frames(10);
  EXPECT_FALSE(ZunaMainController::TouchEnable()) << "it leaves a block of others as it was";
}

}  // namespace
