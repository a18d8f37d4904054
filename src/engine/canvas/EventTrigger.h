#pragma once

// Calls back for pointer events of its object, without a class of its own. It takes part only in those kinds of event
// that somebody has asked for.

#include <array>

#include "engine/canvas/PointerEvent.h"
#include "engine/wiring/Event.h"

namespace Engine {

enum class PointerKind {
  Enter,
  Exit,
  Down,
  Up,
  Click,
  Drag,
  Drop,
  BeginDrag,
  EndDrag,
  Select,
  Deselect,
  UpdateSelected,
  Count
};

class EventTrigger : public Component,
                     public PointerDownHandler,
                     public PointerUpHandler,
                     public PointerClickHandler,
                     public PointerEnterHandler,
                     public PointerExitHandler,
                     public BeginDragHandler,
                     public DragHandler,
                     public EndDragHandler,
                     public DropHandler,
                     public SelectHandler,
                     public DeselectHandler,
                     public UpdateSelectedHandler {
 public:
  // The event data is none for the kinds about selection.
  template <class Owner, class Callback>
  HandlerKey Add(PointerKind kind, Owner* owner, Callback callback) {
    entries_[static_cast<std::size_t>(kind)].used = true;
    return entries_[static_cast<std::size_t>(kind)].event.Add(owner, callback);
  }
  void Remove(PointerKind kind, const HandlerKey& key) { entries_[static_cast<std::size_t>(kind)].event.Remove(key); }

  // A derived class that overrides a handler below answers true for its kind.
  virtual bool Takes(PointerKind kind) const { return entries_[static_cast<std::size_t>(kind)].used; }

  void OnPointerDown(PointerData event) override { Raise(PointerKind::Down, event); }
  void OnPointerUp(PointerData event) override { Raise(PointerKind::Up, event); }
  void OnPointerClick(PointerData event) override { Raise(PointerKind::Click, event); }
  void OnPointerEnter(PointerData event) override { Raise(PointerKind::Enter, event); }
  void OnPointerExit(PointerData event) override { Raise(PointerKind::Exit, event); }
  void OnBeginDrag(PointerData event) override { Raise(PointerKind::BeginDrag, event); }
  void OnDrag(PointerData event) override { Raise(PointerKind::Drag, event); }
  void OnEndDrag(PointerData event) override { Raise(PointerKind::EndDrag, event); }
  void OnDrop(PointerData event) override { Raise(PointerKind::Drop, event); }
  void OnSelect() override { Raise(PointerKind::Select, nullptr); }
  void OnDeselect() override { Raise(PointerKind::Deselect, nullptr); }
  void OnUpdateSelected() override { Raise(PointerKind::UpdateSelected, nullptr); }

 private:
  struct Entry {
    Event<Ref<PointerEvent>> event;
    bool used = false;
  };
  void Raise(PointerKind kind, PointerData event) { entries_[static_cast<std::size_t>(kind)].event.Raise(event); }

  std::array<Entry, static_cast<std::size_t>(PointerKind::Count)> entries_;
};

}  // namespace Engine
