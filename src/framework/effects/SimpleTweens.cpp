/*
 * Repeats one motion while the component is enabled. SimpleTween starts Play as a routine on
 * enabling and stops it on disabling; Play sets the start value, hands the motion to QbAction and
 * waits out its time before the next round. Routine and motion run apart from each other, so
 * stopping the routine does not stop a motion already handed over.
 */
#include "framework/effects/SimpleTweens.h"

#include "engine/canvas/Image.h"
#include "engine/device/Console.h"
#include "engine/world/Transform.h"
#include "framework/util/QbAction.h"
#include "framework/util/QbTool.h"

namespace Brisel {

using Engine::Ease;

void SimpleTween::WhenEnabled() {
  Component::WhenEnabled();
  // Ends a routine that may still be kept, so that two loops never drive the same object.
  Stop();
  playing_ = StartRoutine(Play());
}

void SimpleTween::WhenDisabled() {
  Stop();
  Component::WhenDisabled();
}

void SimpleTween::Stop() {
  StopRoutine(playing_);
  playing_ = nullptr;
}

Engine::Routine TweenAlpha::Play() {
  Engine::Log(ObjectName() + " blinks");
  // Clears motions left on the object, which would otherwise work against the new one.
  QbAction::Stop(&Object());
  co_await Engine::Seconds(m_delaytime);
  QbTool::SetColor(&Object(), m_StartColor);
  while (true) {
    // The last round ended at `m_EndAlpha`, so the colour jumps back before each fade. With
    // `m_time` 0.5 a round lasts one second: half fading, half resting.
    Get<Engine::Image>()->SetColor(m_StartColor);
    QbAction::Color(&Object(), m_EndAlpha, m_time, Ease::Linear);
    co_await Engine::Seconds(m_time);
    co_await Engine::Seconds(m_time);
  }
}

void TweenAlpha::WhenDisabled() {
  SimpleTween::WhenDisabled();
  // The base class ends only the loop; a fade under way has to be stopped here.
  QbAction::Stop(&Object());
}

void TweenAlpha::Fields(Engine::Archive& fields) {
  SimpleTween::Fields(fields);
  fields("m_StartColor", m_StartColor)("m_EndAlpha", m_EndAlpha)("m_time", m_time)("m_delaytime", m_delaytime);
}

Engine::Routine TweenScale::Play() {
  Engine::Log(ObjectName() + " pulses");
  QbAction::Stop(&Object());
  // Set before the delay too, so the object waits at its start size and not at whatever size it
  // was left with.
  GetTransform().SetLocalScale(StartScale);
  co_await Engine::Seconds(m_delaytime);
  while (true) {
    GetTransform().SetLocalScale(StartScale);
    QbAction::ScaleTo(&Object(), EndScale, m_time, Ease::Linear);
    co_await Engine::Seconds(m_time);
    co_await Engine::Seconds(m_time);
  }
}

void TweenScale::WhenDisabled() {
  SimpleTween::WhenDisabled();
  QbAction::Stop(&Object());
  // The pulse may have been cut off halfway, so the size is put back for whoever sees the object
  // next.
  GetTransform().SetLocalScale(StartScale);
}

void TweenScale::Fields(Engine::Archive& fields) {
  SimpleTween::Fields(fields);
  fields("StartScale", StartScale)("EndScale", EndScale)("m_time", m_time)("m_delaytime", m_delaytime);
}

Engine::Routine TweenPosition::Play() {
  QbAction::Stop(&Object());
  while (true) {
    GetTransform().SetLocalPosition(from);
    QbAction::MoveLocal(&Object(), end, move_time, type);
    co_await Engine::Seconds(move_time);
    // Without the way back, the second wait is a rest at `end`, and the next round jumps to
    // `from`. A round takes twice `move_time` either way.
    if (m_bEnableBack) QbAction::MoveLocal(&Object(), from, move_time, type);
    co_await Engine::Seconds(move_time);
  }
}

// Only stores the values. A running Play reads them at each step, so a change made midway shows
// from its next step on.
void TweenPosition::Init(const Engine::Vector3& fromPos, const Engine::Vector3& endPos, float time) {
  from = fromPos;
  end = endPos;
  move_time = time;
}

void TweenPosition::Fields(Engine::Archive& fields) {
  SimpleTween::Fields(fields);
  fields("from", from)("end", end)("move_time", move_time)("m_bEnableBack", m_bEnableBack)("type", type);
}

}  // namespace Brisel
