#include "sync/ConnectionHandler.h"

#include <algorithm>
#include <stdexcept>

#include "data/db/IGameDB.h"
#include "data/models/EventStateModel.h"
#include "data/models/SocialStateModel.h"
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
#include "kernel/tree/DataElement.h"
#include "sync/NetworkCheck.h"
#include "sync/PlayerChange.h"
#include "sync/RequestAddress.h"
#include "sync/SyncInfo.h"
#include "sync/VelaAnalyticsEventType.h"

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

// It counts more than the status that comes with it.
bool IsServersError(const std::string& body) { return Engine::JsonNode::TryParse(body)["error"].IsMap(); }

bool TellsOfError(const std::string& body) {
  if (body.find("{\"error\":{") != std::string::npos) return true;
  return body.find("\"error\"") != std::string::npos && !Engine::JsonNode::TryParse(body)["error"].IsNone();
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

std::string ConnectionHandler::Noted(const std::string& key) const { return gameDB ? gameDB->LoadSyncInfo(key) : ""; }

// ---- The requests

// Where each request goes, and with what body. Without one it is a GET.
ConnectionHandler::Attempt ConnectionHandler::SendOnce(RequestType type, const std::string& data,
                                                       const SocialConnectData& account,
                                                       const std::string& uploadTableName) {
  switch (type) {
    case RequestType::GetVersion:
      return Send(RequestAddress("version"), {"GetVersionRequest"});
    case RequestType::GetServerTime:
      return Send(RequestAddress("serverTime"), {"GetServerTime"});
    case RequestType::GetCountry:
      return Send(RequestAddress("country"), {"GetCountryRequest"});
    case RequestType::Login:
      return Send(RequestAddress("players/login").Plain("playerId", PlayerId()).Plain("platform", "Android"),
                  {"LoginRequest", EmptyBody, ""});
    case RequestType::GetData:
      return Send(RequestAddress("players", PlayerId())
                      .Plain("lastStateUpdate", Noted(SyncInfo::LastStateUpdate))
                      .Plain("lastConfigUpdate", Noted(SyncInfo::LastConfigUpdate))
                      .Plain("lastSharedUpdate", Noted(SyncInfo::LastSharedStateUpdate))
                      .Plain("maxProgress", Noted(SyncInfo::MaxProgress)),
                  {"GetDataRequest"});
    case RequestType::SyncData:
      return Send(RequestAddress("players", PlayerId())
                      .Plain("lastStateUpdate", Noted(SyncInfo::LastStateUpdate))
                      .Plain("lastSharedUpdate", Noted(SyncInfo::LastSharedStateUpdate))
                      .Plain("maxProgress", Noted(SyncInfo::MaxProgress)),
                  {"SaveRequest", data, PrivateText(data)});
    case RequestType::ConnectToSocialNetwork:
      return Send(RequestAddress("players", PlayerId(), "socialstate")
                      .Plain("type", Engine::NameOf(account.network))
                      .Private("id", account.userId)
                      .Secret("socialToken", account.userToken)
                      .PrivateForm("playerName", account.userName)
                      .PrivateForm("playerEmail", account.email)
                      .PrivateForm("playerImage", account.photoUrl),
                  {"ConnectToNetworkRequest",
                   account.firstTimeConnect ? std::optional<std::string>("FirstTimeConnect") : std::nullopt});
    case RequestType::RefreshRelationships:
      return Send(RequestAddress("players", PlayerId(), "refreshRelationships"),
                  {"RefreshRelationshipsRequest", EmptyBody, ""});
    case RequestType::GetRelationshipsScores:
      return Send(RequestAddress("players", PlayerId(), "realtionshipsScore", data), {"GetRelationshipsScoresRequest"});
    case RequestType::GetAvatar:
      return Send(RequestAddress("players", data, "avatar"), {"GetAvatarRequest"});
    case RequestType::PushNotificationData:
      return Send(RequestAddress("players", PlayerId(), "pushToken").Secret("registerToken", data),
                  {"GetTokenRequest"});
    case RequestType::UploadConfig:
      return Send(RequestAddress("admin/gamedata", uploadTableName),
                  {"UploadConfigDataRequest", data, data.substr(0, MostLogged)});
    case RequestType::EventSystemRegistration:
      return Send(RequestAddress("events", data, "players", PlayerId()).PrivateForm("playerName", PlayerName()),
                  {"RegisterEventRequest", EmptyBody, ""});
    case RequestType::GetTopLeaderboardRequest:
      return Send(RequestAddress("events", data, "bucket", Bucket(data), "leaderboard", "top"),
                  {"TopEventLeaderboardRequest"});
    case RequestType::GetRankAndNeighboursRequest:
      return Send(RequestAddress("events", data, "bucket", Bucket(data), "leaderboard", "neighbors")
                      .Plain("score", Score(data)),
                  {"RankAndNeighboursRequest"});
  }
  return nullptr;
}

std::string ConnectionHandler::PlayerName() const { return socialStateModel ? socialStateModel->GetPlayerName() : ""; }
std::string ConnectionHandler::Bucket(const std::string& eventId) const {
  return std::to_string(eventStateModel ? eventStateModel->GetPlayerBucket(eventId) : 0);
}
std::string ConnectionHandler::Score(const std::string& eventId) const {
  return std::to_string(eventStateModel ? eventStateModel->GetEventScore(eventId) : 0);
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
  const auto playsOn = [&] { return player == PlayerId() || player == PlayerChange::NewPlayer; };  // with an id now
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
  if (gameDB) headers["token"] = Noted(SyncInfo::Token);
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
  if (request->Error().empty() || IsServersError(request->Body())) {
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
