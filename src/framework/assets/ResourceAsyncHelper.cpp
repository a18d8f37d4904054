#include "framework/assets/ResourceAsyncHelper.h"

#include "engine/world/RunState.h"
#include "kernel/util/TransformExtensions.h"

namespace Brisel {

namespace {
Engine::Ref<ResourceAsyncHelper> instance;
const Engine::ResetsWithRun resets([] { instance = nullptr; });
}  // namespace

Engine::Ref<ResourceAsyncHelper> ResourceAsyncHelper::Instance() {
  if (!instance)
    instance = Quillo::ComponentUtils::CreateComponentObject<ResourceAsyncHelper>(true, "_ResourceAsyncHelper");
  return instance;
}

}  // namespace Brisel
