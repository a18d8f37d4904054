#include "framework/util/ZunaTransformExtensions.h"

#include "kernel/util/TransformExtensions.h"

namespace Brisel {

void ZunaTransformExtensions::SetChildLayer(const Trans& target, int layer) {
  for (Engine::Transform* child : target->Children()) SetSelfAndChildLayer(child, layer);
}
void ZunaTransformExtensions::SetSelfAndChildLayer(const Trans& target, int layer) {
  Quillo::GameObjectExtensions::MoveToLayer(target->Object(), layer);
}

}  // namespace Brisel
