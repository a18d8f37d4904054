#pragma once

// Remembers what this device has sent of each record. When the answer to an upload is lost, the next download brings
// that same record again, as if another device had changed it; it must not replace what was played since. Of the
// player's own records it also knows how the server may have them from here: so it can be told who has changed what.

#include <string>
#include <vector>

#include "engine/values/OrderedMap.h"
#include "engine/world/Ref.h"

namespace Quillo {

class IGameDB;
struct SyncUpdates;

class SentRecords : public Engine::Shared {
 public:
  using Records = Engine::OrderedMap<std::string, std::string>;  // the player's own, by their ids, as JSON

  // It lasts: the game may end before an answer comes.
  explicit SentRecords(const Engine::Ref<IGameDB>& store);

  void Sending(const SyncUpdates& updates);
  void Arrived();  // the server has the last of each, so what was sent before counts no more
  bool Has(const std::string& table, const std::string& id, const std::string& json) const;
  void Replaced(const std::string& table, const std::string& id);  // another device has changed it since
  void Agreed(const Records& records);                             // the server has them so
  std::vector<std::string> Known(const std::string& id) const;     // how the server may have had it from here
  void Forget();

 private:
  void Add(const std::string& table, const std::string& id, const std::string& json);
  void Save();

  Engine::Ref<IGameDB> store_;
  Engine::OrderedMap<std::string, std::vector<std::string>> sums_;
  Engine::OrderedMap<std::string, std::vector<std::string>> known_;  // by the records' ids, the last one sent last
};

}  // namespace Quillo
