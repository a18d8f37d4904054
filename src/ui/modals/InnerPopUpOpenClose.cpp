/*
 * Opens and closes a panel inside a screen: one flag drives the animator trigger, the mask and,
 * where the template asks for it, the signal about the HUD elements.
 */
#include "ui/modals/InnerPopUpOpenClose.h"

#include "engine/motion/Animator.h"
#include "kernel/signals/ViewSignals.h"

namespace Quillo {

void InnerPopUpOpenClose::Wire(Engine::Injector& from) {
  View::Wire(from);
  from.Into(hideHudElementsSignal);
}

void InnerPopUpOpenClose::WhenCreated() {
  View::WhenCreated();
  _animator = Get<Engine::Animator>();
}

void InnerPopUpOpenClose::Switch(const char* trigger, bool open) {
  _animator->SetTrigger(trigger);
  // The mask is optional and follows the flag at once, without waiting for the animation.
  if (mask) mask->SetActive(open);
  if (hideHudElements) hideHudElementsSignal->Dispatch(open);
}

void InnerPopUpOpenClose::Fields(Engine::Archive& fields) {
  View::Fields(fields);
  fields("mask", mask)("hideHudElements", hideHudElements);
}

}  // namespace Quillo
