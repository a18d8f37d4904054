/*
 * Declares the service for real-time matches: setting up, finding players between a minimum and a
 * maximum count, sending raw bytes to all peers, and leaving the match.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "kernel/app/IService.h"

namespace Quillo {

class IRealtimeMultiplayerService : public virtual IService {
 public:
  virtual void Init() = 0;
  virtual void ShowMatchmakerWithMinMaxPlayers(int minPlayers, int maxPlayers) = 0;
  virtual void StartQuickMatch(int minPlayers, int maxPlayers) = 0;
  virtual std::string SendRawMessageToAllPeers(const std::vector<std::uint8_t>& bytes, bool reliably) = 0;
  virtual void DisconnectFromMatch() = 0;
  virtual bool IsMaster() = 0;
};

}  // namespace Quillo
