#include "framework/effects/UIAutoActive.h"

#include "engine/world/World.h"

namespace Brisel {

void UIAutoActive::WhenStarted() {
  Component::WhenStarted();
  timeRecord = Engine::TheWorld().Time() + delayTime;
}

void UIAutoActive::EachFrame() {
  const float now = Engine::TheWorld().Time();
  if (!targetAnimObj || stopEffect || now < timeRecord) return;
  targetAnimObj->SetActive(!targetAnimObj->IsActiveSelf());
  timeRecord = now + timeDuration;
}

void UIAutoActive::ShowEffect(bool pShow) {
  stopEffect = pShow;
  if (targetAnimObj) targetAnimObj->SetActive(pShow);
  timeRecord = pShow ? Engine::TheWorld().Time() + delayTime : 0;
}

void UIAutoActive::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("timeDuration", timeDuration)("delayTime", delayTime)("targetAnimObj", targetAnimObj);
  fields("stopEffect", stopEffect);
}

}  // namespace Brisel
