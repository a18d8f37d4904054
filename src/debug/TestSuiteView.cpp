/*
 * Builds the list of a suite once its window has opened, and runs a row's test when its button is
 * pressed. A press goes through the preconditions, then the test, and ends in HandleTestResult,
 * which colours the row. SetData must have handed over the suite before the window is open.
 */
#include "debug/TestSuiteView.h"

#include "engine/device/Console.h"
#include "engine/world/Resources.h"
#include "engine/world/World.h"
#include "ui/modals/AppModalView.h"

namespace Quillo {

using Engine::Ref;

constexpr const char* RowTemplate = "Debug/TestSuites/DebugTest";
// Indexed by TestCaseResultCode, so order and length must follow that enum: green for Success, red
// for Failure, magenta for CannotArrange, yellow for Inconclusive.
constexpr Engine::Color ResultColors[] = {{0, 1, 0}, {1, 0, 0}, {1, 0, 1}, {1, 0.92156863f, 0.015686275f}};

void TestSuiteView::LoadTestCaseViews() {
  // Comes before the template is loaded, so that the window can still be closed when there is no
  // template and the list stays empty.
  closeButton->onClick.Add(&*_appModalView, &AppModalView::Close);
  const auto made = Engine::LoadResource<Engine::GameObject>(RowTemplate);
  if (!made) return Engine::LogError(std::string("there is no template ") + RowTemplate);
  for (const Ref<TestCase>& test : testSuite->tests)
    SetupTest(test, Engine::Instantiate(made, layout, Engine::Keep::LocalValues)->Get<TestCaseView>());
}

void TestSuiteView::SetupTest(const Ref<TestCase>& test, const Ref<TestCaseView>& row) {
  row->ActButton->GetBelow<Engine::Text>()->SetText(test->Description);
  row->details->SetText(test->Details);
  row->ActButton->onClick.Add(this, [=] { OnTestClicked(test, row); });
}

void TestSuiteView::OnTestClicked(const Ref<TestCase>& test, const Ref<TestCaseView>& row) {
  // The first condition not met ends the press: its text goes to the row and the test does not
  // run.
  for (const TestPrecondition& precondition : test->preconditions)
    if (!precondition.preCondition())
      return HandleTestResult({TestCaseResultCode::CannotArrange, precondition.notMetDetails}, row);
  test->Test([=](const TestCaseResult& result) { HandleTestResult(result, row); });
}

// The answer may come when the list has long been closed.
void TestSuiteView::HandleTestResult(const TestCaseResult& result, const Ref<TestCaseView>& row) {
  if (!row) return;
  row->resultImage->SetColor(ResultColors[static_cast<int>(result.Result)]);
  if (!result.Details.empty()) row->details->SetText(result.Details);
}

void TestSuiteView::OnModalOpenComplete() {
  BaseModalView::OnModalOpenComplete();
  LoadTestCaseViews();
}

void TestSuiteView::OnModalCloseComplete() {
  BaseModalView::OnModalCloseComplete();
  Object().Destroy();
}

}  // namespace Quillo
