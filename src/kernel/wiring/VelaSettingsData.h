#pragma once

#include "engine/values/Archive.h"

namespace Quillo {

// The build's switches for the publisher's game services, from the resource of that name or with their defaults.
class VelaSettingsData {
 public:
  static VelaSettingsData& Instance();

  bool IsConnectionEnabled = true;  // the game server's, in the editor
  bool SocialScoreRefreshCoolDownEnabled = true;
  bool IsDebugEnabled = true;
  bool IsRewardSystemEnabled = true;
  bool isEventSystemEnabled = true;
  bool IsShowingSessionStartInEditor = false;

  bool IsCoreLoggerEnabled() const { return _isCoreLoggerEnabled; }
  void SetIsCoreLoggerEnabled(bool enabled);  // switches the log's info and debug lines too

  std::string ToString() const;
  void Fields(Engine::Archive& fields);

 private:
  bool _isCoreLoggerEnabled = false;
};

}  // namespace Quillo
