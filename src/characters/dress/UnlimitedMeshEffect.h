#pragma once

#include <limits>

#include "characters/dress/ZunaSkinnedMeshEffect.h"

namespace Quillo::Brisel {

// The publisher's sparkles: as many as the mesh has points for.
class ZunaSkinnedMeshEffect : public ::Brisel::ZunaSkinnedMeshEffect {
 public:
  ZunaSkinnedMeshEffect() { maxEmitCount = std::numeric_limits<std::int32_t>::max(); }
};

}  // namespace Quillo::Brisel
