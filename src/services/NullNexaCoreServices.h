/*
 * Answers that the back key was not taken, which leaves it to the caller.
 */
#pragma once

#include "engine/world/Ref.h"
#include "services/INexaCoreServices.h"

namespace Quillo {

class NullNexaCoreServices : public Engine::Shared, public INexaCoreServices {
 public:
  bool OnBackPressed() override { return false; }
};

}  // namespace Quillo
