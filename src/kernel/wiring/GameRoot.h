#pragma once

#include "engine/wiring/View.h"

namespace Quillo {

class GameContext;

// Carries the context of the game on the persistent object "GameRoot".
class GameRoot : public Engine::Component, public Engine::IContextView {
 public:
  void Init(Engine::GameObject& parent);
  Engine::Ref<Engine::Context> GetContext() const override;

  void WhenDestroyed() override;

 private:
  Engine::Ref<GameContext> _context;
};

}  // namespace Quillo
