#include <gtest/gtest.h>

#include "engine/wiring/Promise.h"
#include "tests/engine/Lines.h"

using namespace Engine;

namespace {

TEST(Promise, AnswersEachCallbackOnceAndOnlyTheFirstAnswerCounts) {
  struct Case {
    const char* name;
    void (*answer)(Promise<int>&);
    std::vector<std::string> heard;
  };
  const Case cases[] = {
      {"kept", [](Promise<int>& promise) { promise.Resolve(3); }, {"first 3", "inner 3", "second 3", "late 3"}},
      {"broken", [](Promise<int>& promise) { promise.Fail("no video"); }, {"no video", "late no video"}},
      {"never answered", [](Promise<int>&) {}, {}},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.name);
    const Lines log;
    Shared owner;
    Promise<int> promise;
    const auto note = [](std::string name) {
      return [name](int value) { lines.push_back(name + " " + std::to_string(value)); };
    };
    promise.Then(&owner, [&](int value) {
      note("first")(value);
      promise.Then(&owner, note("inner"));
      promise.Resolve(4);
    });
    promise.Then(&owner, note("second")).Catch(&owner, [](const std::string& error) { lines.push_back(error); });
    test.answer(promise);
    promise.Then(&owner, note("late")).Catch(&owner, [](const std::string& error) {
      lines.push_back("late " + error);
    });
    if (promise.Answered()) test.answer(promise);
    EXPECT_EQ(lines, test.heard);
  }
}

}  // namespace
