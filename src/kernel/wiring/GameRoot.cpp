/*
 * Init makes the game's context on this object and hangs it below the parent; until then
 * GetContext returns none.
 */
#include "kernel/wiring/GameRoot.h"

#include "engine/world/Transform.h"
#include "kernel/wiring/GameContext.h"

namespace Quillo {

void GameRoot::Init(Engine::GameObject& parent) {
  _context = Engine::Make<GameContext>(Object());
  Object().KeepAcrossScenes();
  GetTransform().SetParent(&parent.GetTransform());
}

Engine::Ref<Engine::Context> GameRoot::GetContext() const { return _context; }

void GameRoot::WhenDestroyed() {
  // Without Init there is no context to tell.
  if (_context) _context->SendOnDestroySignal();
}

}  // namespace Quillo
