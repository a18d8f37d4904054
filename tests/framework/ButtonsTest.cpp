// Buttons under the player's fingers: which taps are clicks, who hears of them, and how a button comes to rest.

#include "engine/canvas/Image.h"
#include "framework/audio/IZunaAudioData.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/buttons/ButtonSignals.h"
#include "framework/popups/PopupSignals.h"
#include "framework/popups/ZunaGenericPopupBase.h"
#include "tests/framework/PlayedGame.h"
#include "ui/modals/IModalsCanvas.h"

using namespace Brisel;
using Engine::Ref;

namespace {

std::string told;

Ref<ZunaGenericPopupBase> Ask() {
  return ZunaMainController::ShowPopup<ZunaGenericPopupBase>("popups/Question", Quillo::IModalMaskType::Masked,
                                                             Game::ZunaAudioID::Button_Click_01);
}

// A popup whose button closes it and opens another one like it.
struct Asking : ZunaGenericPopupBase {
  void OnButtonClickWithButtonName(const std::string& name) override {
    told += "popup hears " + name + ", ";
    if (name != "on") return;
    CloseBtnClick();
    onClose = [] { Ask(); };
  }
};

class Buttons : public PlayedGame {
 protected:
  Buttons() : PlayedGame((Engine::AllTypes().Add<Asking>("Test.Asking"), "Buttons")) {
    told.clear();
    ZunaRoot::GetInstance<ZunaUIButtonClickSignal>()->Add(
        &*ZunaMainController::Instance, [](Ref<ZunaUINormalButton> button) {
          told += (button->UseButtonID() ? Engine::NameOf(button->ButtonID()) : button->ButtonKey()) + ", ";
        });
  }
  static std::string Told() { return std::exchange(told, {}); }
};

TEST_F(Buttons, ClickOnlyWhereThePlayerCanReachThem) {
  The<ZunaUINormalButton>("Late")->OnClickEvent.Add(&*ZunaMainController::Instance,
                                                    [](Ref<ZunaUINormalButton>) { told += "its own, "; });
  EXPECT_EQ(Play("tap Plain\n tap Late\n tap Near"), "");
  EXPECT_EQ(Told(), "Common_Ok, late, its own, near, ");
  Tap("Dumb");
  EXPECT_EQ(Told(), "");

  Tap("Far");
  EXPECT_EQ(Told(), "") << "it is scrolled away";
  EXPECT_EQ(Play("press Next\n move 1083 550 0.3\n release\n wait 1"), "");
  EXPECT_EQ(Told(), "") << "a finger that scrolls clicks nothing";
  EXPECT_EQ(Play("reveal Far\n tap Far"), "");
  EXPECT_EQ(Told(), "far, ");

  ZunaMainController::SetTouchEnable(false);
  Tap("Plain");
  EXPECT_EQ(Told(), "") << "the screen takes no touch";
  ZunaRoot::GetInstance<ZunaUIButtonTriggerClickSignal>()->Dispatch(std::string("late"));
  EXPECT_EQ(Told(), "late, its own, ") << "code may click all the same";
  ZunaRoot::GetInstance<ZunaUIButtonTriggerClickSignal>()->Dispatch(ZunaUIButtonID::None);
  EXPECT_EQ(Told(), "") << "no id is not an empty key, and one that does not click cannot be made to";
}

TEST_F(Buttons, PopupsHearThemOnlyWhileTheyAreSeen) {
  const auto below = Ask();
  Frames(17);
  Tap("Plain");
  EXPECT_EQ(Told(), "") << "the popup's mask lies over it";
  EXPECT_EQ(Play("tap Next"), "");
  EXPECT_EQ(Told(), "on, popup hears on, ");
  Frames(1);
  EXPECT_TRUE(below);
  Frames(36);
  EXPECT_FALSE(below) << "it has closed";
  EXPECT_TRUE(ZunaMainController::isPopupShowing()) << "and the next one is there";

  const auto first = Engine::FindComponent<Asking>();
  const auto above = Ask();
  Frames(17);
  EXPECT_FALSE(first->Object().IsActive());
  EXPECT_EQ(Play("tap Shut\n wait 0.7"), "");
  EXPECT_FALSE(above);
  EXPECT_TRUE(first->Object().IsActive()) << "a hidden popup hears no click";
  EXPECT_EQ(Play("tap Shut\n wait 0.7\n tap Plain"), "");
  EXPECT_FALSE(ZunaMainController::isPopupShowing());
}

TEST_F(Buttons, EveryTapIsHeardOnce) {
  const auto heard = [this](const std::string& lines) {
    const int before = ZunaAudio::CountOfSounds();
    EXPECT_EQ(Play(lines + "\n wait 0.3"), "");
    return ZunaAudio::CountOfSounds() - before;
  };
  EXPECT_EQ(heard("tap Plain"), 1);
  EXPECT_EQ(heard("tap at 5 5"), 1) << "nothing is there";
  EXPECT_EQ(heard("press 5 5\n move 5 300 0.2\n release"), 0) << "that was no tap";
}

TEST_F(Buttons, APopupTellsOnceThatItHasClosedWhateverClosedIt) {
  const auto press = [&] {
    Engine::ThePointers().BackDown();
    Engine::ThePointers().BackUp();
    Frames(1);
  };
  ZunaRoot::GetInstance<ZunaPopupClosedSignal>()->Add(&*ZunaMainController::Instance,
                                                      [](const std::string& key) { told += key + " closed, "; });
  const std::vector<std::function<void(Asking&)>> ways = {
      [&](Asking&) { Engine::FindComponent<Quillo::IModalsCanvas>()->MaskClickEvent.Raise(); },
      [&](Asking& popup) { popup.Object().Destroy(); },
      [&](Asking&) {
        for (int i = 0; i < 20; ++i) press();  // impatience must not keep it open
      },
  };
  for (const auto& close : ways) {
    const auto popup = ZunaMainController::ShowPopup<Asking>(
        "popups/Question", Quillo::IModalMaskType::CloseOnOutSideTap, Game::ZunaAudioID::Button_Click_01);
    Frames(17);
    popup->onClose = [] { told += "over, "; };
    close(*popup);
    Frames(2);
    EXPECT_EQ(Told(), "question closed, over, ");
    EXPECT_FALSE(ZunaMainController::isPopupShowing());
  }
}

TEST_F(Buttons, AreReleasedWhenTheirPopupIsCovered) {
  const auto popup = Ask();
  Frames(17);
  EXPECT_EQ(Play("press Next"), "");
  Frames(8);
  const Engine::Ref<Engine::GameObject> button = popup->Object().FindBelow("Next");
  EXPECT_NE(button->GetTransform().LocalScale(), Engine::Vector3(1, 1, 1));
  Ask();
  Frames(8);
  EXPECT_EQ(button->GetTransform().LocalScale(), Engine::Vector3(1, 1, 1));
}

TEST_F(Buttons, ComeToRestAsTheyWere) {
  const auto button = The<ZunaUINormalButton>("Plain");
  const Engine::Transform& place = button->GetTransform();
  const auto looks = [&] { return button->MainImage()->GetSprite(); };
  const auto rest = looks();
  world->SetTimeScale(0);  // also while the game is paused

  EXPECT_EQ(Play("press Plain"), "");
  Frames(8);
  EXPECT_EQ(place.LocalScale(), Engine::Vector3(1, 1, 1) * 0.55f);
  EXPECT_NE(looks(), rest);
  ZunaMainController::SetTouchEnable(false);  // the press leads to something that blocks touch
  EXPECT_EQ(Play("release"), "");
  Frames(2);
  button->OnButtonPress(true);  // is ignored now
  Frames(8);
  EXPECT_EQ(place.LocalScale(), Engine::Vector3(1, 1, 1) * 0.5f);
  EXPECT_EQ(looks(), rest);
  ZunaMainController::SetTouchEnable(true);

  for (int i = 0; i < 3; ++i) Tap("Plain");
  Frames(8);
  EXPECT_EQ(place.LocalScale(), Engine::Vector3(1, 1, 1) * 0.5f);
}

}  // namespace
