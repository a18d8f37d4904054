#pragma once

#include "kernel/app/FrameService.h"
#include "kernel/services/IRealtimeMultiplayerService.h"

namespace Quillo {

// The player is alone, and so the master of the match.
class NullRealtimeService : public FrameService, public IRealtimeMultiplayerService {
 public:
  void Init() override {}
  void ShowMatchmakerWithMinMaxPlayers(int, int) override {}
  void StartQuickMatch(int, int) override {}
  std::string SendRawMessageToAllPeers(const std::vector<std::uint8_t>&, bool) override { return ""; }
  void DisconnectFromMatch() override {}
  bool IsMaster() override { return true; }
};

}  // namespace Quillo
