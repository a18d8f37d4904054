#pragma once

#include <string>

#include "kernel/publishing/SocialNetwork.h"

namespace Quillo {

// An account that is to be linked to the player.
struct SocialConnectData {
  SocialNetwork network = SocialNetwork::NoNetwork;
  std::string email;
  std::string photoUrl;
  std::string userName;
  std::string userId;
  std::string userToken;  // secret: never in a log line
  bool firstTimeConnect = false;
  bool initiatedByUser = false;
};

}  // namespace Quillo
