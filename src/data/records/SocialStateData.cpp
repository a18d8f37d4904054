/*
 * Finds a player's id for a given network, turns a network's name into its enumerator, and prints
 * and archives the profile. An unknown network gives an empty id, and an unknown name gives
 * NoNetwork.
 */
#include "data/records/SocialStateData.h"

#include "engine/values/Format.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {

std::string SocialStateData::GetNetworkUserId(SocialNetwork network) const {
  switch (network) {
    case SocialNetwork::Facebook:
      return facebookId;
    case SocialNetwork::GameCenter:
      return gameCenterId;
    case SocialNetwork::PlayServices:
      return googlePlayId;
    default:
      // Also covers NoNetwork. A network added to the enumeration needs its own case above and a
      // place in the list of GetNetworkFromString.
      return {};
  }
}

SocialNetwork SocialStateData::GetNetworkFromString(const std::string& text) {
  // The comparison is exact, so a different case of letters does not match.
  for (const SocialNetwork network : {SocialNetwork::Facebook, SocialNetwork::GameCenter, SocialNetwork::PlayServices})
    if (Engine::NameOf(network) == text) return network;
  return SocialNetwork::NoNetwork;
}

// Leaves out facebookName and profileImage, which Fields does archive.
std::string SocialStateData::ToLogString() const {
  return Engine::Format(
      "SocialStateData: PlayerID: {0}, PlayerName: {1}, FacebookId: {2}, GameCenterId: {3}, GooglePlayId: {4}, Email: "
      "{5}, Properties: {6}",
      playerId, playerName, facebookId, gameCenterId, googlePlayId, email, ArrayString(properties));
}

void SocialStateData::Fields(Engine::Archive& fields) {
  fields("playerId", playerId)("playerName", playerName)("facebookId", facebookId)("facebookName", facebookName);
  fields("gameCenterId", gameCenterId)("googlePlayId", googlePlayId)("email", email);
  fields("profileImage", profileImage)("properties", properties);
}

}  // namespace Quillo
