/*
 * Applies the rooms in list order; they must be listed before construction.
 */
#include "kernel/wiring/GameContext.h"

namespace Quillo {

GameContext::GameContext(Engine::GameObject& view) : BaseContext(view) {
  for (const auto bind : rooms) bind(*this);
}

}  // namespace Quillo
