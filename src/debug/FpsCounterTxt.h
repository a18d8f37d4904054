/*
 * Adds up a rate for each frame and, whenever the interval has run out, writes their mean to the
 * text and starts afresh.
 */
#pragma once

#include "engine/canvas/Text.h"
#include "engine/values/Format.h"
#include "engine/world/World.h"

namespace Quillo {

// Writes on its own text how many frames a second there are.
class FpsCounterTxt : public Engine::Component {
 public:
  void WhenStarted() override { _timeleft = fpsUpdateInterval; }

  void EachFrame() override {
    const float passed = Engine::TheWorld().UnscaledFrameTime();
    if (passed <= 0) return;  // time stands still
    _timeleft -= passed;
    // At a time scale of 1, frames of 0.02 and 0.01 seconds add 50 and 100, which gives "75.00
    // FPS" over the two.
    _accum += static_cast<float>(Engine::TheWorld().TimeScale()) / passed;
    ++_frames;
    if (_timeleft > 0) return;
    Get<Engine::Text>()->SetText(Engine::Format("{0:F2} FPS", _accum / static_cast<float>(_frames)));
    _accum = 0;
    _frames = 0;
    _timeleft = fpsUpdateInterval;
  }
  void Fields(Engine::Archive& fields) override { fields("fpsUpdateInterval", fpsUpdateInterval); }

 private:
  float fpsUpdateInterval = 0.5f;
  float _accum = 0;
  int _frames = 0;
  float _timeleft = 0;
};

}  // namespace Quillo
