#pragma once

#include <string>

namespace Brisel {

// Something locked that a watched video opens for now.
class IZunaLockableStateControl {
 public:
  virtual ~IZunaLockableStateControl() = default;
  virtual std::string GetRVKey() const = 0;
  virtual void OnRvReleased() = 0;
};

}  // namespace Brisel
