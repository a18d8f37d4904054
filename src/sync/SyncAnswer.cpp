#include "sync/SyncAnswer.h"

#include <algorithm>
#include <stdexcept>

#include "data/db/SyncUpdates.h"
#include "engine/device/Console.h"
#include "engine/values/DateTime.h"
#include "engine/values/Encoding.h"
#include "engine/values/JsonNode.h"
#include "sync/ConnectionHandler.h"

namespace Quillo {
namespace {

using Json = Engine::JsonNode;

constexpr const char* NothingInIt = "{}";

// A record may travel in one member "data", as Base64 of its text. None for what is no record: it must not take the
// place of what the player has.
std::optional<std::string> PostReceive(const Json& row) {
  const std::string* data = row.Members().size() < 4 ? row["data"].If<std::string>() : nullptr;
  const Json record = data ? Json::TryParse(Engine::FromBase64(*data).value_or("")) : row;
  return record.IsMap() ? std::optional(record.ToJson()) : std::nullopt;
}

std::optional<std::string> Text(const Json& answer, const char* key) {
  const Json& value = answer[key];
  return value.IsNone() ? std::nullopt : std::optional(value.ToText());
}

std::optional<std::string> Time(const Json& answer, const char* key) {
  std::optional<std::string> time = Text(answer, key);
  if (time && !Engine::DateTime::TryParse(*time)) throw std::runtime_error(std::string(key) + " is no time");
  return time;
}

// A table without rows ends the list.
std::vector<SyncTable> Tables(const Json& answer, const char* key) {
  std::vector<SyncTable> tables;
  for (const auto& [name, rows] : answer[key].Members()) {
    if (rows.IsNone()) break;
    SyncTable& table = tables.emplace_back(SyncTable{name, {}});
    for (const Json& row : rows.Items())
      if (const auto record = PostReceive(row); record && record != NothingInIt && row.Has("id"))
        table.rows.push_back({row["id"].ToText(), *record});
  }
  return tables;
}

Json Stored(const std::string& id, const std::string& json) {
  Json record = Json::TryParse(json);
  if (!record.IsMap()) Engine::LogError("ModelSync: " + id + " is no JSON and stays here");
  return record;
}

// The answer of anybody else on the way has none of these. The server may also have nothing to tell.
constexpr const char* Known[] = {
    "playerId",      "token",      "lastStateUpdate", "lastConfigUpdate", "lastSharedStateUpdate",
    "createdDate",   "serverTime", "maxProgress",     "gameData",         "sharedData",
    "listStateData", "playerData", "runFullSync",     "socialState"};

}  // namespace

std::optional<SyncAnswer> SyncAnswer::Read(const std::string& text) {
  try {
    const Json json = Json::Parse(text);
    if (json != Json::Map() && std::ranges::none_of(Known, [&](const char* member) { return json.Has(member); }))
      throw std::runtime_error("it says nothing of what the server says");
    SyncAnswer answer;
    answer.playerId = Text(json, "playerId");
    answer.token = Text(json, "token");
    answer.lastStateUpdate = Time(json, "lastStateUpdate");
    answer.lastConfigUpdate = Time(json, "lastConfigUpdate");
    answer.lastSharedStateUpdate = Time(json, "lastSharedStateUpdate");
    answer.createdDate = Text(json, "createdDate");  // only tells players apart, so it may be no time
    if (answer.createdDate && !Engine::DateTime::TryParse(*answer.createdDate)) answer.createdDate.reset();
    answer.serverTime = Time(json, "serverTime");
    if (const auto* progress = json["maxProgress"].If<std::int64_t>(); progress && std::in_range<int>(*progress))
      answer.maxProgress = static_cast<int>(*progress);
    answer.runFullSync = json["runFullSync"].AsTruth();
    answer.socialState = PostReceive(json["socialState"]);
    answer.gameData = Tables(json, "gameData");
    answer.sharedData = Tables(json, "sharedData");
    answer.listStateData = Tables(json, "listStateData");
    for (const auto& [id, record] : json["playerData"].Members())
      if (const auto sound = PostReceive(record)) answer.playerData.push_back({id, *sound});
    return answer;
  } catch (const std::exception& error) {
    Engine::LogWarning(std::string("ModelSync cannot read what came from the server: ") + error.what());
    return std::nullopt;
  }
}

std::optional<std::vector<SyncRow>> ReadRows(const std::string& text) {
  const Json json = Json::TryParse(text);
  if (!json.IsList()) return std::nullopt;
  std::vector<SyncRow> rows;
  for (const Json& row : json.Items())
    if (row.Has("id")) rows.push_back({row["id"].ToText(), row.ToJson()});
  return rows;
}

std::string UploadText(const SyncUpdates& updates) {
  Json records = Json::Map(), tables;
  for (const auto& [id, json] : updates.playerData)
    if (Json record = Stored(id, json); record.IsMap()) records[id] = std::move(record);
  for (const auto& [table, rows] : updates.listStateData)
    for (const std::string& json : rows)
      if (Json row = Stored(table, json); row.IsMap()) tables[table].Add(std::move(row));
  Json body;
  body["playerData"] = std::move(records);
  if (tables.IsMap()) body["listStateData"] = std::move(tables);
  return body.ToJson();
}

std::string ConfigUploadText(const std::string& json, const std::string& id, bool isBlob) {
  Json row = Json::Parse(json);
  if (isBlob) row = Json::Map{{"data", Engine::ToBase64(row.ToJson())}};
  row["id"] = id;
  return Json(Json::List{row}).ToJson();
}

std::string AdjustTableToServerTableName(const std::string& tableName) {
  if (tableName.empty()) throw std::invalid_argument("Error - empty or null input as table name");
  std::string name = tableName;
  for (const char* ending : {"_Config", "_config"})
    for (std::size_t at; (at = name.find(ending)) != name.npos;) name.erase(at, 7);
  const auto isSmall = [](char letter) { return letter >= 'a' && letter <= 'z'; };
  std::string adjusted;
  for (std::size_t i = 0; i < name.size(); ++i)
    if (name[i] == '_' && i + 1 < name.size() && isSmall(name[i + 1]))
      adjusted += ConnectionHandler::FirstCharToUpper({name[++i]});
    else
      adjusted += name[i];
  return adjusted.empty() ? adjusted : ConnectionHandler::FirstCharToUpper(adjusted);
}

}  // namespace Quillo
