#pragma once

// Gestures on the whole screen, whatever interface is there: a component each, which reports what it recognises. Each
// wants exactly its number of fingers on the screen. Positions are pixels from the lower left. The mouse's wheel
// pinches.

#include <span>

#include "engine/values/Vector.h"
#include "engine/wiring/Event.h"
#include "engine/world/Component.h"

namespace Engine {

struct Finger;

// `Started` tells where it goes; the way itself, from the first touch on, comes as `Updated`.
enum class GesturePhase { None, Started, Updated, Ended };

struct TapGesture {
  Vector2 position;
};
struct SwipeGesture {
  Vector2 position;  // where it ended
  Vector2 move;      // from its start
  float speed = 0;   // pixels a second
};
struct DragGesture {
  GesturePhase phase = GesturePhase::None;
  Vector2 position;   // of the finger, or between the fingers
  Vector2 deltaMove;  // since the last report
  Vector2 startPosition;

  bool Moves() const { return deltaMove != Vector2(); }
  void Rest() { deltaMove = {}; }
};
struct PinchGesture {
  GesturePhase phase = GesturePhase::None;
  Vector2 position;
  float delta = 0;  // pixels the fingers moved apart since the last report
  float gap = 0;    // between them

  bool Moves() const { return delta != 0; }
  void Rest() { delta = 0; }
};
struct TwistGesture {
  GesturePhase phase = GesturePhase::None;
  Vector2 position;
  float deltaRotation = 0;  // degrees against the clock since the last report
  float totalRotation = 0;

  bool Moves() const { return deltaRotation != 0; }
  void Rest() { deltaRotation = 0; }
};
struct FingerEvent {
  int finger = 1;
  Vector2 position;
};

class GestureRecognizer : public Component {
 public:
  void WhenEnabled() override;
  void WhenDisabled() override;

  // The frame's fingers, those included that left in it.
  virtual void Step(std::span<const Finger> fingers) = 0;
  virtual void Forget() {}  // it was switched off in the middle

 protected:
  // Follows a gesture from the moment when its last finger came down until the first one leaves, or one too many comes.
  class Watch {
   public:
    explicit Watch(std::size_t fingers) : wanted_(fingers) {}
    bool Step(std::span<const Finger> fingers);  // whether it is under way; also in the frame in which it ends well
    bool Ends() const { return ends_; }
    void Forget() { on_ = false; }

   private:
    std::size_t wanted_;
    bool on_ = false;
    bool ends_ = false;
  };
};

class TapRecognizer : public GestureRecognizer {
 public:
  Event<TapGesture> onGesture;
  void Step(std::span<const Finger> fingers) override;
  void Forget() override { watch_.Forget(); }

 private:
  Watch watch_{1};
  float farthest_ = 0;
};

class SwipeRecognizer : public GestureRecognizer {
 public:
  Event<SwipeGesture> onGesture;
  void Step(std::span<const Finger> fingers) override;
  void Forget() override { watch_.Forget(); }

 private:
  Watch watch_{1};
  float time_ = 0;
};

// Of gestures that go on for a while.
template <class Gesture>
class LongRecognizer : public GestureRecognizer {
 public:
  explicit LongRecognizer(std::size_t fingers) : watch_(fingers) {}

  Event<Gesture> onGesture;

  void Step(std::span<const Finger> fingers) override {
    const bool on = watch_.Step(fingers);
    if (on && Follow(fingers, gesture_)) {
      if (gesture_.phase == GesturePhase::None) Report(GesturePhase::Started);
      if (gesture_.Moves()) Report(GesturePhase::Updated);
    }
    if ((on && !watch_.Ends()) || gesture_.phase == GesturePhase::None) return;
    gesture_.Rest();
    Report(GesturePhase::Ended);
    gesture_ = {};
  }
  void Forget() override {
    watch_.Forget();
    gesture_ = {};
  }

 protected:
  // Takes the fingers' way into the gesture. Answers whether they make this gesture at all.
  virtual bool Follow(std::span<const Finger> fingers, Gesture& gesture) const = 0;

  Watch watch_;

 private:
  void Report(GesturePhase phase) {
    gesture_.phase = phase;
    onGesture.Raise(gesture_);
  }

  Gesture gesture_;
};

class DragRecognizer : public LongRecognizer<DragGesture> {
 public:
  DragRecognizer() : LongRecognizer(1) {}
  void SetFingers(int count) { watch_ = Watch(static_cast<std::size_t>(count)); }

 private:
  bool Follow(std::span<const Finger> fingers, DragGesture& gesture) const override;
};

class PinchRecognizer : public LongRecognizer<PinchGesture> {
 public:
  PinchRecognizer() : LongRecognizer(2) {}
  void Step(std::span<const Finger> fingers) override;

 private:
  bool Follow(std::span<const Finger> fingers, PinchGesture& gesture) const override;
};

class TwistRecognizer : public LongRecognizer<TwistGesture> {
 public:
  TwistRecognizer() : LongRecognizer(2) {}

 private:
  bool Follow(std::span<const Finger> fingers, TwistGesture& gesture) const override;
};

class FingerDownDetector : public GestureRecognizer {
 public:
  Event<FingerEvent> onFingerDown;
  void Step(std::span<const Finger> fingers) override;
};

class FingerUpDetector : public GestureRecognizer {
 public:
  Event<FingerEvent> onFingerUp;
  void Step(std::span<const Finger> fingers) override;
};

// Hands the frame's fingers to all recognisers; the canvas room calls it.
void StepGestures();

}  // namespace Engine
