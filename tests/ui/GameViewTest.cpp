// A view is wired before it registers, and registers once, whenever its context turns up.

#include "kernel/signals/LifecycleSignals.h"
#include "tests/ui/UiWorld.h"
#include "ui/views/GameView.h"

namespace Quillo {
namespace {

using Engine::GameObject;
using Engine::Ref;

// Follows a view from creation to destruction through the lines that Counter logs. Counter lets
// its base add listeners first and then joins the scene start signal; when it leaves, it goes in
// the opposite order. The tests vary when the object becomes active and whether an application
// exists, then compare the log, where a second registration would show as a second "wired".
template <class Base>
struct Counter : Base {
  void AddListeners() override {
    Base::AddListeners();
    lines.push_back(this->sceneStartSignal ? "wired" : "not wired");
    this->sceneStartSignal->Add(this, &Counter::OnScene);
  }
  void RemoveListeners() override {
    lines.push_back("leaves");
    this->sceneStartSignal->Remove(this, &Counter::OnScene);
    Base::RemoveListeners();
  }
  void OnScene(const std::string& scene) { lines.push_back(this->Tag() + " hears " + scene); }
};
// Both bases run through the same Counter, so GameView and MainView are held to the same
// behaviour.
struct GoldCounter : Counter<GameView> {};
struct DebugPanel : Counter<MainView> {};

using Expected = std::vector<std::string>;

struct GameViewTest : UiWorld {
  void StartScene(const std::string& name) { context->GetInstance<StartSceneSignal>()->Dispatch(name); }
};

// A view in a scene that is there before the application.
struct EarlyViewTest : GameViewTest {
  // GoogleTest runs the fixture's constructor before SetUp, which puts the view in the world ahead
  // of it.
  EarlyViewTest() { GameObject::Create("early")->Add<GoldCounter>(); }
};

TEST_F(GameViewTest, RegistersOnceWhenItIsCreated) {
  for (const char* name : {"GoldCounter", "DebugPanel"}) {
    const Ref<GameObject> object = GameObject::Create(name);
    // The two Add calls return different types, so both branches are cast to void to make the
    // conditional compile.
    name[0] == 'G' ? void(object->Add<GoldCounter>()) : void(object->Add<DebugPanel>());
    EXPECT_EQ(Taken(), Expected{"wired"});
    Frame();
    StartScene("Map");
    EXPECT_EQ(Taken(), Expected{std::string(name) + " hears Map"});
    object->Destroy();
    Frame();
    StartScene("Map");
    // "leaves" without another "hears" shows that the second scene start no longer reached the
    // view.
    EXPECT_EQ(Taken(), Expected{"leaves"});
  }
}

TEST_F(GameViewTest, RegistersAtItsFirstActivation) {
  const Ref<GameObject> object = GameObject::Create("panel");
  // Switched off before the view is added, so adding it does not count as an activation.
  object->SetActive(false);
  object->Add<GoldCounter>();
  Frame();
  EXPECT_EQ(Taken(), Expected{});
  for (const bool active : {true, false, true}) object->SetActive(active);
  // On, off and on again gives one "wired" and no "leaves": switching the object off does not
  // unregister the view.
  EXPECT_EQ(Taken(), Expected{"wired"});
}

TEST_F(EarlyViewTest, RegistersAtItsStartWhenThereWasNoApplicationBefore) {
  EXPECT_EQ(Taken(), Expected{});
  Frames(2);
  EXPECT_EQ(Taken(), Expected{"wired"});
}

TEST_F(GameViewTest, WithoutAnApplicationItDoesNothing) {
  application->Destroy();
  Frame();
  const Ref<GameObject> object = GameObject::Create("alone");
  const auto view = object->Add<GoldCounter>();
  Frame();
  EXPECT_FALSE(view->registeredWithContext);
  object->Destroy();
  Frame();
  // No "leaves" either: a view that never registered does not run RemoveListeners when it is
  // destroyed.
  EXPECT_EQ(Taken(), Expected{});
}

}  // namespace
}  // namespace Quillo
