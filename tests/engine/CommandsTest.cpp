#include <gtest/gtest.h>

#include "engine/wiring/Commands.h"
#include "engine/wiring/Promise.h"
#include "tests/engine/Lines.h"

using namespace Engine;

namespace {

struct StartSignal : Signal<std::string> {};
using Ready = Promise<>;

struct Greet : Command {
  void Execute(const std::string& name) { lines.push_back("hello " + name); }
};

// Waits for a promise, which may have been kept before it is asked.
struct SetUpKit : Command {
  void Wire(Injector& from) override { from.Into(ready); }
  void Execute() {
    lines.push_back("kit");
    ready->Then(this, &SetUpKit::OnReady);
    Retain();
  }
  void OnReady() {
    Release();
    lines.push_back("ready");
  }
  Ref<Ready> ready;
};

struct Fail : Command {
  void Execute() { throw std::runtime_error("no server"); }
};

struct Begin : Command {
  void Wire(Injector& from) override { from.Into(start); }
  void Execute(const std::string& name) {
    lines.push_back("begin");
    if (name == "twice") start->Dispatch("once");
  }
  Ref<StartSignal> start;
};

TEST(Commands, TakeTheirTurns) {
  struct Case {
    const char* name;
    void (*bind)(CommandBinder&);
    bool readyBefore;
    std::vector<std::string> done;
  };
  const auto start = [](CommandBinder& commands) {
    commands.Bind<StartSignal, Greet, SetUpKit, Begin>(Order::InSequence, Times::Once);
  };
  const Case cases[] = {
      {"released later", start, false, {"hello twice", "kit", "dispatched", "begin", "ready"}},
      {"released before it is retained", start, true, {"hello twice", "kit", "ready", "begin", "dispatched"}},
      {"together, nobody waits",
       [](CommandBinder& commands) { commands.Bind<StartSignal, SetUpKit, Greet>(); },
       false,
       {"kit", "hello twice", "dispatched", "ready"}},
      {"a failure ends the sequence",
       [](CommandBinder& commands) { commands.Bind<StartSignal, Greet, Fail, Begin>(Order::InSequence); },
       false,
       {"hello twice", "error: (anonymous namespace)::Fail: no server", "dispatched"}},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.name);
    const Lines log;
    const Ref<Context> context = Make<Context>();
    const Ref<CommandBinder> commands = Make<CommandBinder>(*context);
    context->Bind<Ready>();
    test.bind(*commands);
    if (test.readyBefore) context->GetInstance<Ready>()->Resolve();
    context->GetInstance<StartSignal>()->Dispatch("twice");
    lines.push_back("dispatched");
    context->GetInstance<Ready>()->Resolve();
    EXPECT_EQ(lines, test.done);
  }
}

TEST(Commands, HeldOnesEndWithTheirBinder) {
  const Lines log;
  const Ref<Context> context = Make<Context>();
  const Ref<Ready> ready = Make<Ready>();
  context->Bind<Ready>().ToValue(ready);
  Make<CommandBinder>(*context)->Bind<StartSignal, SetUpKit, Begin>(Order::InSequence);
  context->GetInstance<StartSignal>()->Dispatch("nobody listens");
  {
    const Ref<CommandBinder> commands = Make<CommandBinder>(*context);
    commands->Bind<StartSignal, SetUpKit, Begin>(Order::InSequence);
    context->GetInstance<StartSignal>()->Dispatch("somebody does");
  }
  ready->Resolve();
  EXPECT_EQ(lines, std::vector<std::string>{"kit"});
}

}  // namespace
