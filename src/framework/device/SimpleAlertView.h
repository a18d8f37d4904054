#pragma once

// A short question in the game's own look, with one or two answers. The answer is the text of the button.

#include <functional>

#include "engine/canvas/Text.h"
#include "framework/device/BackButtonListenHelper.h"

namespace Brisel {

class ZunaTweenShowOrHide;

class SimpleAlertView : public Engine::Component, public IBackButtonOwner {
 public:
  using Answer = std::function<void(const std::string& button)>;  // may be none

  // Without an `otherButton` there is one.
  static void Show(const std::string& title, const std::string& message, const std::string& button,
                   const std::string& otherButton, Answer buttonAction);

  void InitContent(const std::string& title, const std::string& message, const std::string& button,
                   const std::string& otherButton);
  bool OnlyOneButton() const { return _otherButtonText->GetText().empty(); }

  // A press counts once the alert is fully there.
  void OnButtonClick();
  void OnOtherButtonClick();
  void ClickButton(const std::string& buttonText);
  void Close();

  bool IsShowed() const override;
  bool IsBackButtonHeld() const override { return true; }
  void TriggerCloseButton() override;

  void Fields(Engine::Archive& fields) override;

 private:
  void Closed();

  Engine::Ref<ZunaTweenShowOrHide> _entity;
  Engine::Ref<Engine::Text> _titleText;
  Engine::Ref<Engine::Text> _messageText;
  Engine::Ref<Engine::Text> _buttonText;
  Engine::Ref<Engine::Text> _otherButtonText;
  Answer _onButtonClickEvent;
  std::string _clickedButtonText;
};

}  // namespace Brisel
