#include "data/models/EventStateModel.h"

#include "data/signals/GameSignals.h"
#include "engine/values/Format.h"

namespace Quillo {

std::string EventStateData::ToLogString() const {
  return Engine::Format(
      "[EventSharedData: Id={0}, Score={1}, ProgressionIndex={2}, PlayerName={3}, Bucket={4}, IsConcluded={5}]", id,
      score, progressionIndex, playerName, bucket, isConcluded);
}

void EventStateModel::Wire(Engine::Injector& from) {
  SharedStateModel::Wire(from);
  from.Into(eventConcludedSignal);
}

void EventStateModel::RefreshUnConcludedEvents() {
  unConcludedEvents = _sharedStateItems;
  std::erase_if(unConcludedEvents, [](const auto& event) { return event->isConcluded; });
}

bool EventStateModel::IsConcluded(const std::string& eventId) const {
  const Engine::Ref<EventStateData> event = Find(eventId);
  return !event || event->isConcluded;
}

std::int32_t EventStateModel::GetEventScore(const std::string& eventId) const {
  const Engine::Ref<EventStateData> event = Find(eventId);
  return event ? event->score : 0;
}

std::int32_t EventStateModel::GetPlayerBucket(const std::string& eventId) const {
  const Engine::Ref<EventStateData> event = Find(eventId);
  return event ? event->bucket : 0;
}

void EventStateModel::SaveEvent(const EventStateData& event) {
  if (!Save(event)) RefreshUnConcludedEvents();  // a save that works has loaded all rows anew
}

void EventStateModel::SetConcluded(const std::string& eventId) {
  const Engine::Ref<EventStateData> event = Find(eventId);
  if (!event) return Engine::LogError(Tag() + ": Cannot find an event with the specified id : " + eventId);
  if (event->isConcluded) return Engine::LogError(Tag() + ": Event is already concluded : " + eventId);
  event->isConcluded = true;
  SaveEvent(*event);
  eventConcludedSignal->Dispatch(eventId);
}

}  // namespace Quillo
