#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/routine/Routine.h"
#include "engine/values/Names.h"
#include "engine/values/OrderedMap.h"
#include "sync/RequestResult.h"
#include "sync/SocialConnectData.h"

namespace Engine {
class WebRequest;
}

namespace Quillo {

class EventStateModel;
class ICoroutineFactory;
class IGameDB;
class RequestAddress;
class SocialStateModel;
enum class VelaAnalyticsEventType : std::int32_t;

// One try of a request, and what came of it. Each keeps its own answer, so requests may be under way side by side.
struct RequestAttempt : Engine::Operation {
  bool Done() const override { return done; }

  bool done = false;
  RequestResult result = RequestResult::CantReachServer;
  std::string data;  // the body, or what went wrong on the way
};

// The game's client of its server: it knows each request's address, introduces the game, judges the answer and tries
// again after what may pass. Each service that talks to the server has one of its own.
//
//   co_await _connectionHandler->SendRequest(RequestType::Login, [self](RequestResult result, const std::string& text)
//   {...});
class ConnectionHandler : public Engine::Shared {
 public:
  enum class RequestType {
    Login,
    GetData,
    SyncData,
    ConnectToSocialNetwork,
    GetVersion,
    GetAvatar,
    UploadConfig,
    GetRelationshipsScores,
    PushNotificationData,
    GetServerTime,
    RefreshRelationships,
    EventSystemRegistration,
    GetTopLeaderboardRequest,
    GetRankAndNeighboursRequest,
    GetCountry
  };

  using Callback = std::function<void(RequestResult result, const std::string& data)>;
  using Attempt = Engine::Ref<RequestAttempt>;

  // The store may be missing. Handlers that are injected do this by themselves.
  void Init(const Engine::Ref<IGameDB>& gameDB, const Engine::Ref<ICoroutineFactory>& coroutineFactory);

  // Calls back once, after up to three tries. What `data` holds depends on the type: the body, or an id. When another
  // player takes over meanwhile, there is no answer and no further try: it ends with `AnotherPlayer`.
  Engine::Routine SendRequest(RequestType type, Callback callback, std::string data = "",
                              SocialConnectData socialConnectData = {}, std::string uploadTableName = "");

  // Sends it once, and nobody hears how that ended.
  Engine::Routine SendAnalyticsReport(VelaAnalyticsEventType eventType, std::string data, std::string customEndPoint);

  // One try each.
  Attempt SendGetVersionRequest() { return SendOnce(RequestType::GetVersion); }
  Attempt SendLoginRequest() { return SendOnce(RequestType::Login); }
  Attempt SendGetDataRequest() { return SendOnce(RequestType::GetData); }
  Attempt SendSyncStateRequest(const std::string& data) { return SendOnce(RequestType::SyncData, data); }
  Attempt SendConnectToNetworkRequest(const SocialConnectData& socialConnectData) {
    return SendOnce(RequestType::ConnectToSocialNetwork, "", socialConnectData);
  }
  Attempt SendGetAvatarRequest(const std::string& avatarPlayerId) {
    return SendOnce(RequestType::GetAvatar, avatarPlayerId);
  }
  Attempt UploadConfigData(const std::string& tableName, const std::string& data) {
    return SendOnce(RequestType::UploadConfig, data, {}, tableName);
  }
  Attempt SendGetRelationshipsScoresRequest(const std::string& levelConfigId) {
    return SendOnce(RequestType::GetRelationshipsScores, levelConfigId);
  }
  Attempt SendGetPushTokenRequest(const std::string& token) {
    return SendOnce(RequestType::PushNotificationData, token);
  }
  Attempt SendGetServerTimeRequest() { return SendOnce(RequestType::GetServerTime); }
  Attempt SendRefreshRelationshipsRequest() { return SendOnce(RequestType::RefreshRelationships); }
  Attempt SendRegisterEventRequest(const std::string& eventId) {
    return SendOnce(RequestType::EventSystemRegistration, eventId);
  }
  Attempt SendTopLeaderboardRequest(const std::string& eventId) {
    return SendOnce(RequestType::GetTopLeaderboardRequest, eventId);
  }
  Attempt SendRankAndNeighboursRequest(const std::string& eventId) {
    return SendOnce(RequestType::GetRankAndNeighboursRequest, eventId);
  }
  Attempt SendGetCountryRequest() { return SendOnce(RequestType::GetCountry); }

  static std::string FirstCharToUpper(std::string input);  // an empty text is an error

  void Wire(Engine::Injector& from) override;
  void SetUp() override;

 protected:
  // What is sent: with a body it is a POST. The log gets the body's own text, unless another one is given.
  struct Letter {
    const char* name;  // in the log
    std::optional<std::string> body = std::nullopt;
    std::optional<std::string> shownBody = std::nullopt;
  };
  static constexpr const char* EmptyBody = " ";
  static constexpr int MaxRequestRetries = 3;
  static constexpr float RequestFailWaitTime = 0.5f;  // seconds

  Attempt Send(const RequestAddress& address, const Letter& letter);
  Engine::Routine Retry(std::function<Attempt()> send, std::string requestName, Callback callback);
  std::string Noted(const std::string& key) const;

  Engine::Ref<IGameDB> gameDB;
  Engine::Ref<SocialStateModel> socialStateModel;  // only injected handlers know these two
  Engine::Ref<EventStateModel> eventStateModel;

 private:
  using HeaderMap = Engine::OrderedMap<std::string, std::string>;

  Attempt SendOnce(RequestType type, const std::string& data = "", const SocialConnectData& account = {},
                   const std::string& uploadTableName = "");
  std::string PlayerName() const;
  std::string Bucket(const std::string& eventId) const;
  std::string Score(const std::string& eventId) const;
  void SetHeaders(std::size_t bodyLength);
  void LogRequest(const RequestAddress& address, const Letter& letter) const;
  Engine::Routine EvaluateRequestStatus(Engine::Ref<Engine::WebRequest> request, Attempt attempt);

  Engine::Ref<ICoroutineFactory> coroutineFactory;
  std::string baseUrl;  // ends with a slash
  HeaderMap headers;    // sent with every request, in this order
};

inline std::span<const Engine::EnumName> NamesOf(ConnectionHandler::RequestType) {
  return Engine::ReadNames<ConnectionHandler::RequestType>();
}

}  // namespace Quillo
