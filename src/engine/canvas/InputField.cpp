#include "engine/canvas/InputField.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/PointerInput.h"
#include "engine/canvas/Text.h"
#include "engine/device/Window.h"
#include "engine/values/Letters.h"

namespace Engine {

bool InputField::IsInteractable() const { return interactable_ && GroupsAllow(Object()); }

void InputField::WhenCreated() {
  if (!line_) line_ = GetBelow<Text>(Include::Inactive);
  if (line_) line_->SetRich(false);
  Show();
}

void InputField::WhenDisabled() {
  if (focused_) TheEventSystem().Select(nullptr);
  focused_ = false;
}

void InputField::SetText(const std::string& text) {
  const std::u32string letters = ToLetters(text);
  const bool tooLong = limit_ > 0 && letters.size() > static_cast<std::size_t>(limit_);
  const std::string next = tooLong ? FromLetters(letters.substr(0, static_cast<std::size_t>(limit_))) : text;
  if (next == text_) return;
  text_ = next;
  Show();
  onValueChanged.Raise(text_);
}

void InputField::OnSelect() {
  focused_ = IsInteractable();
  if (focused_) Window::ShowKeyboard(true);
  Show();
}

void InputField::OnDeselect() {
  if (!std::exchange(focused_, false)) return;
  Window::ShowKeyboard(false);
  Show();
}

void InputField::OnUpdateSelected() {
  if (!focused_) return;
  std::u32string letters = ToLetters(text_);
  for (const char32_t letter : ToLetters(ThePointers().Typed())) {
    if (letter == '\n') {
      SetText(FromLetters(letters));
      return Submit();
    }
    if (letter != '\b')
      letters += letter;
    else if (!letters.empty())
      letters.pop_back();
  }
  SetText(FromLetters(letters));
}

void InputField::Submit() {
  TheEventSystem().Select(nullptr);
  Callback submit = submit_;
  if (submit.argument.empty()) submit.argument = text_;
  submit.Call();
}

void InputField::Show() {
  if (placeholder_) placeholder_->SetEnabled(text_.empty() && !focused_);
  if (line_ && line_ != placeholder_) line_->SetText(focused_ ? text_ + "|" : text_);
}

void InputField::Fields(Archive& fields) {
  fields("text", text_)("limit", limit_)("line", line_)("placeholder", placeholder_);
  fields("submit", submit_)("interactable", interactable_);
}

std::string KeysForGame() {
  const Ref<GameObject>& selected = TheEventSystem().Selected();
  return selected && selected->Get<InputField>() ? "" : ThePointers().Typed();
}

}  // namespace Engine
