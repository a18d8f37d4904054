#pragma once

// What a message box says, and what its buttons do:
//
//   GeneralDialogData question = {.title = "Leave?", .message = "Your look is not finished."};
//   question.buttons = {Make<DialogButtonData>("Leave", [this] { Leave(); }), Make<BasicDialogButtonData>("Stay")};

#include <functional>
#include <string>
#include <vector>

#include "engine/world/Ref.h"

namespace Quillo {

// Only closes the box.
class BasicDialogButtonData : public Engine::Shared {
 public:
  BasicDialogButtonData() = default;
  explicit BasicDialogButtonData(std::string caption) : caption(std::move(caption)) {}
  virtual void Dispatch() {}

  std::string caption = "Caption";
};

class DialogButtonData : public BasicDialogButtonData {
 public:
  DialogButtonData() = default;
  DialogButtonData(std::string caption, std::function<void()> action)
      : BasicDialogButtonData(std::move(caption)), dispatchAction(std::move(action)) {}
  void Dispatch() override { dispatchAction(); }

  std::function<void()> dispatchAction = [] {};
};

// Sends a signal, with the values it takes.
class SignalDialogButtonData : public DialogButtonData {
 public:
  template <class SignalType, class... Values>
  SignalDialogButtonData(std::string caption, Engine::Ref<SignalType> signal, Values... args)
      : DialogButtonData(std::move(caption), [=] { signal->Dispatch(args...); }) {}
};

struct GeneralDialogData {
  std::string title = "Title";  // empty ones are left out
  std::string message = "Message";
  std::string imagePrefabPath;  // a template that is shown as a picture
  bool hasCloseButton = true;
  std::vector<Engine::Ref<BasicDialogButtonData>> buttons;
};

}  // namespace Quillo
