/*
 * Plays the clips for rising, flying and resting hair, with one routine at a time. Begin stops the
 * routine of the last clip and starts Play for the new one. The start clip leads into the loop by
 * itself; the loop lasts until another clip is begun.
 */
#include "activities/salon/hair/HairMoveAnimationControl.h"

#include "engine/device/Console.h"
#include "engine/motion/Animation.h"
#include "engine/routine/Scheduler.h"

namespace Game {

using Brisel::QbAnimationData;
using Engine::WrapMode;

void HairMoveAnimationControl::OnRegister() {
  GameView::OnRegister();
  m_animation = Get<Engine::Animation>();
  startA = Engine::Make<QbAnimationData>("blow_start", "", WrapMode::Once);
  loopA = Engine::Make<QbAnimationData>("blow_loop", "", WrapMode::Loop);
  endA = Engine::Make<QbAnimationData>("blow_end", "", WrapMode::Once);
}

void HairMoveAnimationControl::Begin(const Entry& entry) {
  // On an inactive object the call is dropped, not kept for later.
  if (!Object().IsActive()) return;
  StopRoutine(m_Playing);
  m_Playing = StartRoutine(Play(entry));
}

Engine::Routine HairMoveAnimationControl::Play(Entry entry) {
  const auto state = m_animation ? m_animation->State(entry->AnimName) : nullptr;
  // Checked before Stop, so a clip that is not there leaves the present one playing.
  if (!state) {
    Engine::LogError("Animation lost : " + entry->AnimName);
    co_return;
  }
  m_animation->Stop();
  state->wrapMode = entry->mWrapMode;
  m_animation->CrossFade(entry->AnimName, 0.1f);
  co_await Engine::Seconds(state->Length());
  while (entry->mWrapMode == WrapMode::Loop) co_await Engine::Seconds(state->Length());
  // Compares the entry itself, not its name: only the start clip has a successor.
  if (entry != startA) co_return;
  // Without this, Begin would stop the very routine that is calling it.
  m_Playing = nullptr;  // it ends by itself
  beginLoop();
}

}  // namespace Game
