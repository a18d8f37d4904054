#include <gtest/gtest.h>

#include "engine/wiring/JsonBindings.h"
#include "engine/wiring/View.h"
#include "engine/world/Transform.h"
#include "engine/world/World.h"
#include "tests/engine/Lines.h"

using namespace Engine;

namespace {

struct IAds {
  virtual ~IAds() = default;
  virtual std::string Name() const = 0;
};
struct NoAds : Shared, IAds {
  std::string Name() const override { return "none"; }
};
struct Banners : Shared, IAds {
  std::string Name() const override { return "banners"; }
};
struct Purse : Shared {};

struct Hud : View {
  void Wire(Injector& from) override {
    View::Wire(from);
    from.Into(ads);
  }
  Ref<IAds> ads;
};
struct Root : Component, IContextView {
  Ref<Context> GetContext() const override { return context; }
  Ref<Context> context;
};

class ViewTest : public testing::Test {
 protected:
  ViewTest() {
    AllTypes().Add<IAds>("Test.IAds");
    AllTypes().Add<NoAds>("Test.NoAds");
    AllTypes().Add<Banners>("Test.Banners");
    AllTypes().Add<Purse>("Test.Purse");
    AllTypes().Add<Hud>("Test.Hud");
  }
  const Lines log_;
  Ref<Context> main_ = Make<Context>();
  Ref<Context> game_ = Make<Context>();
};

TEST_F(ViewTest, JoinsTheNearestContextOnce) {
  World world;
  main_->Bind<IAds>().To<NoAds>().CrossContext();
  game_->Bind<IAds>().To<Banners>();
  const Ref<GameObject> root = GameObject::Create("Root");
  root->Add<Root>()->context = game_;
  const Ref<Hud> below = GameObject::Create("Below", &root->GetTransform())->Add<Hud>();
  const Ref<Hud> alone = GameObject::Create("Alone")->Add<Hud>();
  EXPECT_EQ(below->ads->Name(), "banners");
  EXPECT_EQ(alone->ads->Name(), "none");

  alone->Join(game_);
  EXPECT_EQ(alone->ads->Name(), "none");
  alone->Leave();
  EXPECT_TRUE(alone->ads) << "members stay filled";
  game_ = main_ = nullptr;
  root->Get<Root>()->context = nullptr;
  EXPECT_FALSE(below->ads) << "until the context ends";
  const Ref<Hud> late = GameObject::Create("Late")->Add<Hud>();
  EXPECT_FALSE(late->registeredWithContext);
  const Ref<Context> next = Make<Context>();
  next->Bind<IAds>().To<Banners>();
  world.Frame(1);
  EXPECT_TRUE(late->ads) << "at its start it found a context";
}

TEST_F(ViewTest, BindsWhatDataNames) {
  BindFromJson(*main_, R"([{"Bind":"Test.IAds","To":"Test.Banners","Options":["ToSingleton","CrossContext"]},
                           {"Bind":"Test.Purse"}])");
  EXPECT_EQ(game_->GetInstance<IAds>()->Name(), "banners");
  EXPECT_EQ(game_->GetInstance<IAds>(), game_->GetInstance<IAds>());
  EXPECT_NE(main_->GetInstance<Purse>(), main_->GetInstance<Purse>());
  EXPECT_FALSE(game_->Binds<Purse>());

  BindFromJson(*game_, R"([{"Bind":"Test.IAds","To":"Test.NoAds","Options":["Weak"]},
                           {"Bind":"Test.Purse","Options":["Weak"]}])");
  EXPECT_EQ(game_->GetInstance<IAds>()->Name(), "banners") << "a weak one gives way";
  game_->Bind<Purse>();
  EXPECT_EQ(game_->GetInstance<Purse>(), game_->GetInstance<Purse>());
}

TEST_F(ViewTest, RefusesBindingsThatCannotBe) {
  const struct {
    const char* text;
    const char* error;
  } cases[] = {
      {R"([{"Bind":"Test.Adds","To":"Test.NoAds"}])", "there is no type \"Test.Adds\" for \"Bind\""},
      {R"([{"Bind":"Test.IAds","To":"std.system"}])", "there is no type \"std.system\" for \"To\""},
      {R"([{"To":"Test.NoAds"}])", "a binding has no \"Bind\""},
      {R"([{"Bind":"Test.IAds"}])", "nothing can be made of Test.IAds"},
      {R"([{"Bind":"Test.Hud"}])", "nothing can be made of Test.Hud"},
      {R"([{"Bind":"Test.IAds","To":"Test.Purse"}])", "Test.Purse is no Test.IAds"},
      {R"([{"Bind":"Test.Purse"},{"Bind":"Test.Purse"}])", "Purse is already bound in this context"},
      {R"({"Bind":7})", "expected a list"},
      {"Bind", "the bindings do not read"},
  };
  for (const auto& test : cases) {
    const Ref<Context> context = Make<Context>(nullptr);
    try {
      BindFromJson(*context, test.text);
      ADD_FAILURE() << test.text;
    } catch (const BindingError& error) {
      EXPECT_NE(std::string(error.what()).find(test.error), std::string::npos) << error.what();
      EXPECT_FALSE(context->Binds<IAds>());
    }
  }
}

}  // namespace
