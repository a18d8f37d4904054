#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/device/Native.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "tests/engine/Lines.h"

using namespace Engine;

namespace {

struct Receiver : Component {
  void OnShown(std::string text) {
    lines.push_back(text);
    if (text == "first") SendNativeMessage("Receiver", "OnShown", "second");
  }
};

TEST(Native, CallsByNameAndAnswersInALaterFrame) {
  AllTypes().Add<Receiver>("Test.Receiver").Method("OnShown", &Receiver::OnShown);
  AddNativeClass("velvet.Ads", [] {
    const Ref<NativeObject> ads = Make<NativeObject>("velvet.Ads");
    ads->On("getInstance", [ads = ads.Get()](const NativeObject::Arguments&) { return Ref<NativeObject>(ads); });
    ads->On("show", [](const NativeObject::Arguments& arguments) {
      SendNativeMessage("Receiver", "OnShown", arguments.at(0).Text());
      return arguments.at(1).Truth();
    });
    return ads;
  });
  StartEngine();
  const Lines log;
  {
    World world;
    GameObject::Create("Receiver")->Add<Receiver>();
    const Ref<NativeObject> ads = NativeClass("velvet.Ads")->Call("getInstance").Object();
    EXPECT_TRUE(ads->Call("show", {"first", true}).Truth());
    EXPECT_EQ(ads->Call("show", {"third", false}).Text(), "");
    EXPECT_TRUE(lines.empty());
    world.Frame(1);
    EXPECT_EQ(lines, (std::vector<std::string>{"first", "third"}));
    world.Frame(1);
    EXPECT_EQ(lines.back(), "second");
    lines.clear();

    EXPECT_FALSE(ads->Call("hide").Object());
    EXPECT_FALSE(NativeClass("velvet.Add"));
    SendNativeMessage("Nobody", "OnShown", "");
    SendNativeMessage("Receiver", "OnHidden", "");
    world.Frame(1);
    EXPECT_EQ(lines, (std::vector<std::string>{
                         "error: the native class velvet.Ads has no method hide",
                         "error: this device has no native class velvet.Add",
                         "error: there is no object Nobody for the native message OnShown",
                         "error: Receiver has nothing that hears the native message OnHidden",
                     }));
  }
  ResetRun();
}

}  // namespace
