#include "sync/SentRecords.h"

#include <algorithm>

#include "data/db/IGameDB.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/values/DateTime.h"
#include "engine/values/Encoding.h"
#include "sync/SyncInfo.h"
#include "sync/SyncUpdates.h"

namespace Quillo {
namespace {

using Json = Engine::JsonNode;

constexpr const char* Uploads = "uploads";
constexpr const char* Record = "record";
constexpr std::size_t MostKnown = 6;     // of one record, while no answer comes
constexpr std::size_t MostDevices = 20;  // a change of player counts as a new one

std::string Name(const std::string& table, const std::string& id) { return table + "/" + id; }

}  // namespace

// Read anew each time: what a failed change has left behind here was never true.
bool SentRecords::Keep(Engine::FunctionRef<> work) {
  return store_->AtOnce([&] {
    Load();
    work();
    Save();
  });
}

void SentRecords::Load() {
  known_.clear();
  const Json saved = Json::TryParse(store_->LoadSyncInfo(SyncInfo::SentRecords));
  const Json::List& uploads = saved[Uploads].Items();
  // Two copies of a player's folder would count their uploads by one name.
  const bool isCopy = uploads.size() > 2 && uploads[2].AsText() != Engine::TheDevice().markOfData();
  device_ = uploads.size() > 1 && !isCopy ? uploads[0].AsText() : "";
  uploads_ = uploads.size() > 1 ? uploads[1].AsWhole() : 0;
  for (const auto& [name, records] : saved.Members())
    for (const Json& each : records.Items())
      if (Json record = Json::TryParse(each[Record].AsText()); record.IsMap())
        known_[name].push_back(std::move(record));
}

void SentRecords::Save() const {
  Json saved = Json::Map();
  saved[Uploads] = Json::List{device_, uploads_, Engine::TheDevice().markOfData()};
  for (const auto& [name, records] : known_)
    for (const Json& record : records) saved[name].Add(Json::Map{{Record, record.ToJson()}});
  // Most uploads are empty, and the disk is not asked for nothing.
  if (const std::string text = saved.ToJson(); text != store_->LoadSyncInfo(SyncInfo::SentRecords))
    store_->SaveSyncInfo(SyncInfo::SentRecords, text);
}

SyncUpdates SentRecords::Unsent() {
  store_->SetSyncStatus(SyncStatus::InProgress, SyncStatus::Outdated);
  SyncUpdates unsent = store_->GetOutdatedData();
  store_->SetSyncStatus(SyncStatus::InProgress, SyncStatus::Outdated);
  return unsent;
}

void SentRecords::Number(SyncUpdates& updates) {
  if (device_.empty())
    device_ =
        Engine::Checksum(store_->LoadSyncInfo(SyncInfo::Token) + Engine::DateTime::UtcNow().ToText()).substr(0, 8);
  ++uploads_;
  for (auto& [id, text] : updates.playerData)
    if (Json record = Json::TryParse(text); record.IsMap()) text = Numbered(PlayerTable, id, std::move(record));
  for (auto& [table, rows] : updates.listStateData)
    for (std::string& text : rows)
      if (Json row = Json::TryParse(text); row.IsMap())
        text = Numbered(table, std::as_const(row)["id"].ToText(), std::move(row));
}

std::string SentRecords::Numbered(const std::string& table, const std::string& id, Json record) {
  Records& known = known_[Name(table, id)];
  if (known.empty()) known.push_back(Json::Map());  // the server has none yet
  Json numbers = std::as_const(known.front())[Numbers];
  numbers.Remove(device_);
  numbers[device_] = uploads_;
  if (numbers.Members().size() > MostDevices) numbers.Remove(std::string(numbers.Members().front().first));
  record[Numbers] = std::move(numbers);
  known.push_back(record);
  if (known.size() > MostKnown) known.erase(known.begin() + 1);
  return record.ToJson();
}

void SentRecords::Arrived() {
  for (auto& [name, records] : known_)
    if (NumberOf(records.back()) == uploads_) records.erase(records.begin(), records.end() - 1);
}

std::optional<Json> SentRecords::Before(const std::string& table, const std::string& id, const Json& theirs) const {
  const std::int64_t number = NumberOf(theirs);
  const auto known = known_.find(Name(table, id));
  if (known == known_.end()) return number == 0 ? std::optional<Json>(Json::Map()) : std::nullopt;
  const Records& records = known->second;
  // Older versions did not number what they sent. Of that only what comes back as it was has surely arrived.
  const auto hasArrived = [&](const Json& record) {
    return number == 0 ? record == theirs : NumberOf(record) <= number;
  };
  const auto last = std::find_if(records.rbegin(), records.rend(), hasArrived);
  return last == records.rend() ? records.front() : *last;
}

// An upload that is still under way may arrive yet.
void SentRecords::Agreed(const std::string& table, const std::string& id, const Json& theirs) {
  const std::int64_t number = NumberOf(theirs);
  uploads_ = std::max(uploads_, number);
  Records& records = known_[Name(table, id)];
  std::erase_if(records, [&](const Json& record) { return NumberOf(record) <= number; });
  records.insert(records.begin(), theirs);
}

void SentRecords::Forget() {
  known_.clear();
  device_.clear();
  uploads_ = 0;
}

}  // namespace Quillo
