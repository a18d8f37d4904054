#pragma once

#include <string>

namespace Brisel {

// Who knows which items the player may use: those opened by a video for this run, and those bought for good.
class IZunaLockStateModel {
 public:
  virtual ~IZunaLockStateModel() = default;
  virtual void TempUnlockItem(const std::string& itemId) = 0;
  virtual bool IsTempUnlocked(const std::string& itemId) const = 0;
  virtual void ClearTempUnlockFlags() = 0;
  virtual void PurchaseItem(const std::string& itemId) = 0;
  virtual bool IsItemPurchased(const std::string& itemId) const = 0;
};

}  // namespace Brisel
