#include "ui/modals/AnimatorModalView.h"

#include "engine/motion/Animator.h"

namespace Quillo {

void AnimatorModalView::WhenCreated() {
  AppModalView::WhenCreated();
  _animator = Get<Engine::Animator>();
}

// It was sent to the background while it opened, and its animator has forgotten how far it was.
void AnimatorModalView::WhenEnabled() {
  AppModalView::WhenEnabled();
  if (State() == States::Opening) OnOpen();
}

void AnimatorModalView::Open(const std::string& trigger) {
  _openTrigger = trigger;
  Open();
}

void AnimatorModalView::Close(const std::string& trigger) {
  _closeTrigger = trigger;
  Close();
}

void AnimatorModalView::OnOpen() { _animator->SetTrigger(_openTrigger); }

void AnimatorModalView::OnClose() { _animator->SetTrigger(_closeTrigger); }

void AnimatorModalView::Fields(Engine::Archive& fields) {
  AppModalView::Fields(fields);
  fields("openTrigger", _openTrigger)("closeTrigger", _closeTrigger);
}

}  // namespace Quillo
