#include "sync/SentRecords.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "data/db/IGameDB.h"
#include "engine/values/Encoding.h"
#include "sync/SyncUpdates.h"

namespace Quillo {
namespace {

using Json = nlohmann::json;  // sorts members: a server may keep them in another order

constexpr const char* Key = "sentRecords";
constexpr const char* PlayerTable = "state";
constexpr const char* Record = "record";
constexpr std::size_t MostKnown = 6;  // of one record, while no answer comes

std::string Checksum(const Json& record) {
  return Engine::Checksum(record.dump(-1, ' ', false, Json::error_handler_t::replace));
}

std::string Name(const std::string& table, const std::string& id) { return table + "/" + id; }

}  // namespace

SentRecords::SentRecords(const Engine::Ref<IGameDB>& store) : store_(store) {
  const Json saved = Json::parse(store->LoadSyncInfo(Key), nullptr, false);
  if (!saved.is_object()) return;
  for (const auto& [name, known] : saved.items())
    for (const Json& each : known)
      if (each.is_string())
        sums_[name].push_back(each);
      else if (each.is_object() && each.contains(Record) && each[Record].is_string())
        known_[name.substr(name.find('/') + 1)].push_back(each[Record]);
}

void SentRecords::Sending(const SyncUpdates& updates) {
  if (updates.playerData.empty() && updates.listStateData.empty()) return;
  for (const auto& [id, json] : updates.playerData) {
    Add(PlayerTable, id, json);
    std::vector<std::string>& known = known_[id];
    known.push_back(json);
    if (known.size() > MostKnown) known.erase(known.begin() + 1);
  }
  for (const auto& [table, rows] : updates.listStateData)
    for (const std::string& json : rows) {
      const Json row = Json::parse(json, nullptr, false);
      if (!row.is_object() || !row.contains("id")) continue;
      Add(table, row["id"].is_string() ? row["id"].get<std::string>() : row["id"].dump(), json);
    }
  Save();
}

void SentRecords::Add(const std::string& table, const std::string& id, const std::string& json) {
  const Json record = Json::parse(json, nullptr, false);
  if (record.is_discarded()) return;
  std::vector<std::string>& sums = sums_[Name(table, id)];
  const std::string sum = Checksum(record);
  std::erase(sums, sum);
  sums.push_back(sum);
}

void SentRecords::Arrived() {
  for (auto& [name, sums] : sums_)
    if (sums.size() > 1) sums.erase(sums.begin(), sums.end() - 1);
  for (auto& [id, known] : known_)
    if (known.size() > 1) known.erase(known.begin(), known.end() - 1);
  Save();
}

bool SentRecords::Has(const std::string& table, const std::string& id, const std::string& json) const {
  const auto sums = sums_.find(Name(table, id));
  if (sums == sums_.end()) return false;
  const Json record = Json::parse(json, nullptr, false);
  return std::ranges::find(sums->second, Checksum(record)) != sums->second.end();
}

void SentRecords::Replaced(const std::string& table, const std::string& id) {
  if (sums_.erase(Name(table, id)) > 0) Save();
}

void SentRecords::Agreed(const Records& records) {
  for (const auto& [id, json] : records) known_[id] = {json};
  Save();
}

std::vector<std::string> SentRecords::Known(const std::string& id) const {
  const auto known = known_.find(id);
  return known == known_.end() ? std::vector<std::string>() : known->second;
}

void SentRecords::Forget() {
  sums_.clear();
  known_.clear();
  Save();
}

void SentRecords::Save() {
  Json saved = Json::object();
  for (const auto& [name, sums] : sums_) saved[name] = sums;
  for (const auto& [id, known] : known_)
    for (const std::string& json : known) saved[Name(PlayerTable, id)].push_back(Json::object({{Record, json}}));
  store_->SaveSyncInfo(Key, saved.dump(-1, ' ', false, Json::error_handler_t::replace));
}

}  // namespace Quillo
