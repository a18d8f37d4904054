#pragma once

#include <vector>

#include "engine/world/Component.h"

namespace Game {

// Rings around what is still to be treated on her face, in the order of its places.
class SpaGuide : public Engine::Component {
 public:
  void InitState(const std::vector<int>& done);
  const std::vector<Engine::Ref<Engine::GameObject>>& Icons() const { return m_Icons; }

  void Fields(Engine::Archive& fields) override;

 private:
  std::vector<Engine::Ref<Engine::GameObject>> m_Icons;
};

}  // namespace Game
