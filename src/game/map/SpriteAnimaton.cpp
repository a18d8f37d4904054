#include "game/map/SpriteAnimaton.h"

#include "engine/canvas/Image.h"
#include "engine/render/Sprite.h"
#include "framework/util/QbWait.h"

namespace Game {

void SpriteAnimaton::WhenEnabled() {
  Component::WhenEnabled();
  if (!m_Sprites.empty() && m_Time > 0) StartRoutine(Play(m_Time / static_cast<float>(m_Sprites.size())));
}

Engine::Routine SpriteAnimaton::Play(float secondsAPicture) {
  const auto image = Get<Engine::Image>();
  while (true) {
    m_Index %= m_Sprites.size();
    image->SetSprite(m_Sprites[m_Index++]);
    if (NeedNativeSize) image->SetNativeSize();
    co_await Brisel::QbWait(secondsAPicture);
  }
}

void SpriteAnimaton::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_Time", m_Time)("m_Sprites", m_Sprites)("NeedNativeSize", NeedNativeSize);
}

}  // namespace Game
