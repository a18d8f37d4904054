/*
 * Shows an alert and reports the text of the button that was pressed. Presses and the back key
 * both end in ClickButton, which keeps the text and starts hiding the view. Only when the hiding
 * is over does Closed run the callback and take the alert down, so Show returns before there is an
 * answer.
 */
#include "framework/device/SimpleAlertView.h"

#include "engine/canvas/Button.h"
#include "framework/ZunaMainController.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/tweens/ZunaTweenShowOrHide.h"
#include "ui/modals/AppModalView.h"

namespace Brisel {

void SimpleAlertView::Show(const std::string& title, const std::string& message, const std::string& button,
                           const std::string& otherButton, Answer buttonAction) {
  const auto view = ZunaMainController::ShowPopup<SimpleAlertView>(
      "native/SimpleAlertView", Quillo::IModalMaskType::NonMasked, Game::ZunaAudioID::None);
  // Without a view the question is dropped and `buttonAction` is never called.
  if (!view) return;
  view->InitContent(title, message, button, otherButton);
  view->_onButtonClickEvent = std::move(buttonAction);
}

void SimpleAlertView::InitContent(const std::string& title, const std::string& message, const std::string& button,
                                  const std::string& otherButton) {
  _titleText->SetText(title);
  _messageText->SetText(message);
  _buttonText->SetText(button);
  _otherButtonText->SetText(otherButton);
  // Switches off the whole button above the text, so that no empty one stays on screen. If there
  // is no button above it, only the text's own object is switched.
  const auto other = _otherButtonText->GetAbove<Engine::Button>();
  (other ? other->Object() : _otherButtonText->Object()).SetActive(!OnlyOneButton());
}

void SimpleAlertView::OnButtonClick() { ClickButton(_buttonText->GetText()); }
void SimpleAlertView::OnOtherButtonClick() { ClickButton(_otherButtonText->GetText()); }

void SimpleAlertView::ClickButton(const std::string& buttonText) {
  // A press that comes while the alert is not showing is dropped and cannot replace an answer
  // already kept.
  if (!IsShowed()) return;
  _clickedButtonText = buttonText;
  Close();
}

// Also open to callers without a press; the callback then hears an empty text, as no button was
// kept.
void SimpleAlertView::Close() {
  _entity->Hide([this] { Closed(); });
}

void SimpleAlertView::Closed() {
  // Runs while the alert still exists, since the removal comes after it.
  if (_onButtonClickEvent) _onButtonClickEvent(_clickedButtonText);
  // An alert that sits in a modal view is removed by closing that view; one standing alone
  // destroys its own object.
  if (const auto popup = Get<Quillo::AppModalView>())
    popup->Close();
  else
    Object().Destroy();
}

bool SimpleAlertView::IsShowed() const { return _entity->IsShowed(); }

// The back key presses the second button where there are two, otherwise the only one.
void SimpleAlertView::TriggerCloseButton() { OnlyOneButton() ? OnButtonClick() : OnOtherButtonClick(); }

void SimpleAlertView::Fields(Engine::Archive& fields) {
  fields("_entity", _entity)("_titleText", _titleText)("_messageText", _messageText);
  fields("_buttonText", _buttonText)("_otherButtonText", _otherButtonText);
}

}  // namespace Brisel
