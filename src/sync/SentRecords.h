#pragma once

// Knows how the server has each record from here. When another device has changed one meanwhile, it can so be told who
// has changed what. An upload whose answer was lost may have arrived or not; so each is numbered, and a record carries
// the last number that it got from each device, in its member "sentBy":
//
//   {"coins": 70, "sentBy": {"5d1c09af": 12, "b7730e42": 3}}
//
// So two records tell what both have in them, even when the server was put back to an older copy of its players, or has
// lost them. Two devices may then have gone on from a record that nobody has any more: its amounts are kept here.

#include <optional>
#include <string>
#include <vector>

#include "engine/values/FunctionRef.h"
#include "engine/values/JsonNode.h"
#include "engine/values/OrderedMap.h"
#include "engine/world/Ref.h"

namespace Quillo {

class IGameDB;
struct SyncAnswer;
struct SyncUpdates;

class SentRecords : public Engine::Shared {
 public:
  explicit SentRecords(const Engine::Ref<IGameDB>& store) : store_(store) {}

  // It lasts: the game may end before an answer comes. So whoever asks or changes it does so here, together with what
  // belongs to it in the store: all of that is kept, or nothing.
  bool Keep(Engine::FunctionRef<> work);

  // What the server does not have yet. What an upload has with it that is still under way has not arrived, either.
  SyncUpdates Unsent();

  void Number(SyncUpdates& updates);  // they are on their way now
  void Arrived();                     // those did, so what was sent of them before counts no more

  // What the server's record and the one here have both begun with; a new record when they have nothing in common. None
  // when that is not known any more.
  std::optional<Engine::JsonNode> Before(const std::string& table, const std::string& id,
                                         const Engine::JsonNode& theirs) const;

  void Agreed(const std::string& table, const std::string& id, const Engine::JsonNode& theirs);  // it is so there
  void Forget();

  // At each download: whether it lacks something that had arrived there, since the server was put back to an older
  // copy. The amounts of what had arrived are kept, too: another device may go on from there.
  bool HasGoneBack(const SyncAnswer& download);

  static constexpr const char* Numbers = "sentBy";
  static constexpr const char* PlayerTable = "state";

 private:
  using Records = std::vector<Engine::JsonNode>;

  void Load();
  void Save() const;
  std::string Numbered(const std::string& table, const std::string& id, Engine::JsonNode record);
  std::int64_t NumberOf(const Engine::JsonNode& record) const { return record[Numbers][device_].AsWhole(); }
  void KeepAmounts(const std::string& name, const Engine::JsonNode& record);

  Engine::Ref<IGameDB> store_;
  std::string device_;  // a name among the player's devices
  std::int64_t uploads_ = 0;
  Engine::OrderedMap<std::string, Records> known_;    // by table and id; what was sent last stands last
  Engine::OrderedMap<std::string, Records> amounts_;  // of older ones that another device may have
};

}  // namespace Quillo
