#include <gtest/gtest.h>

#include <functional>
#include <map>

#include "engine/wiring/Event.h"
#include "tests/engine/Lines.h"

using namespace Engine;

namespace {

// Four listeners, a to d, on one event; the first three are added. Each writes its letter when it is called.
struct Stage {
  struct Listener : Shared {
    Listener(Stage& stage, char letter) : stage(stage), letter(letter) {}
    void OnTap(std::string text) {
      stage.heard += letter;
      if (letter == 'b' && text == "act") stage.act(stage);
      stage.heard += text == "act" ? "" : text;
    }
    Stage& stage;
    char letter;
  };

  explicit Stage(std::function<void(Stage&)> act) : act(std::move(act)) {
    for (char letter : {'a', 'b', 'c', 'd'}) listeners[letter] = Make<Listener>(*this, letter);
    for (char letter : {'a', 'b', 'c'}) Add(letter);
  }
  void Add(char letter) { event->Add(listeners[letter].Get(), &Listener::OnTap); }
  void Remove(char letter) { event->Remove(listeners[letter].Get(), &Listener::OnTap); }
  std::string Raise(const char* text) {
    heard.clear();
    if (event) event->Raise(text);
    return heard;
  }

  std::function<void(Stage&)> act;  // what b does when it is told to act
  std::map<char, Ref<Listener>> listeners;
  std::unique_ptr<Event<std::string>> event = std::make_unique<Event<std::string>>();
  std::string heard;
};

TEST(Event, CallsThoseWhoWereThereAtTheStartAndAreStillThere) {
  struct Case {
    const char* whatBDoes;
    std::function<void(Stage&)> act;
    std::string heard, heardNextTime;
  };
  const Case cases[] = {
      {"nothing", [](Stage&) {}, "abc", "abc"},
      {"adds c again", [](Stage& stage) { stage.Add('c'); }, "abc", "abc"},
      {"adds d", [](Stage& stage) { stage.Add('d'); }, "abc", "abcd"},
      {"removes itself", [](Stage& stage) { stage.Remove('b'); }, "abc", "ac"},
      {"removes c", [](Stage& stage) { stage.Remove('c'); }, "ab", "ab"},
      {"removes d, who never came", [](Stage& stage) { stage.Remove('d'); }, "abc", "abc"},
      {"ends c", [](Stage& stage) { stage.listeners['c'] = nullptr; }, "ab", "ab"},
      {"ends itself", [](Stage& stage) { stage.listeners['b'] = nullptr; }, "abc", "ac"},
      {"ends the event", [](Stage& stage) { stage.event = nullptr; }, "abc", ""},
      {"raises again", [](Stage& stage) { stage.event->Raise(""); }, "ababcc", "abc"},
      {"fails", [](Stage&) { throw std::runtime_error("no gold"); }, "abc", "abc"},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.whatBDoes);
    const Lines log;
    Stage stage(test.act);
    EXPECT_EQ(stage.Raise("act"), test.heard);
    EXPECT_EQ(stage.Raise(""), test.heardNextTime);
    EXPECT_EQ(lines.size(), test.whatBDoes == std::string("fails") ? 1u : 0u);
  }
}

TEST(Signal, CallsListenersThenOneCallListenersThenCommands) {
  Ref<Signal<int>> signal = Make<Signal<int>>();
  Shared owner;
  std::string heard;
  const auto note = [&heard](std::string name) {
    return [&heard, name](int value) { heard += name + std::to_string(value); };
  };
  Ref<Shared> lent = Make<Shared>();
  const Watch watch(*lent);
  signal->Add(&owner, note("command"), Turn::Command);
  signal->AddOnce(&owner, [&, lent](int value) {
    heard += "once" + std::to_string(value);
    signal->Dispatch(2);
  });
  const HandlerKey always = signal->Add(&owner, note("always"));
  lent = nullptr;
  signal->Dispatch(1);
  EXPECT_EQ(heard, "always1once1always2command2command1");
  EXPECT_FALSE(watch.Get()) << "what a one-call listener holds ends with its call";

  heard.clear();
  signal->Remove(always);
  signal->Add(&owner, [&](int) { signal = nullptr; });
  signal->AddOnce(&owner, note("once"));
  signal->Dispatch(3);
  EXPECT_EQ(heard, "once3command3") << "a listener may end the signal before the others had their turn";
}

}  // namespace
