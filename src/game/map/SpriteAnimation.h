#pragma once

#include "engine/world/Component.h"

namespace Engine {
class Sprite;
}

namespace Game {

// Shows pictures one after the other, for ever.
class SpriteAnimation : public Engine::Component {
 public:
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine Play();

  std::vector<Engine::Ref<Engine::Sprite>> m_Sprites;
};

}  // namespace Game
