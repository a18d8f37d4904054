#pragma once

#include "data/models/SharedStateModel.h"

namespace Quillo {

struct EventConcludedSignal;

// Where the player stands in one timed event.
struct EventStateData : ISharedData {
  std::string id;
  std::int32_t score = 0;
  std::int32_t progressionIndex = 0;
  std::string playerName;
  std::int32_t bucket = 0;  // the group of players that compete with one another
  bool isConcluded = false;

  std::string GetTableName() const override { return "event_state"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields) {
    fields("id", id)("score", score)("progressionIndex", progressionIndex);
    fields("playerName", playerName)("bucket", bucket)("isConcluded", isConcluded);
  }
  static void Merging(MergeRules& members) { members.Most("score").Most("progressionIndex"); }
};

class EventStateModel : public SharedStateModel<EventStateData> {
 public:
  void Wire(Engine::Injector& from) override;

  void RefreshUnConcludedEvents();
  Rows GetUnConcludedEvents() const { return unConcludedEvents; }

  bool IsConcluded(const std::string& eventId) const;  // also when nothing is known of it
  Engine::Ref<EventStateData> GetEvent(const std::string& eventId) const { return Find(eventId); }  // the row itself
  std::int32_t GetEventScore(const std::string& eventId) const;
  std::int32_t GetPlayerBucket(const std::string& eventId) const;
  void SetConcluded(const std::string& eventId);
  void SaveEvent(const EventStateData& event);

 protected:
  void OnLoaded() override { RefreshUnConcludedEvents(); }

 private:
  Engine::Ref<EventConcludedSignal> eventConcludedSignal;
  Rows unConcludedEvents;
};

}  // namespace Quillo
