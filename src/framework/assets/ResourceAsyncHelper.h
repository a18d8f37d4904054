#pragma once

#include "engine/world/Component.h"

namespace Brisel {

// An object that outlives the scenes, for routines that load over frames.
class ResourceAsyncHelper : public Engine::Component {
 public:
  static Engine::Ref<ResourceAsyncHelper> Instance();  // made when it is first asked for
};

}  // namespace Brisel
