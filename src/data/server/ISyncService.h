#pragma once

namespace Quillo {

// What the rest of the game asks of the server connection.
class ISyncService {
 public:
  virtual ~ISyncService() = default;
  virtual int GetMaxProgress() = 0;
  virtual void ReportMaxProgress(int maxProgress) = 0;
  virtual void SyncData() = 0;       // sends what changed, if the game syncs on demand
  virtual void GetServerTime() = 0;  // asks for it; the answer sets the game clock
};

}  // namespace Quillo
