#pragma once

// Stands on the root of every popup template and runs its opening and closing. Others listen to it: the popup's own
// scripts and the handle that opened it.

#include "engine/values/Names.h"
#include "engine/wiring/Event.h"
#include "engine/world/Component.h"

namespace Quillo {

class AppModalView : public Engine::Component {
 public:
  enum class States : std::int32_t { Closed, Opening, Open, Closing };

  Engine::Event<> CloseCompleteEvent;
  Engine::Event<> OpenCompleteEvent;
  Engine::Event<> OpenEvent;

  States State() const { return _state; }
  void SetState(States state) { _state = state; }
  bool IsOpen() const { return _state != States::Closed; }

  void Open();
  void Close();  // without its animation while it opens, or waits in the background

  // Overrides start an animation here, whose end calls the matching Complete.
  virtual void OnOpen() { OnOpenComplete(); }
  virtual void OnOpenComplete();
  virtual void OnClose() { OnCloseComplete(); }
  virtual void OnCloseComplete();

  // A popup that makes way for another is switched off. One that is closing ends at once.
  virtual void RetunToForeground();
  virtual void MoveToBackground();

  void WhenDestroyed() override;

 private:
  States _state = States::Closed;
  bool _isInBackground = false;
};

inline std::span<const Engine::EnumName> NamesOf(AppModalView::States) {
  return Engine::ReadNames<AppModalView::States>();
}

}  // namespace Quillo
