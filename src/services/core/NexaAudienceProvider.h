#pragma once

#include "engine/world/Ref.h"
#include "services/IAudience.h"

namespace Quillo {

// Keeps the player's age on this device, and tells the native kit.
class NexaAudienceProvider : public Engine::Shared, public IAudience {
 public:
  void SetBirthYear(std::int32_t year) override;
  std::int32_t GetAge() override;
  AudienceMode GetAudienceMode() override;
};

}  // namespace Quillo
