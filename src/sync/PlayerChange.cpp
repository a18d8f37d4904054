#include "sync/PlayerChange.h"

#include "data/db/IGameDB.h"
#include "engine/device/Console.h"
#include "engine/values/DateTime.h"
#include "kernel/util/QOPreferences.h"
#include "sync/SentRecords.h"
#include "sync/SyncInfo.h"
#include "sync/TeamSyncService.h"

namespace Quillo {
namespace {

constexpr const char* BeforeAllUpdates = "2015-01-01T12:00:00Z";

}  // namespace

PlayerChange::PlayerChange(const Engine::Ref<IGameDB>& store, const Engine::Ref<SentRecords>& sent)
    : store_(store), sent_(sent) {}

std::string PlayerChange::PlayerId() { return QOPreferences::GetValue(SyncInfo::PlayerId, NewPlayer); }

void PlayerChange::Show(const std::string& playerId) {
  QOPreferences::SetValue(SyncInfo::PlayerId, playerId);
  QOPreferences::Save();
}

void PlayerChange::Compare() {
  const std::string kept = store_->LoadSyncInfo(SyncInfo::PlayerId), shown = PlayerId();
  if (kept == shown) return;
  if (kept.empty()) {  // a first start, or an older version's store
    if (shown != NewPlayer) store_->SaveSyncInfo(SyncInfo::PlayerId, shown);
    return;
  }
  Engine::LogWarning("The preferences name player " + shown + ", and the store holds the records of " + kept);
  Show(kept);
}

bool PlayerChange::Is(const std::string& playerId) const {
  const std::string kept = store_->LoadSyncInfo(SyncInfo::PlayerId);
  return kept.empty() || kept == NewPlayer || kept == playerId;
}

bool PlayerChange::LetIn(const std::string& playerId, const std::string& token) {
  const bool isNoted = store_->AtOnce([&] {
    store_->SaveSyncInfo(SyncInfo::PlayerId, playerId);
    store_->SaveSyncInfo(SyncInfo::Token, token);
  });
  if (isNoted) Show(playerId);
  return isNoted;
}

bool PlayerChange::BeganAt(const std::string& createdDate) const {
  const auto kept = Engine::DateTime::TryParse(store_->LoadSyncInfo(SyncInfo::CreatedDate));
  return !kept || kept == Engine::DateTime::TryParse(createdDate);
}

bool PlayerChange::GoOnAs(const std::string& playerId) {
  const bool done = store_->AtOnce([&] {
    NoteNext(playerId);
    if (playerId == NewPlayer) store_->SaveSyncInfo(SyncInfo::LastStateUpdate, "");  // has had none
    store_->SetSyncStatus(SyncStatus::Updated, SyncStatus::Outdated);
  });
  if (done) Show(playerId);
  return done;
}

bool PlayerChange::HasUnsent() {
  SyncUpdates unsent;
  const bool isKnown = store_->AtOnce([&] { unsent = sent_->Unsent(); });
  return !isKnown || !unsent.playerData.empty() || !unsent.listStateData.empty();
}

// With what makes the next download a whole one.
void PlayerChange::NoteNext(const std::string& playerId) {
  store_->SaveSyncInfo(SyncInfo::PlayerId, playerId);
  store_->SaveSyncInfo(SyncInfo::Token, "");
  store_->SaveSyncInfo(SyncInfo::CreatedDate, "");
  store_->SaveSyncInfo(SyncInfo::LastStateUpdate, BeforeAllUpdates);
  store_->SaveSyncInfo(SyncInfo::LastSharedStateUpdate, BeforeAllUpdates);
}

std::optional<SyncUpdates> PlayerChange::ChangeTo(const std::string& playerId) {
  SyncUpdates forgotten;
  const bool done = sent_->Keep([&] {
    NoteNext(playerId);
    sent_->Forget();
    store_->SaveSyncInfo(SyncInfo::MaxProgress, "0");
    forgotten = store_->ForgetPlayer();
  });
  if (!done) return std::nullopt;
  QOPreferences::SetValue("SwitchPlayerInProgress", true);
  QOPreferences::DeleteKey(TeamSyncService::ScoreKey);
  Show(playerId);
  return forgotten;
}

}  // namespace Quillo
