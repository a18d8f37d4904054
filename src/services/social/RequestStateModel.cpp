/*
 * Holds the requests that players send each other and answers questions about them from the shared
 * rows of its base class. CreateAppRequest saves one row for each receiver and then asks the
 * social network to notify them all in one call. Lookups by id go through FindRequest, which logs
 * a miss, and status changes go through SetStatus, which saves the row. ValidateAfterSync passes
 * on the rows that are addressed to the player and still stand at Sent. Wire has to run first, as
 * the methods use its references without a check.
 */
#include "services/social/RequestStateModel.h"

#include "data/models/GeneralParameterConfigModel.h"
#include "data/models/RelationshipStateModel.h"
#include "data/server/ServerTime.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "kernel/util/ArrayString.h"
#include "services/ISocialNetworkService.h"
#include "services/PlayerInfoService.h"
#include "services/social/RequestReceivedSignal.h"

namespace Quillo {
namespace {

using Engine::Log;

// What the friends read, unless a general parameter of that name says otherwise.
struct Notification {
  RequestType type;
  const char *messageKey, *message, *titleKey, *title;
};
// A type without an entry here, such as failed, gets neither message nor title in
// SendFBNotification.
constexpr Notification Notifications[] = {
    {RequestType::invite, "InviteMessage", "Invite friends to play together!", "InviteTitle", "Invite friends"},
    {RequestType::gift, "SendGiftMessage", "Send gift to friends!", "SendGiftTitle", "Send gift"},
    {RequestType::askFor, "AskForHelpMessage", "Ask your friends for lives!", "AskForHelpTitle", "Ask friends"},
};

}  // namespace

std::span<const Engine::EnumName> NamesOf(RequestType) { return Engine::ReadNames<RequestType>(); }
std::span<const Engine::EnumName> NamesOf(RequestStatus) { return Engine::ReadNames<RequestStatus>(); }

std::string RequestStateData::ToLogString() const {
  return Engine::Format(
      "[RequestStateData: id={0}, sender={1}, receiver={2}, requestNetworkId={3}, type={4}, status={5}, data={6}, "
      "createDate={7}]",
      id, sender, receiver, requestNetworkId, type, status, ArrayString(data), createDate);
}

void RequestStateData::Fields(Engine::Archive& fields) {
  fields("id", id)("sender", sender)("receiver", receiver)("requestNetworkId", requestNetworkId);
  fields("type", type)("status", status)("data", data)("createDate", createDate);
}

void RequestStateModel::Wire(Engine::Injector& from) {
  SharedStateModel::Wire(from);
  from.Into(serverTime, requestReceivedSignal, socialNetworkService, relationshipStateModel,
            generalParameterConfigModel, playerInfoService);
}

// ---- Questions

RequestStateModel::Rows RequestStateModel::NewRequests() const {
  const std::string player = playerInfoService->PlayerId();
  Rows requests = _sharedStateItems;
  // This works on a copy of the list, so dropping entries leaves the shared list as it is. What
  // remains is addressed to this player and not yet marked as received, claimed or expired.
  std::erase_if(requests,
                [&](const auto& row) { return row->status != RequestStatus::Sent || row->receiver != player; });
  return requests;
}

// Does not search: the caller passes what it found, and a null row is logged under the id that was
// asked for.
bool RequestStateModel::RequestExists(const std::string& id, const Engine::Ref<RequestStateData>& row) const {
  if (!row) Engine::LogError("RequestStateModel: RequestStateData for ID: " + id + " is does not exist!");
  return row != nullptr;
}

Engine::Ref<RequestStateData> RequestStateModel::FindRequest(const std::string& id) const {
  const Engine::Ref<RequestStateData> row = Find(id);
  RequestExists(id, row);
  return row;
}

// Gives out a copy, so a caller's changes do not reach the stored row; the status has to be
// changed through the model.
Engine::Ref<RequestStateData> RequestStateModel::GetAppRequestData(const std::string& id) const {
  const Engine::Ref<RequestStateData> row = FindRequest(id);
  return row ? Engine::Make<RequestStateData>(*row) : nullptr;
}

std::string RequestStateModel::GetSender(const std::string& id) const {
  const Engine::Ref<RequestStateData> row = FindRequest(id);
  return row ? row->sender : "";
}

std::string RequestStateModel::GetReceiver(const std::string& id) const {
  const Engine::Ref<RequestStateData> row = FindRequest(id);
  return row ? row->receiver : "";
}

std::string RequestStateModel::GetType(const std::string& id) const {
  const Engine::Ref<RequestStateData> row = FindRequest(id);
  return row ? Engine::NameOf(row->type) : "";
}

RequestStatus RequestStateModel::GetStatus(const std::string& id) const {
  const Engine::Ref<RequestStateData> row = FindRequest(id);
  return row ? row->status : RequestStatus::Expired;
}

std::string RequestStateModel::GetCreateDate(const std::string& id) const {
  const Engine::Ref<RequestStateData> row = FindRequest(id);
  return row ? row->createDate : "";
}

// Neither the receiver nor the status is compared, so a claimed or expired row may give the answer
// too.
RequestType RequestStateModel::GetRequestType(const std::string& senderId) const {
  for (const Engine::Ref<RequestStateData>& row : _sharedStateItems)
    if (row->sender == senderId) return row->type;
  return RequestType::failed;
}

// A missing request answers true for whatever status is asked, after FindRequest has logged it.
bool RequestStateModel::CheckRequestStatus(const std::string& id, RequestStatus status) const {
  const Engine::Ref<RequestStateData> row = FindRequest(id);
  return !row || row->status == status;
}

bool RequestStateModel::IsPlayerID(const std::string& friendID) const {
  const std::string player = playerInfoService->PlayerId();
  if (_gameDB->ShowsData())
    Log("RequestStateModel - Comparing friendID: " + friendID + " to playerID: " + player + "! ");
  return friendID == player;
}

// ---- Sending

// The time and a short number tell requests apart, so the number is drawn again while it is taken.
std::string RequestStateModel::NewId(RequestType type) const {
  const std::string now = Engine::DateTime::Now().Text("yyyyMMdd_hhmmss");
  for (std::int32_t end = 999;; ++end) {
    // The first draw is between 100 and 999. Each clash raises the upper end by one, to 1000, then
    // 1001, so the search does not get stuck when the three-digit numbers of one second are used
    // up.
    const std::int32_t number = Engine::Random::Shared().Range(100, end);
    const std::string id = now + "_" + Engine::NameOf(type) + "_" + std::to_string(number);
    if (!Find(id)) return id;
  }
}

// Receivers are player ids, while the notification needs the network's ids, so a second list is
// built alongside. An empty list would still ask for a notification; RequestsManager does not call
// this then.
bool RequestStateModel::CreateAppRequest(const std::vector<std::string>& receiverIds, RequestType type) {
  std::vector<std::string> recipients;
  for (const std::string& receiver : receiverIds) {
    RequestStateData request;
    request.id = NewId(type);
    request.sender = playerInfoService->PlayerId();
    request.receiver = receiver;
    request.requestNetworkId = socialNetworkService->UserId;
    request.type = type;
    request.createDate = serverTime->GetLocalTime().ToText();
    recipients.push_back(relationshipStateModel->GetFriendFBNetworkId(receiver));
    if (_gameDB->ShowsData())
      Log("RequestStateModel - AppReques of type " + Engine::NameOf(type) + " is sent from: " + request.sender +
          " to: " + receiver);
    // Saved inside the loop, so that NewId can find this id when it draws one for the next
    // receiver within the same second.
    Save(request);
  }
  Log(std::to_string(recipients.size()));
  SendFBNotification(type, recipients);
  return true;
}

void RequestStateModel::SendFBNotification(RequestType type, const std::vector<std::string>& recipients) {
  std::string message, title;
  const auto texts = std::ranges::find(Notifications, type, &Notification::type);
  if (texts != std::end(Notifications)) {
    message = generalParameterConfigModel->GetString(texts->messageKey, texts->message);
    title = generalParameterConfigModel->GetString(texts->titleKey, texts->title);
  }
  socialNetworkService->FacebookNotificationRequest(message, title, "", recipients);
}

// ---- Changes

bool RequestStateModel::SetStatus(const std::string& id, RequestStatus status) {
  const Engine::Ref<RequestStateData> row = FindRequest(id);
  if (!row) return false;
  row->status = status;
  return Save(*row);
}

bool RequestStateModel::UpdateAppRequestStatus(const std::string& id, RequestStatus status) {
  // Find is quiet about a miss, unlike FindRequest, so a missing id is logged once, by SetStatus.
  if (Find(id))
    Log("RequestStateModel - AppRequest status update sent to: " + id + ". New status: " + Engine::NameOf(status));
  return SetStatus(id, status);
}

bool RequestStateModel::HasRequestExpired(const std::string& id) {
  const Engine::Ref<RequestStateData> row = FindRequest(id);
  if (!row) return true;
  // Without the parameter the limit is 0 hours, so a request expires as soon as the clock has
  // moved past its creation.
  const std::int32_t hours = generalParameterConfigModel->GetInt("RequestExpirationTime", 0);
  const std::optional<Engine::DateTime> created = Engine::DateTime::TryParse(row->createDate);
  // With a limit of 24 hours, a request aged exactly 24 still stands, and one aged 24.5 falls
  // through and is saved as Expired. A date that does not parse falls through as well.
  if (created && (serverTime->GetLocalTime() - *created).TotalHours() <= hours) return false;
  SetStatus(id, RequestStatus::Expired);
  return true;
}

bool RequestStateModel::ValidateAfterSync() {
  Log("RequestStateModel: Dispatched RequestReceivedSignal");
  const Rows requests = NewRequests();
  // A row that stays at Sent is dispatched again the next time; marking it as received or claimed
  // ends that.
  if (!requests.empty()) requestReceivedSignal->Dispatch(requests);
  return true;
}

}  // namespace Quillo
