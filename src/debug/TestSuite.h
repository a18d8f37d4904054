#pragma once

// Tests that are run by hand on a running game: each row of a suite checks whether it can run, runs, and tells how that
// went. A suite fills its list when it is made.

#include <functional>
#include <string>
#include <vector>

#include "engine/device/Logger.h"
#include "engine/values/Names.h"
#include "engine/world/Ref.h"

namespace Quillo {

class IInjector;

enum class TestCaseResultCode : std::int32_t { Success, Failure, CannotArrange, Inconclusive };

struct TestCaseResult {
  TestCaseResultCode Result = TestCaseResultCode::Success;
  std::string Details;

  static TestCaseResult CreateFromCondition(bool success, const std::string& successDetails,
                                            const std::string& failureDetails) {
    return success ? TestCaseResult{TestCaseResultCode::Success, successDetails}
                   : TestCaseResult{TestCaseResultCode::Failure, failureDetails};
  }
};

using TestResultCallback = std::function<void(const TestCaseResult&)>;  // may come later
using TestAction = std::function<void(const TestResultCallback&)>;

struct TestPrecondition {
  std::function<bool()> preCondition;
  std::string notMetDetails;
};

struct TestCase : Engine::Shared {
  TestAction Test;
  std::string Description;
  std::string Details;
  std::vector<TestPrecondition> preconditions;
};

class TestSuite : public Engine::Shared {
 public:
  std::vector<Engine::Ref<TestCase>> tests;

  void AddTest(TestAction test, const std::string& description, const std::string& details = "",
               std::vector<TestPrecondition> preconditions = {});

  // What was so when the suite was made counts.
  void AddTest(TestAction test, const std::string& description, const std::string& details, bool isPreconditionMet,
               const std::string& preconditionDescription) {
    AddTest(std::move(test), description, details, {{[=] { return isPreconditionMet; }, preconditionDescription}});
  }
  void AddTest(const Engine::Ref<TestCase>& testCase) { tests.push_back(testCase); }

  void Wire(Engine::Injector& from) override;
  void SetUp() override { Init(); }

 protected:
  virtual void Init() {}

  template <class Suite>
  static TestAction Action(Suite* suite, void (Suite::*test)(const TestResultCallback&)) {
    return [suite, test](const TestResultCallback& resultCallback) { (suite->*test)(resultCallback); };
  }

  Engine::Ref<IInjector> injector;
  Engine::Ref<Engine::ILogger> logger;
};

}  // namespace Quillo
