/*
 * Applies the rooms in list order; one listed after construction is not bound.
 */
#include "kernel/wiring/MainContext.h"

namespace Quillo {

MainContext::MainContext(Engine::GameObject& view) : BaseContext(view) {
  for (const auto bind : rooms) bind(*this);
}

}  // namespace Quillo
