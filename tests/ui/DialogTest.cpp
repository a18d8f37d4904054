// A message box from its data to the pressed button, over another popup.

#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "engine/world/Transform.h"
#include "kernel/services/GeneralDialogData.h"
#include "kernel/services/IGeneralDialogService.h"
#include "kernel/services/IModalityManager.h"
#include "tests/ui/UiWorld.h"
#include "ui/modals/AppModalHandle.h"

namespace Quillo {
namespace {

using Engine::GameObject;
using Engine::Make;
using Engine::Ref;

// Sends message data through the application's dialog service and examines the box that appears
// under Popups. Show keeps the newest child in box, so the part lookups and taps that follow
// concern the box opened last, while Modal asks the modality manager which popup is current.
// Button actions write to the shared log, which Taken hands over and empties, so each check sees
// only what happened since the last one.
struct DialogTest : UiWorld {
  void Show(const GeneralDialogData& data) {
    GameApplication::Instance()->GeneralDialog()->Show(data, true, false, false);
    // Taken right after the call without a frame between, so the service has to create the box at
    // once and as the last child.
    box = &application->Child("Popups")->GetTransform().Children().back()->Object();
  }
  std::string Modal() const { return GameApplication::Instance()->GetModalityManager()->ModalName(); }
  bool Shows(const char* part) const { return box->Child(part)->IsActive(); }

  Ref<GameObject> box;
};

TEST_F(DialogTest, APressedButtonRunsItsActionOnceAndThePopupBeneathReturns) {
  const auto beneath = Engine::Make<AppModalHandle<>>("popups/A");
  GameApplication::Instance()->GetModalityManager()->Add(beneath, true, false);

  // A signal button sends its stored value: Asked gets the 3 given below and logs "asked 3".
  struct Asked : Engine::Signal<int> {};
  const auto asked = Engine::Make<Asked>();
  asked->Add(&*application, [](int value) { lines.push_back("asked " + std::to_string(value)); });
  GeneralDialogData data = {.title = "Leave?", .message = "Your look is not finished."};
  data.buttons = {Engine::Make<DialogButtonData>("Leave", [] { lines.push_back("leaves"); }),
                  Engine::Make<SignalDialogButtonData>("Ask", asked, 3), Engine::Make<BasicDialogButtonData>("Stay")};
  const std::vector<std::pair<std::string, std::vector<std::string>>> answers = {
      {"Leave", {"leaves"}}, {"Ask", {"asked 3"}}, {"Stay", {}}};
  for (const auto& [pressed, done] : answers) {
    Show(data);
    // Cleared after opening, so that only what the press itself causes is compared with done.
    lines.clear();
    EXPECT_EQ(Modal(), "GenericDialog");
    std::string words;
    Ref<Engine::Button> button;
    for (const Ref<Engine::Text>& text : box->GetAllBelow<Engine::Text>()) {
      words += text->GetText() + "|";
      // The label leads to its button, since the button is found by searching upwards from the
      // matching text.
      if (text->GetText() == pressed) button = text->GetAbove<Engine::Button>();
    }
    EXPECT_EQ(words, "Leave?|Your look is not finished.|Leave|Ask|Stay|");
    ASSERT_TRUE(button);
    Frames(10);
    Tap(&button->Object());
    // The box must outlive the tap, because the next line calls into its button again. That second
    // press may not run the action twice.
    ASSERT_TRUE(button) << "the box closes slowly";
    button->OnPointerClick(nullptr);  // an impatient second finger
    EXPECT_EQ(Taken(), done);
    Frames(6);
    EXPECT_EQ(Modal(), "A");
    // A Ref to a destroyed object tests false, so this shows that the box is gone and not merely
    // hidden.
    EXPECT_FALSE(box);
  }
}

TEST_F(DialogTest, WhatAMessageHasNothingForIsLeftOut) {
  Show({.title = "", .message = "Hello", .imagePrefabPath = "", .hasCloseButton = false, .buttons = {}});
  EXPECT_FALSE(Shows("Card/Ribbon") || Shows("Card/Close") || Shows("Card/Buttons") || Shows("Card/Body/Image"));
  EXPECT_TRUE(Shows("Card/Body/Message"));
  backButton->Press();
  EXPECT_EQ(Modal(), "GenericDialog") << "the back key leaves it alone";

  Engine::TheWorld().SetTimeScale(0);  // messages come and go also while the game is paused
  // hasCloseButton is left out here, yet Card/Close is expected, so a message has a close button
  // unless it says otherwise.
  Show({.title = "Look!", .message = "", .imagePrefabPath = "popups/NoView", .buttons = {}});
  EXPECT_TRUE(Shows("Card/Ribbon") && Shows("Card/Close") && Shows("Card/Body/Image/NoView"));
  EXPECT_FALSE(Shows("Card/Body/Message"));
  Frames(10);
  Tap(box->Child("Card/Close"));
  Frames(5);
  EXPECT_EQ(Modal(), "GenericDialog") << "the first one is back";
}

}  // namespace
}  // namespace Quillo
