#pragma once

// Events and signals call whoever listens: a method of an object, or a closure with an owner. A raise calls the
// handlers that were there when it began, in the order they were added, and skips those removed or gone since. A
// handler ends with its owner, whether or not that remembered to remove it.

#include <array>
#include <bit>
#include <cstdint>
#include <type_traits>
#include <vector>

#include "engine/values/FunctionRef.h"
#include "engine/world/Ref.h"

namespace Engine {

// Tells handlers apart: a method by its object, a closure by its number. Keep it to remove a closure.
struct HandlerKey {
  const Shared* owner = nullptr;
  std::array<std::uintptr_t, 2> callback = {};  // a pointer to a method fills two words

  bool operator==(const HandlerKey&) const = default;
};

enum class Turn { Always, Once, Command };  // a signal calls its handlers in this order

struct HandlerBase : Shared {
  HandlerKey key;
  Watch owner;
  Turn turn = Turn::Always;
  bool removed = false;

  HandlerBase() { ++Counted(); }
  ~HandlerBase() override { --Counted(); }
  bool Listens() const { return !removed && owner.Hears(); }

  // How many there are in all, to see whether a long run gathers them.
  static int Count() { return Counted(); }

 private:
  static int& Counted();
};

// What an event has whatever its values are. A raise under way keeps it, since a handler may end the event.
struct Handlers {
  using List = std::vector<Ref<HandlerBase>>;
  Ref<List> list;  // never changed but replaced, so that a raise under way goes on with its own

  static HandlerKey Add(Ref<Handlers>& handlers, const Shared& owner, HandlerKey key, Turn turn, HandlerBase* made);
  static void Raise(Ref<Handlers> handlers, FunctionRef<HandlerBase&> call);
  void Remove(const HandlerKey& key);
  void Remove(HandlerBase& handler);
  bool AnyListens() const;
};

template <class... Values>
class Event {
 public:
  Event() = default;
  Event(Event&&) = default;
  Event& operator=(Event&&) = default;  // whoever listened to the old one hears no more

  // The callback is a method of the owner, or a closure. A method that is there already counts once.
  template <class Owner, class Callback>
  HandlerKey Add(Owner* owner, Callback callback, Turn turn = Turn::Always) {
    return Handlers::Add(handlers_, *owner, KeyOf(owner, callback), turn, new Bound<Owner, Callback>(owner, callback));
  }

  template <class Owner, class Method>
  void Remove(Owner* owner, Method method) {
    Remove(KeyOf(owner, method));
  }
  void Remove(const HandlerKey& key) {
    if (handlers_) handlers_->Remove(key);
  }

  bool IsHeard() const { return handlers_ && handlers_->AnyListens(); }

  // Takes copies, since a handler may end whatever the values belong to.
  void Raise(Values... values) {
    Handlers::Raise(handlers_, [&](HandlerBase& handler) { static_cast<Handler&>(handler).Call(values...); });
  }

 private:
  struct Handler : HandlerBase {
    virtual void Call(const Values&... values) = 0;
  };

  template <class Owner, class Callback>
  struct Bound final : Handler {
    Owner* object;
    Callback callback;

    Bound(Owner* owner, Callback callback) : object(owner), callback(std::move(callback)) {}
    void Call(const Values&... values) override {
      if constexpr (std::is_member_function_pointer_v<Callback>)
        (object->*callback)(values...);
      else
        callback(values...);
    }
  };

  template <class Callback>
  static HandlerKey KeyOf(const Shared* owner, const Callback& callback) {
    if constexpr (std::is_member_function_pointer_v<Callback>)
      return {owner, std::bit_cast<std::array<std::uintptr_t, 2>>(callback)};
    else
      return {};
  }

  Ref<Handlers> handlers_;
};

// An event that is injected: whoever holds the signal can send it and hear it.
template <class... Values>
class Signal : public Shared, public Event<Values...> {
 public:
  template <class Owner, class Callback>
  HandlerKey AddOnce(Owner* owner, Callback callback) {
    return this->Add(owner, callback, Turn::Once);
  }
  void Dispatch(Values... values) { this->Raise(std::forward<Values>(values)...); }
};

}  // namespace Engine
