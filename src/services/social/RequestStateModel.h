/*
 * Declares the row that describes one request between two players, and the model that keeps such
 * rows. A row starts at Sent and is moved on by the methods that mark, claim, update or expire it,
 * which meet in the private SetStatus. Callers ask by request id and get copies or single values,
 * while RequestReceivedSignal carries the rows themselves.
 */
#pragma once

#include "data/models/SharedStateModel.h"
#include "data/records/GenericPropertyData.h"

namespace Quillo {

class GeneralParameterConfigModel;
class ISocialNetworkService;
class PlayerInfoService;
class RelationshipStateModel;
class ServerTime;
struct RequestReceivedSignal;

// What players send each other. The server connection has another enumeration of this name, in its own namespace.
enum class RequestType : std::int32_t { invite, gift, askFor, failed };
std::span<const Engine::EnumName> NamesOf(RequestType);

// The order counts: RequestsManager takes what is below Claimed, that is Sent and Received, for a
// request that is still open. A new value has to go on the right side of Claimed.
enum class RequestStatus : std::int32_t { Sent, Received, Claimed, Expired };
std::span<const Engine::EnumName> NamesOf(RequestStatus);

struct RequestStateData : ISharedData {
  std::string id;
  std::string sender;  // player ids
  std::string receiver;
  std::string requestNetworkId;  // the sender's account
  RequestType type = RequestType::invite;
  RequestStatus status = RequestStatus::Sent;
  // CreateAppRequest leaves this empty.
  std::vector<GenericPropertyData> data;
  // Server time as text. HasRequestExpired parses it back, and text that does not parse makes the
  // request count as expired.
  std::string createDate;

  std::string GetTableName() const override { return "request_state"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields);
};

// Invitations, gifts and asks for help between players. A question about a request that is not there is logged.
class RequestStateModel : public SharedStateModel<RequestStateData> {
 public:
  void Wire(Engine::Injector& from) override;

  // Both this and the count filter the whole list anew with each call; nothing is cached.
  bool HasNewRequests() const { return NewRequestsCount() > 0; }
  int NewRequestsCount() const { return static_cast<int>(NewRequests().size()); }

  Engine::Ref<RequestStateData> GetAppRequestData(const std::string& id) const;
  bool RequestExists(const std::string& id, const Engine::Ref<RequestStateData>& row) const;
  std::string GetSender(const std::string& id) const;
  std::string GetReceiver(const std::string& id) const;
  std::string GetType(const std::string& id) const;
  RequestStatus GetStatus(const std::string& id) const;  // Expired when it is not there
  std::string GetCreateDate(const std::string& id) const;
  RequestType GetRequestType(const std::string& senderId) const;  // of the first request from that player, or failed

  bool CreateAppRequest(const std::vector<std::string>& receiverIds, RequestType type);
  void SendFBNotification(RequestType type, const std::vector<std::string>& recipients);

  bool UpdateAppRequestStatus(const std::string& id, RequestStatus status);
  bool CheckRequestStatus(const std::string& id, RequestStatus status) const;
  // The result of SetStatus is dropped here and in the next method, so a missing request shows up
  // only in the log.
  void MarkReceivedRequest(const std::string& id) { SetStatus(id, RequestStatus::Received); }
  void ClaimReceivedRequest(const std::string& id) { SetStatus(id, RequestStatus::Claimed); }
  // Not a plain question: a request found to be too old is saved as Expired. A missing one answers
  // true.
  bool HasRequestExpired(const std::string& id);
  bool IsPlayerID(const std::string& friendID) const;

 protected:
  bool ValidateAfterSync() override;

 private:
  Engine::Ref<RequestStateData> FindRequest(const std::string& id) const;
  Rows NewRequests() const;
  std::string NewId(RequestType type) const;
  bool SetStatus(const std::string& id, RequestStatus status);

  Engine::Ref<ServerTime> serverTime;
  Engine::Ref<RequestReceivedSignal> requestReceivedSignal;
  Engine::Ref<ISocialNetworkService> socialNetworkService;
  Engine::Ref<RelationshipStateModel> relationshipStateModel;
  Engine::Ref<GeneralParameterConfigModel> generalParameterConfigModel;
  Engine::Ref<PlayerInfoService> playerInfoService;
};

}  // namespace Quillo
