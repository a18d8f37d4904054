#include "framework/buttons/ZunaUITweenScaleButton.h"

#include "engine/motion/Tween.h"
#include "engine/world/Transform.h"

namespace Brisel {

void ZunaUITweenScaleButton::WhenStarted() {
  ZunaUINormalButton::WhenStarted();
  if (startAutomatically && TweenScaleEnable) PlayTweenScale();
}

void ZunaUITweenScaleButton::PlayTweenScale() {
  TweenScaleEnable = true;
  Breathe(scaleRange.From, scaleRange.To);
}

void ZunaUITweenScaleButton::OnButtonPress(bool press) {
  ZunaUINormalButton::OnButtonPress(press);
  if (!press && TweenScaleEnable) Breathe(scaleRange.To, scaleRange.From);
}

void ZunaUITweenScaleButton::Breathe(const Engine::Vector3& from, const Engine::Vector3& to) {
  Engine::Tween::Cancel(Object());
  GetTransform().SetLocalScale(from);
  Engine::Tween::Scale(Object(), to, pingpongTime).Unscaled(ignoreTimeScale).Ease(Engine::Ease::InOutQuad).PingPong();
}

void ZunaUITweenScaleButton::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("TweenScaleEnable", TweenScaleEnable)("startAutomatically", startAutomatically);
  fields("ignoreTimeScale", ignoreTimeScale)("pingpongTime", pingpongTime)("scaleRange", scaleRange);
}

}  // namespace Brisel
