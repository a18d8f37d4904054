/*
 * Sits in front of RequestStateModel and holds back requests that a friend already has open.
 * SendRequest drops those friends and lets the model create the rest; SendAllFriendsRequest feeds
 * it the whole relationship list. The other methods pass their question to the model or search its
 * rows.
 */
#include "services/social/RequestsManager.h"

#include "data/models/RelationshipStateModel.h"
#include "services/PlayerInfoService.h"

namespace Quillo {

void RequestsManager::Wire(Engine::Injector& from) {
  from.Into(requestStateModel, _gameDB, playerInfoService, relationshipStateModel);
}

int RequestsManager::SendRequest(const std::vector<std::string>& friendIds, RequestType requestType) {
  // Loaded from the database for each call, as the filter below compares against these rows and
  // not against the model's.
  _sharedStateItems = _gameDB->LoadSharedState<RequestStateData>();
  const std::string player = playerInfoService->PlayerId();
  std::vector<std::string> receivers = friendIds;
  std::erase_if(receivers, [&](const std::string& friendId) {
    return std::ranges::any_of(_sharedStateItems, [&](const Engine::Ref<RequestStateData>& row) {
      // Sent and Received are below Claimed. With friends A, B and C, where B still has a Sent
      // gift, a new gift goes to A and C and the answer is 2; once B's is Claimed, B can get one
      // again.
      return row->sender == player && row->type == requestType && row->receiver == friendId &&
             row->status < RequestStatus::Claimed;
    });
  });
  if (!receivers.empty()) requestStateModel->CreateAppRequest(receivers, requestType);
  return static_cast<int>(receivers.size());
}

int RequestsManager::SendAllFriendsRequest(RequestType type) {
  std::vector<std::string> friends;
  for (const auto& row : relationshipStateModel->GetAllSharedState()) friends.push_back(row->id);
  return SendRequest(friends, type);
}

void RequestsManager::UpdateRequestStatus(const std::string& friendId, RequestStatus newStatus) {
  requestStateModel->UpdateAppRequestStatus(friendId, newStatus);
}

bool RequestsManager::CheckStatus(const std::string& friendId, RequestStatus status) const {
  const std::string player = playerInfoService->PlayerId();
  // The type is not compared, so a gift and an invitation count alike.
  return std::ranges::any_of(requestStateModel->GetAllSharedState(), [&](const Engine::Ref<RequestStateData>& row) {
    return row->sender == player && row->receiver == friendId && row->status == status;
  });
}

bool RequestsManager::IsPlayerID(const std::string& friendID) const {
  const bool isPlayer = requestStateModel->IsPlayerID(friendID);
  Engine::Log(isPlayer ? "RequestManagerServiceView: This is player id."
                       : "RequestManagerServiceView: This is NOT player id.");
  return isPlayer;
}

std::vector<std::string> RequestsManager::SendersOf(RequestType type) const {
  std::vector<std::string> senders;
  // Rows still at Sent are left out, so a request shows here only once it has been marked as
  // received. A sender with two such rows appears twice.
  for (const Engine::Ref<RequestStateData>& row : requestStateModel->GetAllSharedState())
    if (row->status == RequestStatus::Received && row->type == type) senders.push_back(row->sender);
  return senders;
}

}  // namespace Quillo
