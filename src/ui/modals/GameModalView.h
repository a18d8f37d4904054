#pragma once

#include "ui/views/GameView.h"

namespace Engine {
class Animator;
}

namespace Quillo {

class AppModalView;

// Stands beside an AppModalView and an animator: the panel moves in once the popup is open, and the popup closes once
// the panel has moved out.
class GameModalView : public MainView {
 public:
  static constexpr const char* OPEN_TRIGGER = "openPanel";
  static constexpr const char* CLOSE_TRIGGER = "closePanel";

  void WhenCreated() override;
  void AddListeners() override;
  void RemoveListeners() override;

  void Close();
  void OnCloseAnimationComplete();  // called by the closing clip

 private:
  void OnOpenComplete();

  Engine::Ref<AppModalView> _appModalView;
  Engine::Ref<Engine::Animator> _animator;
};

}  // namespace Quillo
