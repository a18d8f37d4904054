#include "game/map/SpriteAnimation.h"

#include "engine/canvas/Image.h"
#include "engine/render/Sprite.h"

namespace Game {

void SpriteAnimation::WhenStarted() {
  Component::WhenStarted();
  if (!m_Sprites.empty()) StartRoutine(Play());
}

Engine::Routine SpriteAnimation::Play() {
  const auto image = Get<Engine::Image>();
  for (std::size_t i = 0;; i = (i + 1) % m_Sprites.size()) {
    image->SetSprite(m_Sprites[i]);
    co_await Engine::Seconds(0.1f);
  }
}

void SpriteAnimation::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_Sprites", m_Sprites);
}

}  // namespace Game
