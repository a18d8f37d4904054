#pragma once

// Highlights that blink, icons that pulse, arrows that point: one motion over and over, as long as the object is on.

#include "engine/motion/Ease.h"
#include "engine/routine/Scheduler.h"
#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Brisel {

class SimpleTween : public Engine::Component {
 public:
  void Stop();  // a motion under way goes on to its end

  void WhenEnabled() override;
  void WhenDisabled() override;

 protected:
  virtual Engine::Routine Play() = 0;

 private:
  Engine::Ref<Engine::StartedRoutine> playing_;
};

// Fades the object's image, rests and starts again.
class TweenAlpha : public SimpleTween {
 public:
  Engine::Color m_StartColor = {1, 1, 1, 1};
  Engine::Color m_EndAlpha = {1, 1, 1, 0};
  float m_time = 0.5f;  // of the way, and of the rest
  float m_delaytime = 0;

  void WhenDisabled() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  Engine::Routine Play() override;
};

class TweenScale : public SimpleTween {
 public:
  Engine::Vector3 StartScale = {1, 1, 1};
  Engine::Vector3 EndScale = {1, 1, 1};
  float m_time = 0.5f;  // of the way, and of the rest
  float m_delaytime = 0;

  void WhenDisabled() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  Engine::Routine Play() override;
};

// There and back, or there and a rest.
class TweenPosition : public SimpleTween {
 public:
  Engine::Vector3 from, end;  // against the parent
  float move_time = 0.5f;
  bool m_bEnableBack = true;
  Engine::Ease type = Engine::Ease::Linear;

  void Init(const Engine::Vector3& fromPos, const Engine::Vector3& endPos, float time);
  void Fields(Engine::Archive& fields) override;

 protected:
  Engine::Routine Play() override;
};

}  // namespace Brisel
