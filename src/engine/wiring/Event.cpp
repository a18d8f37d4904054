#include "engine/wiring/Event.h"

#include <algorithm>

#include "engine/device/Console.h"

namespace Engine {
namespace {

Handlers::List Listening(const Handlers::List& list) {
  Handlers::List listening;
  std::ranges::copy_if(list, std::back_inserter(listening), [](auto& handler) { return handler->Listens(); });
  return listening;
}

}  // namespace

int& HandlerBase::Counted() {
  static int count = 0;
  return count;
}

HandlerKey Handlers::Add(Ref<Handlers>& handlers, const Shared& owner, HandlerKey key, Turn turn, HandlerBase* made) {
  static std::uintptr_t closures = 0;
  made->BelongToRefs();
  const Ref<HandlerBase> handler = made;
  handler->key = key.owner ? key : HandlerKey{nullptr, {++closures}};
  handler->owner = Watch(owner);
  handler->turn = turn;

  if (!handlers) handlers = Make<Handlers>(Make<List>());
  List list = Listening(*handlers->list);
  for (const Ref<HandlerBase>& old : list)
    if (old->key == key && old->turn == turn) return key;
  const auto place = std::ranges::upper_bound(list, turn, {}, [](auto& old) { return old->turn; });
  list.insert(place, handler);
  handlers->list = Make<List>(std::move(list));
  return handler->key;
}

void Handlers::Raise(Ref<Handlers> handlers, FunctionRef<HandlerBase&> call) {
  if (!handlers) return;
  const Ref<List> present = handlers->list;
  for (const Ref<HandlerBase>& each : *present) {
    HandlerBase& handler = *each;
    if (!handler.Listens()) continue;
    if (handler.turn == Turn::Once) handlers->Remove(handler);
    const Ref<Shared> kept = handler.owner.Keep();
    try {
      call(handler);
    } catch (...) {
      LogCaught(handler.owner.Get());
    }
  }
}

bool Handlers::AnyListens() const {
  return std::ranges::any_of(*list, [](auto& handler) { return handler->Listens(); });
}

void Handlers::Remove(const HandlerKey& key) {
  for (const Ref<HandlerBase>& handler : *list)
    if (handler->key == key) handler->removed = true;
  list = Make<List>(Listening(*list));
}

void Handlers::Remove(HandlerBase& handler) {
  handler.removed = true;
  list = Make<List>(Listening(*list));
}

}  // namespace Engine
