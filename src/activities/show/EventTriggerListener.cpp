#include "activities/show/EventTriggerListener.h"

#include "framework/load/ZunaLoad.h"

namespace Game {

Engine::Ref<EventTriggerListener> EventTriggerListener::Get(const GameObject& go) {
  return Brisel::ZunaLoad::GetOrAddComponent<EventTriggerListener>(go);
}

bool EventTriggerListener::Takes(PointerKind kind) const {
  switch (kind) {
    case PointerKind::Click:
      return onClick || EventTrigger::Takes(kind);
    case PointerKind::Down:
      return onDown || EventTrigger::Takes(kind);
    case PointerKind::Enter:
      return onEnter || EventTrigger::Takes(kind);
    case PointerKind::Exit:
      return onExit || EventTrigger::Takes(kind);
    case PointerKind::Up:
      return onUp || EventTrigger::Takes(kind);
    case PointerKind::Select:
      return onSelect || EventTrigger::Takes(kind);
    case PointerKind::UpdateSelected:
      return onUpdateSelect || EventTrigger::Takes(kind);
    case PointerKind::BeginDrag:
      return onDragStart || EventTrigger::Takes(kind);
    case PointerKind::Drag:
      return onDrag || EventTrigger::Takes(kind);
    case PointerKind::EndDrag:
      return onDragEnd || EventTrigger::Takes(kind);
    case PointerKind::Drop:
      return onDragDrop || EventTrigger::Takes(kind);
    default:
      return EventTrigger::Takes(kind);
  }
}

}  // namespace Game
