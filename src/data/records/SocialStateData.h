#pragma once

#include "data/db/Records.h"
#include "data/records/AssetData.h"
#include "data/records/GenericPropertyData.h"
#include "kernel/publishing/SocialNetwork.h"

namespace Quillo {

// Who the player is, on the game server and in the networks that the game knows.
struct SocialStateData : IStateData {
  std::string playerId;
  std::string playerName;
  std::string facebookId;
  std::string facebookName;
  std::string gameCenterId;
  std::string googlePlayId;
  std::string email;
  AssetData profileImage{"", AssetType::String, ""};  // usable when it is an image with an address
  std::vector<GenericPropertyData> properties;

  std::string GetNetworkUserId(SocialNetwork network) const;
  static SocialNetwork GetNetworkFromString(const std::string& text);

  std::string GetStateName() const override { return "socialState"; }
  std::string ToLogString() const override;
  std::string ToString() const { return ToLogString(); }
  void Fields(Engine::Archive& fields);
};

}  // namespace Quillo
