#pragma once

#include "engine/world/Component.h"

namespace Engine {
class Text;
}

namespace Game {

// A number that rises from a counter and fades away.
class GameFlyNumberControl : public Engine::Component {
 public:
  static void Create(int pAddNumber, const Engine::Ref<Engine::Transform>& pParent);

  void Init(const std::string& pText, bool pIsAdd);

  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine Fly();

  Engine::Ref<Engine::Text> m_text;
};

}  // namespace Game
