#pragma once

#include "framework/buttons/ZunaUINormalButton.h"

namespace Brisel {

// A button that breathes, so that it gets noticed.
class ZunaUITweenScaleButton : public ZunaUINormalButton {
 public:
  bool TweenScaleEnable = true;
  bool startAutomatically = true;
  bool ignoreTimeScale = true;
  float pingpongTime = 0.8f;  // one way
  ZunaVector3Range scaleRange = {{1, 1, 1}, {1.1f, 1.1f, 1.1f}};

  void PlayTweenScale();

  void OnButtonPress(bool press) override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void Breathe(const Engine::Vector3& from, const Engine::Vector3& to);
};

}  // namespace Brisel
