#include "kernel/wiring/MainContext.h"

#include "kernel/wiring/Bindings.h"

namespace Quillo {
namespace {

// One for each room, in the order in which they may build on each other.
constexpr void (*Rooms[])(BaseContext& context) = {BindSync, BindData, BindKernel, BindUi, BindServices, BindDebug};

}  // namespace

MainContext::MainContext(Engine::GameObject& view) : BaseContext(view) {
  for (const auto bind : Rooms) bind(*this);
}

}  // namespace Quillo
