#pragma once

#include "engine/world/Ref.h"
#include "services/INexaCoreServices.h"
#include "services/kit/QOPCore.h"

namespace Quillo {

class NexaCoreServices : public Engine::Shared, public INexaCoreServices {
 public:
  bool OnBackPressed() override { return QOPCore::OnBackPressed(); }
};

}  // namespace Quillo
