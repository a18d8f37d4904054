/*
 * Fits a panel's animation into the life of its popup. Opening starts the animation after the
 * AppModalView reports that it is open, while closing runs the other way round: the animation
 * comes first and its end closes the AppModalView.
 */
#include "ui/modals/GameModalView.h"

#include "engine/motion/Animator.h"
#include "ui/modals/AppModalView.h"

namespace Quillo {

void GameModalView::WhenCreated() {
  _appModalView = Get<AppModalView>();
  _animator = Get<Engine::Animator>();
  MainView::WhenCreated();
}

void GameModalView::AddListeners() {
  MainView::AddListeners();
  _appModalView->OpenCompleteEvent.Add(this, &GameModalView::OnOpenComplete);
}

void GameModalView::RemoveListeners() {
  MainView::RemoveListeners();
  _appModalView->OpenCompleteEvent.Remove(this, &GameModalView::OnOpenComplete);
}

void GameModalView::OnOpenComplete() { _animator->SetTrigger(OPEN_TRIGGER); }

// The popup still counts as open after this call; it closes only when OnCloseAnimationComplete is
// called.
void GameModalView::Close() { _animator->SetTrigger(CLOSE_TRIGGER); }

void GameModalView::OnCloseAnimationComplete() { _appModalView->Close(); }

}  // namespace Quillo
