// The back key, and when the player is asked for a rating.

#include "engine/canvas/PointerInput.h"
#include "kernel/app/GameApplication.h"
#include "kernel/services/IBackButtonListener.h"
#include "kernel/services/IBackButtonService.h"
#include "kernel/services/IModalityManager.h"
#include "services/IRateUsService.h"
#include "services/standin/StandInScreen.h"
#include "tests/services/StartedGame.h"
#include "ui/modals/AppModalHandle.h"

using namespace Quillo;

namespace {

// Sends real back presses through the pointer input and notes who hears them, then counts the good
// moments that lead to a request for a rating. Each Listener adds its name to one string owned by
// the fixture and answers whether it takes the key, so the string shows both who was asked and in
// what order. The rating test goes through several launches on the same files, to tell what is
// remembered from what ends with a run.
struct Listener : Engine::Shared, IBackButtonListener {
  Listener(std::string name, bool takes, std::string& heard) : name(std::move(name)), takes(takes), heard(heard) {}
  void SubscribeToBackButtonEvent() override {}
  void UnSubscribeFromBackButtonEvent() override {}
  bool HandleBackButtonPress() override {
    heard += name;
    return takes;
  }
  std::string name;
  bool takes;
  std::string& heard;
};

class Rating : public StartedGame {
 protected:
  std::string PressBack() {
    // The listeners only ever append, so without this the names of an earlier press would show up
    // in the next answer.
    heard.clear();
    Engine::ThePointers().BackDown();
    Engine::ThePointers().BackUp();
    Frames(2);
    return heard;
  }
  std::string heard;
};

TEST_F(Rating, TheBackKeyGoesToTheKitThenToTheNewestListener) {
  Start();
  const auto service = Get<IBackButtonService>();
  const auto scene = Engine::Make<Listener>("scene ", true, heard);
  const auto popup = Engine::Make<Listener>("popup ", true, heard);
  const auto hint = Engine::Make<Listener>("hint ", false, heard);
  // The last one added is asked first. The hint lets the key pass, the popup takes it, and the
  // scene hears nothing until the popup is removed.
  for (const auto& each : {scene, popup, hint}) service->AddListener(each);
  EXPECT_EQ(PressBack(), "hint popup ");
  service->RemoveListener(popup);
  EXPECT_EQ(PressBack(), "hint scene ");

  StandInScreen::Get().Open({.text = "Leaderboard"});
  // A screen of the kit comes before all listeners: the press closes it and no name is noted.
  EXPECT_EQ(PressBack(), "");
  EXPECT_FALSE(StandInScreen::Get().IsOpen());
  EXPECT_EQ(PressBack(), "hint scene ");
}

// Popups outlive a change of scenes, and so does their claim to the key.
TEST_F(Rating, TheBackKeyClosesPopupsBeforeItReachesTheScene) {
  Engine::Resources::SetFolders({"tests/content/started/resources", "tests/content/resources", "content/resources"});
  Start();
  const auto scene = Engine::Make<Listener>("scene ", true, heard);
  Get<IBackButtonService>()->AddListener(scene);
  const auto modals = GameApplication::Instance()->GetModalityManager();
  for (const char* popup : {"popups/A", "popups/B"}) modals->Add(Engine::Make<AppModalHandle<>>(popup), true, false);
  world->GetScenes().Load("CoverPage");
  Frames(3);
  // Each text joins who heard the key with the popup that is left. The first press closes B and
  // leaves A, the second closes A and leaves nothing, and only the third reaches the scene.
  for (const char* left : {"A", "", "scene "}) EXPECT_EQ(PressBack() + modals->ModalName(), left);
}

TEST_F(Rating, SheIsAskedAfterThreeGoodMomentsAndNeverAgainIfSheSaysSo) {
  Start();
  EXPECT_FALSE(Get<IRateUsService>()->ShouldShowRateUs());
  for (const bool enough : {false, false, true})
    EXPECT_EQ(Get<IRateUsService>()->SmallSatisfactionPointReached(), enough);
  Get<IRateUsService>()->DialogResultEvent(RateUsDialogResult::Rate, false, true);
  EXPECT_FALSE(Get<IRateUsService>()->ShouldShowRateUs()) << "she was asked just now";
  Frames(3);
  EXPECT_TRUE(StandInScreen::Get().IsOpen());

  Restart();
  Start();
  // After a new launch one large moment is enough, so the pause after being asked does not outlast
  // the run.
  EXPECT_TRUE(Get<IRateUsService>()->LargeSatisfactionPointReached());
  Get<IRateUsService>()->DialogResultEvent(RateUsDialogResult::Later, true, true);
  Restart();
  Start();
  // The second argument was false in the first answer and true in this one. Now a launch does not
  // bring the question back, so this answer must have been kept in the files.
  EXPECT_FALSE(Get<IRateUsService>()->LargeSatisfactionPointReached());
}

}  // namespace
