#include "sync/SentRecords.h"

#include <algorithm>

#include "data/db/IGameDB.h"
#include "data/db/MergeRules.h"
#include "data/db/SyncUpdates.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/values/DateTime.h"
#include "engine/values/Encoding.h"
#include "sync/SyncAnswer.h"
#include "sync/SyncInfo.h"

namespace Quillo {
namespace {

using Json = Engine::JsonNode;

constexpr const char* Uploads = "uploads";
constexpr const char* Record = "record";
constexpr const char* Amounts = "amounts";
constexpr std::size_t MostKnown = 6;      // of one record, while no answer comes
constexpr std::size_t MostAmounts = 100;  // some weeks of play
constexpr std::size_t MostDevices = 20;   // a change of player counts as a new one

std::string Name(const std::string& table, const std::string& id) { return table + "/" + id; }

// Whether all that was ever sent for the second one is in the first one, too. Of many devices it has only the last.
bool Holds(const Json& record, const Json& other) {
  const Json& numbers = record[SentRecords::Numbers];
  return std::ranges::all_of(other[SentRecords::Numbers].Members(), [&](const Json::Member& each) {
    const Json& number = numbers[each.first];
    return number.IsNone() ? numbers.Members().size() >= MostDevices : number.AsWhole() >= each.second.AsWhole();
  });
}

// The numbers of what is in any of the records; what came last stands last.
Json InAny(const std::vector<Json>& records) {
  Json numbers = Json::Map();
  for (const Json& record : records)
    for (const auto& [device, number] : record[SentRecords::Numbers].Members()) {
      if (std::as_const(numbers)[device].AsWhole() >= number.AsWhole()) continue;
      numbers.Remove(device);
      numbers[device] = number;
    }
  return Json::Map{{SentRecords::Numbers, std::move(numbers)}};
}

// The numbers of what is in both.
Json InBoth(const Json& record, const Json& other) {
  Json numbers = Json::Map();
  for (const auto& [device, number] : record[SentRecords::Numbers].Members())
    if (const Json& same = other[SentRecords::Numbers][device]; !same.IsNone())
      numbers[device] = std::min(number.AsWhole(), same.AsWhole());
  return Json::Map{{SentRecords::Numbers, std::move(numbers)}};
}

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
  amounts_.clear();
  const Json saved = Json::TryParse(store_->LoadSyncInfo(SyncInfo::SentRecords));
  const Json::List& uploads = saved[Uploads].Items();
  // Two copies of a player's folder would count their uploads by one name.
  const bool isCopy = uploads.size() > 2 && uploads[2].AsText() != Engine::TheDevice().markOfData();
  device_ = uploads.size() > 1 && !isCopy ? uploads[0].AsText() : "";
  uploads_ = uploads.size() > 1 ? uploads[1].AsWhole() : 0;
  for (const auto& [name, records] : saved.Members())
    for (const Json& each : records.Items())
      for (const auto& [kind, list] : {std::pair(Record, &known_), {Amounts, &amounts_}})
        if (Json record = Json::TryParse(each[kind].AsText()); record.IsMap())
          (*list)[name].push_back(std::move(record));
}

void SentRecords::Save() const {
  Json saved = Json::Map();
  saved[Uploads] = Json::List{device_, uploads_, Engine::TheDevice().markOfData()};
  for (const auto& [kind, list] : {std::pair(Record, &known_), {Amounts, &amounts_}})
    for (const auto& [name, records] : *list)
      for (const Json& record : records) saved[name].Add(Json::Map{{kind, record.ToJson()}});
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
  Json numbers = InAny(known)[Numbers];
  numbers.Remove(device_);
  numbers[device_] = uploads_;
  if (numbers.Members().size() > MostDevices) numbers.Remove(std::string(numbers.Members().front().first));
  record[Numbers] = std::move(numbers);
  known.push_back(record);
  if (known.size() > MostKnown) {
    KeepAmounts(Name(table, id), known[1]);
    known.erase(known.begin() + 1);
  }
  return record.ToJson();
}

void SentRecords::Arrived() {
  for (auto& [name, records] : known_) {
    if (NumberOf(records.back()) != uploads_) continue;
    // Another device may have got one whose answer was lost.
    for (std::size_t i = 1; i + 1 < records.size(); ++i) KeepAmounts(name, records[i]);
    records.erase(records.begin(), records.end() - 1);
  }
}

std::optional<Json> SentRecords::Before(const std::string& table, const std::string& id, const Json& theirs) const {
  const auto known = known_.find(Name(table, id));
  if (known == known_.end()) return NumberOf(theirs) == 0 ? std::optional<Json>(Json::Map()) : std::nullopt;
  const Records& records = known->second;
  if (!theirs.Has(Numbers)) {  // an older version's: only what comes back as it was has surely arrived
    const auto same = std::ranges::find(records, theirs);
    return same == records.end() ? records.front() : *same;
  }
  const Json here = InAny(records);
  const Json both = InBoth(here, theirs);
  const auto isInBoth = [&](const Json& record) { return Holds(theirs, record) && Holds(record, both); };
  if (const auto same = std::ranges::find_if(records, isInBoth); same != records.end()) return *same;
  if (Holds(here, theirs)) return theirs;
  if (const auto met = amounts_.find(Name(table, id)); met != amounts_.end())
    if (const auto same = std::ranges::find_if(met->second, isInBoth); same != met->second.end()) return *same;
  return both[Numbers].Members().empty() ? std::optional<Json>(Json::Map()) : std::nullopt;
}

// An upload that is still under way may arrive yet.
void SentRecords::Agreed(const std::string& table, const std::string& id, const Json& theirs) {
  uploads_ = std::max(uploads_, NumberOf(theirs));
  Records& records = known_[Name(table, id)];
  for (const Json& record : records) KeepAmounts(Name(table, id), record);
  std::erase_if(records, [&](const Json& record) { return Holds(theirs, record); });
  records.insert(records.begin(), theirs);
  KeepAmounts(Name(table, id), theirs);
}

void SentRecords::KeepAmounts(const std::string& name, const Json& record) {
  const std::size_t slash = name.find('/');
  const std::string table = name.substr(0, slash);
  Json amounts = MergeRules::Of(table == PlayerTable ? name.substr(slash + 1) : table).Amounts(record);
  if (amounts.IsNone() || !record.Has(Numbers)) return;
  amounts[Numbers] = record[Numbers];
  Records& all = amounts_[name];
  std::erase(all, amounts);
  all.push_back(std::move(amounts));
  if (all.size() > MostAmounts) all.erase(all.begin());
}

bool SentRecords::HasGoneBack(const SyncAnswer& download) {
  for (const auto& [name, records] : known_) KeepAmounts(name, records.front());
  const auto isOlder = [&](const std::string& table, const std::vector<SyncRow>& rows) {
    return std::ranges::any_of(rows, [&](const SyncRow& row) {
      const auto known = known_.find(Name(table, row.id));
      const Json there = Json::TryParse(row.json);
      return known != known_.end() && there.Has(Numbers) && !Holds(there, known->second.front());
    });
  };
  const auto isOlderTable = [&](const SyncTable& table) { return isOlder(table.name, table.rows); };
  return isOlder(PlayerTable, download.playerData) || std::ranges::any_of(download.sharedData, isOlderTable) ||
         std::ranges::any_of(download.listStateData, isOlderTable);
}

void SentRecords::Forget() {
  known_.clear();
  amounts_.clear();
  device_.clear();
  uploads_ = 0;
}

}  // namespace Quillo
