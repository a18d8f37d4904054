#pragma once

#include <cstdint>

namespace Quillo {

enum class AudienceMode : std::int32_t { NON_CHILDREN, CHILDREN, MIXED_NON_CHILDREN, MIXED_CHILDREN, MIXED_UNKNOWN };

// How old the player is, and so how the publisher's services have to behave.
class IAudience {
 public:
  virtual ~IAudience() = default;
  virtual void SetBirthYear(std::int32_t year) = 0;
  virtual std::int32_t GetAge() = 0;  // -1 when nobody has told
  virtual AudienceMode GetAudienceMode() = 0;
};

}  // namespace Quillo
