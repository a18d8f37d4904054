#pragma once

// Moves one property of its object between two values, by itself or when code asks for it. Templates set the values:
//
//   ZunaTweenScale: { scaleRange: { m_From: [1, 1, 1], m_To: [1.1, 1.1, 1.1] } }

#include <functional>

#include "engine/motion/Tween.h"
#include "engine/world/Component.h"

namespace Brisel {

// What follows the end of a run. Any other value stays there, too.
enum class TweenWrapMode : std::int32_t { Default = 0, Once = 1, Loop = 2, PingPong = 4, ClampForever = 8 };
constexpr Engine::EnumName TweenWrapModeNames[] = {{"Default", 0}, {"Once", 1},     {"Clamp", 1},
                                                   {"Loop", 2},    {"PingPong", 4}, {"ClampForever", 8}};
inline std::span<const Engine::EnumName> NamesOf(TweenWrapMode) { return TweenWrapModeNames; }

class ZunaTweenBase : public Engine::Component {
 public:
  using Action = std::function<void()>;  // may be none

  bool startAutomatically = true;  // whenever it is switched on
  bool ignoreTimeScale = true;
  float tweenTime = 0.3f;
  Engine::Ease tweenEaseType = Engine::Ease::InOutQuad;
  TweenWrapMode tweenWrapMode = TweenWrapMode::PingPong;

  // Puts the object at one end. Reversed means that it starts at `To` and runs to `From`.
  void Init(bool reversed);

  // They answer whether something moves. A run that is stopped never calls its end action.
  bool TweenOnce(bool reversed, bool reset, Action endAction);  // with `reset` it jumps back at the end
  bool TweenLoop(bool reversed, int loopCount, bool pingPong, Action endAction);  // -1 is without end

  void WhenEnabled() override;
  void WhenStarted() override;
  void WhenDisabled() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  // At, or towards, `To` when it is reversed, else `From`. An empty tween says that there is nothing to move.
  virtual void TweenInit(bool reversed) = 0;
  virtual Engine::Tween TweenRun(bool reversed, float time) = 0;

 private:
  bool Run(Action endAction);
  void Stop() { m_LastTween.Cancel(); }
  void OnRunEnded(Action endAction);
  bool GoesOn();  // counts the loops

  bool m_StartByReversed = false;
  bool m_IsInited = false;
  std::int32_t m_TweenLoopCount = -1;
  Engine::Tween m_LastTween;
};

}  // namespace Brisel
