#pragma once

#include "engine/world/Component.h"

namespace Engine {
class Sprite;
}

namespace Game {

// A flip book on an image: all its pictures once in `m_Time`, over and over while it is on, also in a paused game.
class SpriteAnimaton : public Engine::Component {
 public:
  void WhenEnabled() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine Play(float secondsAPicture);

  float m_Time = 1;
  std::vector<Engine::Ref<Engine::Sprite>> m_Sprites;
  std::size_t m_Index = 1;  // that comes next
  bool NeedNativeSize = true;
};

}  // namespace Game
