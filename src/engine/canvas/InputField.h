#pragma once

// One line of text that the player types. A tap gives it the keyboard; Return ends the typing.

#include <string>

#include "engine/canvas/PointerEvent.h"
#include "engine/wiring/Event.h"
#include "engine/world/Callback.h"

namespace Engine {

class Text;

class InputField : public Component,
                   public PointerDownHandler,
                   public SelectHandler,
                   public DeselectHandler,
                   public UpdateSelectedHandler {
 public:
  Event<std::string> onValueChanged;

  const std::string& GetText() const { return text_; }
  void SetText(const std::string& text);
  bool IsInteractable() const;
  void SetInteractable(bool interactable) { interactable_ = interactable; }

  void OnPointerDown(PointerData) override {}
  void OnSelect() override;
  void OnDeselect() override;
  void OnUpdateSelected() override;
  void WhenCreated() override;
  void WhenDisabled() override;
  void Fields(Archive& fields) override;

 private:
  void Show();
  void Submit();

  std::string text_;
  int limit_ = 0;  // characters, not bytes; 0 is none
  bool interactable_ = true;
  bool focused_ = false;
  Callback submit_;
  Ref<Text> line_;         // shows what is typed; the first text below when the template names none
  Ref<Text> placeholder_;  // shown while there is nothing
};

// What was typed in this frame, unless a field has it.
std::string KeysForGame();

}  // namespace Engine
