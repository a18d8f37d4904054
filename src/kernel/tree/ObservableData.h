#pragma once

// Containers of the data tree whose owner can tell listeners what has changed. They tell nothing by themselves.

#include "engine/wiring/Event.h"
#include "kernel/tree/DataArray.h"
#include "kernel/tree/DataObject.h"

namespace Quillo {

enum class CollectionAction : std::int32_t { Add, Move, Remove, Replace, Reset };

template <class Container, class Item>
class Observable : public Container {
 public:
  using Items = std::vector<Item>;

  // The handler is a method that takes the container, the action, the new items and the old ones. It counts once.
  template <class Owner, class Method>
  void Subscribe(Owner* owner, Method handler) {
    const Engine::HandlerKey key = _handlers.Add(owner, handler);
    std::erase(_keys, key);
    _keys.push_back(key);
  }
  template <class Owner, class Method>
  void UnSubscribe(Owner* owner, Method handler) {
    _handlers.Remove(owner, handler);
  }
  void UnSubscribe(const Engine::Shared* target) {
    for (const Engine::HandlerKey& key : _keys)
      if (key.owner == target) _handlers.Remove(key);
    std::erase_if(_keys, [&](const Engine::HandlerKey& key) { return key.owner == target; });
  }

  // Called after the others, as often as it was added. It stays until its owner is gone.
  template <class Owner, class Method>
  void SubscribeAutoRelease(Owner* owner, Method handler) {
    _autoReleaseHandlers.Add(owner, [owner, handler](auto... values) { (owner->*handler)(values...); });
  }

  void InvokeHandlers(CollectionAction action, const Items& newItems, const Items& oldItems) {
    _handlers.Raise(this, action, newItems, oldItems);
    _autoReleaseHandlers.Raise(this, action, newItems, oldItems);
  }

 private:
  using Handlers = Engine::Event<DataRef, CollectionAction, Items, Items>;

  Handlers _handlers;
  Handlers _autoReleaseHandlers;
  std::vector<Engine::HandlerKey> _keys;
};

class ObservableDataArray : public Observable<DataArray, DataRef> {};
class ObservableDataObject : public Observable<DataObject, DataPair> {};

}  // namespace Quillo
