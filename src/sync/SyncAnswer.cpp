#include "sync/SyncAnswer.h"

#include <nlohmann/json.hpp>
#include <stdexcept>

#include "engine/device/Console.h"
#include "engine/values/DateTime.h"
#include "engine/values/Encoding.h"
#include "sync/ConnectionHandler.h"
#include "sync/SyncUpdates.h"

namespace Quillo {
namespace {

using Json = nlohmann::ordered_json;

constexpr int DeepestPlace = 100;  // whoever copies or writes a much deeper text runs out of stack

// Discarded when it is no JSON, or deeper than any record.
Json Received(const std::string& text) {
  bool isTooDeep = false;
  const auto look = [&](int depth, Json::parse_event_t, Json&) { return !(isTooDeep |= depth > DeepestPlace); };
  Json json = Json::parse(text, look, false);
  return isTooDeep ? Json(Json::value_t::discarded) : json;
}

std::string TextOf(const Json& value) { return value.is_string() ? value.get<std::string>() : value.dump(); }

// A record may travel in one member "data", as Base64 of its text. None for what is no record or has nothing in it: it
// must not take the place of what the player has.
std::optional<std::string> PostReceive(const Json& row) {
  Json record = row;
  if (row.is_object() && row.size() < 4 && row.contains("data") && row["data"].is_string())
    record = Received(Engine::FromBase64(row["data"].get<std::string>()).value_or(""));
  return record.is_object() && !record.empty() ? std::optional(record.dump()) : std::nullopt;
}

std::optional<std::string> Text(const Json& answer, const char* key) {
  const auto value = answer.find(key);
  return value == answer.end() || value->is_null() ? std::nullopt : std::optional(TextOf(*value));
}

std::optional<std::string> Time(const Json& answer, const char* key) {
  std::optional<std::string> time = Text(answer, key);
  if (time && !Engine::DateTime::TryParse(*time)) throw std::runtime_error(std::string(key) + " is no time");
  return time;
}

// A table without rows ends the list.
std::vector<SyncTable> Tables(const Json& answer, const char* key) {
  std::vector<SyncTable> tables;
  if (!answer.contains(key) || answer[key].is_null()) return tables;
  for (const auto& [name, rows] : answer[key].items()) {
    if (rows.is_null()) break;
    SyncTable& table = tables.emplace_back(SyncTable{name, {}});
    for (const Json& row : rows)
      if (const auto record = PostReceive(row)) table.rows.push_back({TextOf(row.at("id")), *record});
  }
  return tables;
}

Json Parsed(const std::string& id, const std::string& json) {
  Json record = Json::parse(json, nullptr, false);
  if (!record.is_object()) Engine::LogError("ModelSync: " + id + " is no JSON and stays here");
  return record;
}

// Records keep bags of values as a text within the text.
Json Opened(const Json& value) { return value.is_string() ? Received(value.get<std::string>()) : value; }

Json Merged(const Json& before, const Json& mine, const Json& theirs) {
  if (mine == before || mine == theirs) return theirs;
  if (theirs == before) return mine;
  const Json old = Opened(before), here = Opened(mine), there = Opened(theirs);
  if (!old.is_object() || !here.is_object() || !there.is_object()) return theirs;
  Json merged = Json::object();
  for (const Json* record : {&there, &here})
    for (const auto& [key, value] : record->items()) {
      const Json both = Merged(old.value(key, Json()), here.value(key, Json()), there.value(key, Json()));
      if (!both.is_null()) merged[key] = both;
    }
  return theirs.is_string() ? Json(merged.dump()) : merged;
}

}  // namespace

std::optional<SyncAnswer> SyncAnswer::Read(const std::string& text) {
  try {
    const Json json = Received(text);
    if (!json.is_object()) throw std::runtime_error("it is no object");
    SyncAnswer answer;
    answer.playerId = Text(json, "playerId");
    answer.token = Text(json, "token");
    answer.lastStateUpdate = Time(json, "lastStateUpdate");
    answer.lastConfigUpdate = Time(json, "lastConfigUpdate");
    answer.lastSharedStateUpdate = Time(json, "lastSharedStateUpdate");
    answer.createdDate = Time(json, "createdDate");
    answer.serverTime = Time(json, "serverTime");
    if (const auto value = json.find("maxProgress"); value != json.end() && value->is_number_integer())
      answer.maxProgress = value->get<int>();
    if (const auto value = json.find("runFullSync"); value != json.end()) answer.runFullSync = *value == true;
    if (json.contains("socialState")) answer.socialState = PostReceive(json["socialState"]);
    answer.gameData = Tables(json, "gameData");
    answer.sharedData = Tables(json, "sharedData");
    answer.listStateData = Tables(json, "listStateData");
    if (json.contains("playerData") && !json["playerData"].is_null())
      for (const auto& [id, record] : json["playerData"].items())
        if (const auto sound = PostReceive(record)) answer.playerData.push_back({id, *sound});
    return answer;
  } catch (const std::exception& error) {
    Engine::LogWarning(std::string("ModelSync cannot read what came from the server: ") + error.what());
    return std::nullopt;
  }
}

std::optional<std::vector<SyncRow>> ReadRows(const std::string& text) {
  const Json json = Received(text);
  if (!json.is_array()) return std::nullopt;
  std::vector<SyncRow> rows;
  for (const Json& row : json)
    if (row.is_object() && row.contains("id")) rows.push_back({TextOf(row["id"]), row.dump()});
  return rows;
}

std::string MergedRecord(const std::string& before, const std::string& mine, const std::string& theirs) {
  const Json record = Received(theirs), merged = Merged(Received(before), Received(mine), record);
  return merged == record ? theirs : merged.dump();
}

std::string UploadText(const SyncUpdates& updates) {
  Json body = {{"playerData", Json::object()}};
  for (const auto& [id, json] : updates.playerData)
    if (Json record = Parsed(id, json); record.is_object()) body["playerData"][id] = std::move(record);
  for (const auto& [table, rows] : updates.listStateData)
    for (const std::string& json : rows)
      if (Json row = Parsed(table, json); row.is_object()) body["listStateData"][table].push_back(std::move(row));
  return body.dump(-1, ' ', false, Json::error_handler_t::replace);
}

std::string ConfigUploadText(const std::string& json, const std::string& id, bool isBlob) {
  Json row = Json::parse(json);
  if (isBlob) row = {{"data", Engine::ToBase64(row.dump())}};
  row["id"] = id;
  return Json::array({row}).dump();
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
