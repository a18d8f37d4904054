#include "sync/ConnectionHandler.h"

#include <algorithm>
#include <stdexcept>

#include "data/db/IGameDB.h"
#include "data/models/EventStateModel.h"
#include "data/models/SocialStateModel.h"
#include "data/tree/DataElement.h"
#include "engine/device/Device.h"
#include "engine/device/Logger.h"
#include "engine/device/WebRequest.h"
#include "engine/values/Format.h"
#include "engine/values/JsonNode.h"
#include "engine/values/Numbers.h"
#include "engine/wiring/Injector.h"
#include "kernel/app/GameApplication.h"
#include "kernel/logging/PrivateText.h"
#include "kernel/tasks/ICoroutineFactory.h"
#include "services/analytics/VelaAnalyticsEventType.h"
#include "sync/PlayerChange.h"
#include "sync/RequestAddress.h"
#include "ui/sound/NetworkCheck.h"

namespace Quillo {
namespace {

constexpr const char* Tag = "ConnectionHandler";
constexpr const char* NoServer = "https://server.invalid/";
constexpr std::size_t MostLogged = 100;  // of a table of settings

std::string TextOr(const DataRef& configuration, const char* key, const char* otherwise) {
  return configuration->ContainsKey(key) ? configuration[key].To<std::string>() : otherwise;
}

std::string PlayerId() { return PlayerChange::PlayerId(); }
std::string Truth(bool value) { return value ? "True" : "False"; }
void Log(const std::string& text) { Engine::ConsoleLogger()->Log(Tag, text); }

bool MayPass(RequestResult result) {
  return result == RequestResult::NoInternet || result == RequestResult::CantReachServer ||
         result == RequestResult::InternalServerError;
}

// For servers that don't say by their own header how it went.
constexpr std::pair<const char*, RequestResult> StatusLines[] = {
    {"HTTP/1.1 100 Continue", RequestResult::Ok},
    {"HTTP/1.1 200 OK", RequestResult::Ok},
    {"HTTP/1.1 301 Moved Permanently", RequestResult::MovedPermanently},
    {"HTTP/1.1 400 Bad Request", RequestResult::BadRequest},
    {"HTTP/1.1 401 Unauthorized", RequestResult::UnAuthorized},
    {"HTTP/1.1 404 Not Found", RequestResult::NotFound},
    {"HTTP/1.1 500 Internal Server Error", RequestResult::InternalServerError},
};

bool TellsOfError(const std::string& body) {
  if (body.find("{\"error\":{") != std::string::npos) return true;
  return body.find("\"error\"") != std::string::npos && Engine::JsonNode::TryParse(body).Has("error");
}

RequestResult ResultOf(const Engine::WebRequest& answer) {
  if (TellsOfError(answer.Body())) return RequestResult::OkWithErrorInside;
  if (answer.ResponseHeaders().empty()) {
    Log("Response has no headers, no error field, no server error item in message (can't identify status) - handling "
        "as CantReachServer");
    return RequestResult::CantReachServer;
  }
  if (const std::string status = answer.ResponseHeader("QOSTATUS"); !status.empty()) {
    const auto result = static_cast<RequestResult>(Engine::ParseInt(status).value_or(500));
    return result == RequestResult::Continue ? RequestResult::Ok : result;
  }
  const std::string line = answer.ResponseHeader("STATUS");
  const auto known = std::ranges::find(StatusLines, line, &std::pair<const char*, RequestResult>::first);
  if (known != std::end(StatusLines)) return known->second;
  Log("Got response status: \"" + line + "\" (handling as internal server error)");
  return RequestResult::InternalServerError;
}

}  // namespace

void ConnectionHandler::Wire(Engine::Injector& from) { from.Into(gameDB, socialStateModel, eventStateModel); }

void ConnectionHandler::SetUp() {
  if (gameDB) Init(gameDB, GameApplication::Instance()->GetCoroutineFactory());
}

void ConnectionHandler::Init(const Engine::Ref<IGameDB>& store, const Engine::Ref<ICoroutineFactory>& routines) {
  gameDB = store;
  coroutineFactory = routines;
  const DataRef configuration = GameApplication::GetConfiguration("connection");
  baseUrl = TextOr(configuration, "server", NoServer);
  if (!baseUrl.ends_with('/')) baseUrl += '/';
  headers = {{"token", ""},
             {"clientVersion", TextOr(configuration, "clientVersion", "1.0")},
             {"clientConfigVersion", TextOr(configuration, "clientConfigVersion", "1.0")},
             {"Content-Length", "1"}};
}

std::string ConnectionHandler::FirstCharToUpper(std::string input) {
  if (input.empty()) throw std::invalid_argument("ARGH!");
  if (input[0] >= 'a' && input[0] <= 'z') input[0] = static_cast<char>(input[0] - 'a' + 'A');
  return input;
}

std::string ConnectionHandler::SyncInfo(const std::string& key) const {
  return gameDB ? gameDB->LoadSyncInfo(key) : "";
}

// ---- The requests

ConnectionHandler::Attempt ConnectionHandler::SendGetVersionRequest() {
  return Send(RequestAddress("version"), {"GetVersionRequest"});
}

ConnectionHandler::Attempt ConnectionHandler::SendLoginRequest() {
  return Send(RequestAddress("players/login").Plain("playerId", PlayerId()).Plain("platform", "Android"),
              {"LoginRequest", EmptyBody, ""});
}

ConnectionHandler::Attempt ConnectionHandler::SendGetDataRequest() {
  return Send(RequestAddress("players", PlayerId())
                  .Plain("lastStateUpdate", SyncInfo("lastStateUpdate"))
                  .Plain("lastConfigUpdate", SyncInfo("lastConfigUpdate"))
                  .Plain("lastSharedUpdate", SyncInfo("lastSharedStateUpdate"))
                  .Plain("maxProgress", SyncInfo("maxProgress")),
              {"GetDataRequest"});
}

ConnectionHandler::Attempt ConnectionHandler::SendSyncStateRequest(const std::string& data) {
  return Send(RequestAddress("players", PlayerId())
                  .Plain("lastStateUpdate", SyncInfo("lastStateUpdate"))
                  .Plain("lastSharedUpdate", SyncInfo("lastSharedStateUpdate"))
                  .Plain("maxProgress", SyncInfo("maxProgress")),
              {"SaveRequest", data, PrivateText(data)});
}

ConnectionHandler::Attempt ConnectionHandler::SendConnectToNetworkRequest(const SocialConnectData& data) {
  Letter letter{"ConnectToNetworkRequest"};
  if (data.firstTimeConnect) letter.body = "FirstTimeConnect";
  return Send(RequestAddress("players", PlayerId(), "socialstate")
                  .Plain("type", Engine::NameOf(data.network))
                  .Private("id", data.userId)
                  .Secret("socialToken", data.userToken)
                  .PrivateForm("playerName", data.userName)
                  .PrivateForm("playerEmail", data.email)
                  .PrivateForm("playerImage", data.photoUrl),
              letter);
}

ConnectionHandler::Attempt ConnectionHandler::SendGetAvatarRequest(const std::string& avatarPlayerId) {
  return Send(RequestAddress("players", avatarPlayerId, "avatar"), {"GetAvatarRequest"});
}

ConnectionHandler::Attempt ConnectionHandler::UploadConfigData(const std::string& tableName, const std::string& data) {
  return Send(RequestAddress("admin/gamedata", tableName),
              {"UploadConfigDataRequest", data, data.substr(0, MostLogged)});
}

ConnectionHandler::Attempt ConnectionHandler::SendGetRelationshipsScoresRequest(const std::string& levelConfigId) {
  return Send(RequestAddress("players", PlayerId(), "realtionshipsScore", levelConfigId),
              {"GetRelationshipsScoresRequest"});
}

ConnectionHandler::Attempt ConnectionHandler::SendGetPushTokenRequest(const std::string& token) {
  return Send(RequestAddress("players", PlayerId(), "pushToken").Secret("registerToken", token), {"GetTokenRequest"});
}

ConnectionHandler::Attempt ConnectionHandler::SendGetServerTimeRequest() {
  return Send(RequestAddress("serverTime"), {"GetServerTime"});
}

ConnectionHandler::Attempt ConnectionHandler::SendRefreshRelationshipsRequest() {
  return Send(RequestAddress("players", PlayerId(), "refreshRelationships"),
              {"RefreshRelationshipsRequest", EmptyBody, ""});
}

ConnectionHandler::Attempt ConnectionHandler::SendRegisterEventRequest(const std::string& eventId) {
  const std::string name = socialStateModel ? socialStateModel->GetPlayerName() : "";
  return Send(RequestAddress("events", eventId, "players", PlayerId()).PrivateForm("playerName", name),
              {"RegisterEventRequest", EmptyBody, ""});
}

ConnectionHandler::Attempt ConnectionHandler::SendTopLeaderboardRequest(const std::string& eventId) {
  const int bucket = eventStateModel ? eventStateModel->GetPlayerBucket(eventId) : 0;
  return Send(RequestAddress("events", eventId, "bucket", std::to_string(bucket), "leaderboard", "top"),
              {"TopEventLeaderboardRequest"});
}

ConnectionHandler::Attempt ConnectionHandler::SendRankAndNeighboursRequest(const std::string& eventId) {
  const int bucket = eventStateModel ? eventStateModel->GetPlayerBucket(eventId) : 0;
  const int score = eventStateModel ? eventStateModel->GetEventScore(eventId) : 0;
  return Send(RequestAddress("events", eventId, "bucket", std::to_string(bucket), "leaderboard", "neighbors")
                  .Plain("score", std::to_string(score)),
              {"RankAndNeighboursRequest"});
}

ConnectionHandler::Attempt ConnectionHandler::SendGetCountryRequest() {
  return Send(RequestAddress("country"), {"GetCountryRequest"});
}

ConnectionHandler::Attempt ConnectionHandler::SendOnce(RequestType type, const std::string& data,
                                                       const SocialConnectData& socialConnectData,
                                                       const std::string& uploadTableName) {
  switch (type) {
    case RequestType::Login:
      return SendLoginRequest();
    case RequestType::GetData:
      return SendGetDataRequest();
    case RequestType::SyncData:
      return SendSyncStateRequest(data);
    case RequestType::ConnectToSocialNetwork:
      return SendConnectToNetworkRequest(socialConnectData);
    case RequestType::GetVersion:
      return SendGetVersionRequest();
    case RequestType::GetAvatar:
      return SendGetAvatarRequest(data);
    case RequestType::UploadConfig:
      return UploadConfigData(uploadTableName, data);
    case RequestType::GetRelationshipsScores:
      return SendGetRelationshipsScoresRequest(data);
    case RequestType::PushNotificationData:
      return SendGetPushTokenRequest(data);
    case RequestType::GetServerTime:
      return SendGetServerTimeRequest();
    case RequestType::RefreshRelationships:
      return SendRefreshRelationshipsRequest();
    case RequestType::EventSystemRegistration:
      return SendRegisterEventRequest(data);
    case RequestType::GetTopLeaderboardRequest:
      return SendTopLeaderboardRequest(data);
    case RequestType::GetRankAndNeighboursRequest:
      return SendRankAndNeighboursRequest(data);
    case RequestType::GetCountry:
      return SendGetCountryRequest();
  }
  return nullptr;
}

// ---- Sending

Engine::Routine ConnectionHandler::SendRequest(RequestType type, Callback callback, std::string data,
                                               SocialConnectData socialConnectData, std::string uploadTableName) {
  if (type == RequestType::UploadConfig && uploadTableName.empty()) {
    callback(RequestResult::BadRequest, "A table of settings needs a name");
    co_return;
  }
  const auto send = [=, this] { return SendOnce(type, data, socialConnectData, uploadTableName); };
  co_await Retry(send, Engine::NameOf(type), std::move(callback));
}

Engine::Routine ConnectionHandler::Retry(std::function<Attempt()> send, std::string requestName, Callback callback) {
  const std::string player = PlayerId();
  const auto playsOn = [&] { return player == PlayerId() || player == PlayerChange::NewPlayer; };  // she has her id now
  for (int attempts = 1; playsOn(); ++attempts) {
    const Attempt attempt = send();
    co_await Engine::Ref<Engine::Operation>(attempt);
    if (!playsOn()) break;
    const bool last = attempts == MaxRequestRetries;
    if (MayPass(attempt->result) && last) Log("Failed to perform request 3 times. Canceling request.");
    if (!MayPass(attempt->result) || last) {
      callback(attempt->result, attempt->data);
      co_return;
    }
    co_await Engine::Seconds(RequestFailWaitTime);
    Log(Engine::Format("Request [{0}] failed with result [{1}] retrying #{2}", requestName, attempt->result, attempts));
  }
  Log(Engine::Format("Request [{0}] was another player's", requestName));
  callback(RequestResult::AnotherPlayer, "Another player has taken over");
}

ConnectionHandler::Attempt ConnectionHandler::Send(const RequestAddress& address, const Letter& letter) {
  SetHeaders(letter.body ? letter.body->size() : 0);
  LogRequest(address, letter);
  const Attempt attempt = Engine::Make<RequestAttempt>();
  const auto request = Engine::WebRequest::Send(
      {.address = baseUrl + address.Text(), .headers = {headers.begin(), headers.end()}, .body = letter.body});
  coroutineFactory->StartCoroutine(EvaluateRequestStatus(request, attempt));
  return attempt;
}

void ConnectionHandler::SetHeaders(std::size_t bodyLength) {
  if (gameDB) headers["token"] = SyncInfo("token");
  headers["Content-Length"] = std::to_string(bodyLength);
  headers["Content-Type"] = "application/json";
}

void ConnectionHandler::LogRequest(const RequestAddress& address, const Letter& letter) const {
  std::string text = std::string("SERVER REQUEST: ") + letter.name + (letter.body ? " (POST) " : " (GET) ") +
                     "info: \nUrl=" + baseUrl + address.Shown() + "\nHeaders: ";
  for (const auto& [name, value] : headers)
    text += "\"" + name + "\"=\"" + (name == "token" ? RequestAddress::Hidden : value) + "\" ";
  Log(text + "\nBody: " + letter.shownBody.value_or(letter.body.value_or("none")));
}

Engine::Routine ConnectionHandler::EvaluateRequestStatus(Engine::Ref<Engine::WebRequest> request, Attempt attempt) {
  co_await Engine::Ref<Engine::Operation>(request);
  if (request->Error().empty()) {
    attempt->data = request->Body();
    attempt->result = ResultOf(*request);
  } else {
    attempt->data = request->Error();
    attempt->result = RequestResult::InternalServerError;
    if (request->BytesReceived() == 0) {
      bool reached = Engine::TheDevice().hasNetwork();
      if (const std::string& address = NetworkCheck::NetworkCheckUrl(); !address.empty()) {
        const auto probe = Engine::WebRequest::Send({.address = address});
        co_await Engine::Ref<Engine::Operation>(probe);
        reached = probe->BytesReceived() > 0;
      }
      Log("Check internet connection result = " + Truth(reached));
      Log(reached ? "Request result - can't reach server" : "Request result - no internet");
      attempt->result = reached ? RequestResult::CantReachServer : RequestResult::NoInternet;
    }
  }
  attempt->done = true;
}

Engine::Routine ConnectionHandler::SendAnalyticsReport(VelaAnalyticsEventType eventType, std::string data,
                                                       std::string customEndPoint) {
  struct Kind {
    const char *path, *name;
  };
  constexpr Kind kinds[] = {{"analytics/levelReport", "AnalyticsLevelReport"},
                            {"analytics/reviveReport", "AnalyticsReviveReport"},
                            {"analytics/cinemaReport", "AnalyticsCinemaReport"}};
  if (eventType != VelaAnalyticsEventType::CustomReport) {
    const Kind& kind = kinds[static_cast<int>(eventType)];
    co_await Engine::Ref<Engine::Operation>(Send(RequestAddress(kind.path), {kind.name, data}));
    co_return;
  }
  if (customEndPoint.empty()) {
    Engine::ConsoleLogger()->LogError(Tag, "Custom end point missing for a custom analytics report");
    co_return;
  }
  const std::string name = Engine::Format("{0}(endPoint:{1})", "AnalyticsCustomReport", customEndPoint);
  co_await Engine::Ref<Engine::Operation>(Send(RequestAddress(customEndPoint), {name.c_str(), data}));
}

}  // namespace Quillo
