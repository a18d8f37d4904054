#pragma once

#include "engine/values/Archive.h"
#include "kernel/publishing/SocialNetwork.h"

namespace Quillo {

// A player's account in one network.
struct SocialNetworkData {
  SocialNetwork type = SocialNetwork::NoNetwork;
  std::string id;

  std::string ToString() const;
  void Fields(Engine::Archive& fields) { fields("type", type)("id", id); }
};

}  // namespace Quillo
