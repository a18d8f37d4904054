#pragma once

#include "services/social/RequestStateModel.h"

namespace Quillo {

// Sends invitations, gifts and calls for help to friends. A friend has one open request of a kind from the player at
// most.
class RequestsManager : public Engine::Shared {
 public:
  int SendRequest(const std::vector<std::string>& friendIds, RequestType requestType);  // answers how many got it
  int SendAllFriendsRequest(RequestType type);
  void UpdateRequestStatus(const std::string& friendId, RequestStatus newStatus);

  // Whether the player has sent that friend a request that stands so.
  bool CheckStatus(const std::string& friendId, RequestStatus status) const;
  bool IsPlayerID(const std::string& friendID) const;

  // Who has asked for help, and who has sent a gift.
  std::vector<std::string> RequestsReceivedMessages() const { return SendersOf(RequestType::askFor); }
  std::vector<std::string> RequestClaimMessages() const { return SendersOf(RequestType::gift); }

  void Wire(Engine::Injector& from) override;

 private:
  std::vector<std::string> SendersOf(RequestType type) const;

  Engine::Ref<RequestStateModel> requestStateModel;
  Engine::Ref<IGameDB> _gameDB;
  Engine::Ref<PlayerInfoService> playerInfoService;
  Engine::Ref<RelationshipStateModel> relationshipStateModel;
  std::vector<Engine::Ref<RequestStateData>> _sharedStateItems;
};

}  // namespace Quillo
