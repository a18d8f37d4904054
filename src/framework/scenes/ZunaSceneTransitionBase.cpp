/*
 * Offers the transitions to callers without a routine: each is started on this component, and
 * endAction goes along to the waiting helper.
 */
#include "framework/scenes/ZunaSceneTransitionBase.h"

#include "framework/load/ZunaWait.h"

namespace Brisel {

void ZunaSceneTransitionBase::TransitionIn(std::function<void()> endAction) {
  StartRoutine(ZunaWait::WaitForYield(TransitionInAsync(), std::move(endAction)));
}

void ZunaSceneTransitionBase::TransitionOut(std::function<void()> endAction) {
  StartRoutine(ZunaWait::WaitForYield(TransitionOutAsync(), std::move(endAction)));
}

}  // namespace Brisel
