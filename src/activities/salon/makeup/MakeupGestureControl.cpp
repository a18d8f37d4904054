/*
 * Plays a hint in an endless loop: the hand runs through its pictures, slides to the target,
 * rests, vanishes and begins again.
 */
#include "activities/salon/makeup/MakeupGestureControl.h"

#include "engine/canvas/Image.h"
#include "engine/motion/Tween.h"
#include "engine/render/Sprite.h"
#include "engine/world/Transform.h"

namespace Game {

using Engine::Seconds;

void MakeupGestureControl::WhenStarted() {
  Component::WhenStarted();
  mImage = Get<Engine::Image>();
  StartRoutine(Show());
}

Engine::Routine MakeupGestureControl::Show() {
  constexpr float SlideTime = 0.5f;
  while (true) {
    SetVisible(true);
    for (const auto& sprite : m_Sprites) {
      mImage->SetSprite(sprite);
      co_await Seconds(m_Time);
    }
    Engine::Tween::Move(*this, m_ToPos->Position(), SlideTime);
    // The slide is not awaited itself, so the pause covers its 0.5 seconds and 0.7 more at rest.
    co_await Seconds(SlideTime + 0.7f);
    SetVisible(false);
    // Goes back while hidden, so the return is not seen. The start is the parent's origin.
    GetTransform().SetLocalPosition({});
    co_await Seconds(0.2f);
  }
}

void MakeupGestureControl::SetVisible(bool visible) {
  for (const auto& image : GetAllBelow<Engine::Image>()) image->SetEnabled(visible);
}

void MakeupGestureControl::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_Time", m_Time)("m_Sprites", m_Sprites)("m_ToPos", m_ToPos);
}

}  // namespace Game
