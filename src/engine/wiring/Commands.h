#pragma once

// Commands answer signals. Each is made and wired when its turn has come, and gets the signal's values if it takes any:
//
//   commands.Bind<StartSignal, LoadBindings, SetupKit, Init, Start>(Order::InSequence, Times::Once);

#include <functional>
#include <utility>
#include <vector>

#include "engine/wiring/Context.h"
#include "engine/wiring/Event.h"

namespace Engine {

// A command has an `Execute` with the values of its signal, or without any.
class Command : public Shared {
 public:
  // Holds the sequence until the release. That may come first: a promise can be kept before it is asked.
  void Retain() { retained_ = true; }
  void Release();
  bool Holds() const { return retained_ && !released_; }

 private:
  friend class CommandRun;

  bool retained_ = false;
  bool released_ = false;
  Event<> onRelease_;
};

enum class Order { Together, InSequence };
enum class Times { Always, Once };

// One dispatch on its way through the commands.
class CommandRun : public Shared {
 public:
  struct Step {
    const std::type_info* type;
    std::function<Ref<Command>()> execute;  // makes the command first
  };

  CommandRun(Order order, std::vector<Step> steps) : order_(order), steps_(std::move(steps)) {}
  void GoOn();
  bool Over() const;

 private:
  Order order_;
  std::vector<Step> steps_;
  std::size_t next_ = 0;
  std::vector<Ref<Command>> commands_;  // those that had their turn, kept as long as one of them holds
};

// Belongs to a context. Whatever is still held ends with it.
class CommandBinder : public Shared {
 public:
  explicit CommandBinder(Context& context) : context_(context) {}

  // Listens to the instance of the signal that the context knows now; a later one is another signal.
  template <class SignalType, class... Commands>
  void Bind(Order order = Order::Together, Times times = Times::Always) {
    if (!context_.Binds<SignalType>()) context_.Bind<SignalType>();
    Listen<Commands...>(*context_.GetInstance<SignalType>(), order, times);
  }

  // Whether a dispatch is still on its way through its commands.
  bool IsBusy() const;

 private:
  template <class... Commands, class... Values>
  void Listen(Signal<Values...>& signal, Order order, Times times) {
    auto dispatched = [this, order, times, ran = false](const Values&... values) mutable {
      if (times == Times::Once && std::exchange(ran, true)) return;
      Run(order, {StepOf<Commands>(values...)...});
    };
    signal.Add(this, std::move(dispatched), Turn::Command);
  }

  template <class T, class... Values>
  CommandRun::Step StepOf(const Values&... values) {
    auto execute = [this, ... values = values]() -> Ref<Command> {
      ((void)values, ...);  // many commands take none of them
      const Ref<T> command = context_.Make<T>();
      if constexpr (requires { command->Execute(values...); })
        command->Execute(values...);
      else
        command->Execute();
      return command;
    };
    return {&typeid(T), std::move(execute)};
  }

  void Run(Order order, std::vector<CommandRun::Step> steps);

  Context& context_;
  std::vector<Ref<CommandRun>> runs_;
};

}  // namespace Engine
