#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/world/Ref.h"

namespace Engine {
class ILogger;
}

namespace Quillo {

class IGameDB;
class SentRecords;
struct SyncAnswer;
struct SyncRow;
struct SyncTable;
struct SyncUpdates;

// The store's side of the model sync: what goes to the server, and what its answers bring. What was changed here and
// has not arrived there goes on counting; where another device has changed the same record, the two merge.
class SyncedStore : public Engine::Shared {
 public:
  // Whose models have to load again.
  struct News {
    std::vector<std::string> configs, shared, states;
  };

  SyncedStore(const Engine::Ref<IGameDB>& store, const Engine::Ref<SentRecords>& sent,
              const Engine::Ref<Engine::ILogger>& logger);

  // An upload, one at a time: its text, none when there is no room to note down what is in it. One of the two ends it.
  std::optional<std::string> BeginUpload();
  News Arrived(const SyncAnswer& answer);
  void GiveUpUpload() { isUploading_ = false; }  // the next one takes up what this one had with it
  bool IsUploading() const { return isUploading_; }

  // When the game ends: its folder may be copied before the next upload. So what the copies have in common has a
  // number, as if it had been sent, and counts once. After a download: an older copy of the folder does not know all
  // numbers.
  void NumberUnsent();

  // A download. None when there is no room for it: then nothing of it counts.
  std::optional<News> Take(const SyncAnswer& answer);
  bool TakeSettings(const SyncAnswer& answer);  // alone, and nobody loads again
  bool TakeRecord(const SyncRow& record);       // whether its model has to load again

  int MaxProgress() const;
  void SetMaxProgress(int progress);

 private:
  // What a record is from now on.
  struct Merge {
    std::string json;
    bool isTheirs, isMine;  // as the server has it, as it is here
  };
  Merge Merged(const std::string& table, const SyncRow& row, const std::string* mine);  // none: nothing changed here

  void SaveConfigs(const std::vector<SyncTable>& tables, News& news);
  void SaveSharedStates(const std::vector<SyncTable>& tables, const SyncUpdates& unsent, News& news);
  void SaveStates(const std::vector<SyncRow>& records, const SyncUpdates& unsent, News& news);
  void UpdateSyncInfo(const SyncAnswer& answer);

  Engine::Ref<IGameDB> store_;
  Engine::Ref<SentRecords> sent_;
  Engine::Ref<Engine::ILogger> logger_;
  bool isUploading_ = false;
  bool sendsChanges_ = false;
};

}  // namespace Quillo
