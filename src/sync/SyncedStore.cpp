#include "sync/SyncedStore.h"

#include <algorithm>

#include "data/db/IGameDB.h"
#include "data/db/SyncUpdates.h"
#include "engine/device/Logger.h"
#include "engine/values/Format.h"
#include "engine/values/JsonNode.h"
#include "engine/values/Numbers.h"
#include "kernel/logging/PrivateText.h"
#include "sync/SentRecords.h"
#include "sync/SyncAnswer.h"
#include "sync/SyncInfo.h"

namespace Quillo {
namespace {

using Engine::Format;
using Json = Engine::JsonNode;

constexpr const char* Tag = "ModelSync";
constexpr std::size_t MostLogged = 200;

const std::string* Find(const std::vector<std::string>& rows, const std::string& id) {
  const auto row = std::ranges::find_if(rows, [&](const std::string& json) {
    const Json parsed = Json::TryParse(json);
    return parsed["id"].ToText() == id;
  });
  return row == rows.end() ? nullptr : &*row;
}

}  // namespace

SyncedStore::SyncedStore(const Engine::Ref<IGameDB>& store, const Engine::Ref<SentRecords>& sent,
                         const Engine::Ref<Engine::ILogger>& logger)
    : store_(store), sent_(sent), logger_(logger) {}

// ---- Uploads

std::optional<std::string> SyncedStore::BeginUpload() {
  SyncUpdates updates;
  const bool isNoted = sent_->Keep([&] {
    store_->SetSyncStatus(SyncStatus::InProgress, SyncStatus::Outdated);  // of one that was given up
    updates = store_->GetOutdatedData();
    sendsChanges_ = !updates.playerData.empty() || !updates.listStateData.empty();
    if (sendsChanges_) sent_->Number(updates);
  });
  if (!isNoted) return std::nullopt;
  isUploading_ = true;
  return UploadText(updates);
}

SyncedStore::News SyncedStore::Arrived(const SyncAnswer& answer) {
  isUploading_ = false;
  News news;
  // Most uploads are empty. Whoever plays must not wait for the disk because the server has told another time.
  const bool hasProgress = answer.maxProgress && *answer.maxProgress != MaxProgress();
  if (!sendsChanges_ && answer.listStateData.empty() && !hasProgress) return news;
  const bool kept = sent_->Keep([&] {
    if (sendsChanges_) sent_->Arrived();
    store_->SetSyncStatus(SyncStatus::InProgress, SyncStatus::Updated);
    if (!answer.listStateData.empty()) SaveSharedStates(answer.listStateData, sent_->Unsent(), news);
    UpdateSyncInfo(answer);
    if (hasProgress) SetMaxProgress(*answer.maxProgress);
  });
  if (kept) return news;
  GiveUpUpload();
  return {};
}

void SyncedStore::NumberUnsent() {
  if (BeginUpload()) GiveUpUpload();
}

// ---- Downloads

std::optional<SyncedStore::News> SyncedStore::Take(const SyncAnswer& answer) {
  News news;
  const bool kept = sent_->Keep([&] {
    SaveConfigs(answer.gameData, news);
    if (sent_->HasGoneBack(answer)) store_->SetSyncStatus(SyncStatus::Updated, SyncStatus::Outdated);
    const SyncUpdates unsent = sent_->Unsent();
    SaveSharedStates(answer.sharedData, unsent, news);
    SaveSharedStates(answer.listStateData, unsent, news);
    SaveStates(answer.playerData, unsent, news);
    UpdateSyncInfo(answer);
    if (answer.lastConfigUpdate) store_->SaveSyncInfo(SyncInfo::LastConfigUpdate, *answer.lastConfigUpdate);
    if (!answer.maxProgress) return;
    logger_->Log(Tag, Format("ModelSync - got MaxProgress:{0}", *answer.maxProgress));
    if (*answer.maxProgress > MaxProgress())
      SetMaxProgress(*answer.maxProgress);
    else
      logger_->Log(Tag, "ModelSync - got a lower remote maxProgress, ignoring it");
  });
  return kept ? std::optional(news) : std::nullopt;
}

bool SyncedStore::TakeSettings(const SyncAnswer& answer) {
  News news;
  return store_->AtOnce([&] { SaveConfigs(answer.gameData, news); });
}

bool SyncedStore::TakeRecord(const SyncRow& record) {
  News news;
  return sent_->Keep([&] { SaveStates({record}, sent_->Unsent(), news); }) && !news.states.empty();
}

void SyncedStore::SaveConfigs(const std::vector<SyncTable>& tables, News& news) {
  for (const SyncTable& table : tables) {
    logger_->Log(Tag, "Got config updates for config: " + table.name);
    for (const SyncRow& row : table.rows) {
      logger_->Log(
          Tag, Format("Saving config: table={0} id={1} data={2}", table.name, row.id, row.json.substr(0, MostLogged)));
      store_->SaveConfig(table.name, row.id, row.json);
      news.configs.push_back(table.name);
    }
  }
}

void SyncedStore::SaveSharedStates(const std::vector<SyncTable>& tables, const SyncUpdates& unsent, News& news) {
  for (const SyncTable& table : tables) {
    logger_->Log(Tag, "Got sharedItem updates for sharedItem: " + table.name);
    const auto changed = unsent.listStateData.find(table.name);
    for (const SyncRow& row : table.rows) {
      const std::string* mine = changed == unsent.listStateData.end() ? nullptr : Find(changed->second, row.id);
      const Merge merge = Merged(table.name, row, mine);
      if (merge.isMine) continue;
      logger_->Log(Tag, Format("Saving sharedItem: table={0} id={1} data={2}", table.name, row.id,
                               PrivateText(merge.json.substr(0, MostLogged))));
      store_->SaveSharedState(table.name, row.id, merge.json);
      news.shared.push_back(table.name);
    }
  }
}

void SyncedStore::SaveStates(const std::vector<SyncRow>& records, const SyncUpdates& unsent, News& news) {
  for (const SyncRow& record : records) {
    if (record.json == "{}") continue;
    const auto changed = unsent.playerData.find(record.id);
    const Merge merge =
        Merged(SentRecords::PlayerTable, record, changed == unsent.playerData.end() ? nullptr : &changed->second);
    if (merge.isMine && !merge.isTheirs) continue;
    const bool isSaved =
        merge.isTheirs ? store_->SyncState(record.id, merge.json) : store_->UpdateState(record.id, merge.json);
    if (isSaved && !merge.isMine) news.states.push_back(record.id);
  }
}

SyncedStore::Merge SyncedStore::Merged(const std::string& table, const SyncRow& row, const std::string* mine) {
  Json theirs = Json::Parse(row.json);
  std::optional<Json> before = sent_->Before(table, row.id, theirs);
  sent_->Agreed(table, row.id, theirs);
  theirs.Remove(SentRecords::Numbers);
  if (before) before->Remove(SentRecords::Numbers);
  const std::string there = theirs.ToJson();
  Json here = mine ? Json::TryParse(*mine) : nullptr;
  if (!here.IsMap()) return {there, true, false};
  here.Remove(SentRecords::Numbers);
  const std::string merged =
      MergeRules::Of(table == SentRecords::PlayerTable ? row.id : table).Merged(before, here, theirs).ToJson();
  return {merged, merged == there, merged == here.ToJson()};
}

// ---- What is noted down

void SyncedStore::UpdateSyncInfo(const SyncAnswer& answer) {
  const auto keep = [this](const char* key, const std::optional<std::string>& value) {
    if (!value) return;
    logger_->Log(Tag, std::string("Got ") + key + ":" + *value);
    store_->SaveSyncInfo(key, *value);
  };
  keep(SyncInfo::LastStateUpdate, answer.lastStateUpdate);
  keep(SyncInfo::LastSharedStateUpdate, answer.lastSharedStateUpdate);
  keep(SyncInfo::CreatedDate, answer.createdDate);
}

int SyncedStore::MaxProgress() const {
  return Engine::ParseInt(store_->LoadSyncInfo(SyncInfo::MaxProgress)).value_or(0);
}
void SyncedStore::SetMaxProgress(int progress) {
  store_->SaveSyncInfo(SyncInfo::MaxProgress, std::to_string(progress));
}

}  // namespace Quillo
