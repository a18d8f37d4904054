#pragma once

#include "debug/TestSuite.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "ui/modals/AppModalHandle.h"
#include "ui/modals/BaseModalView.h"

namespace Quillo {

// One row of a suite: the button runs the test, the picture takes the colour of its result.
class TestCaseView : public MainView {
 public:
  Engine::Ref<Engine::Button> ActButton;
  Engine::Ref<Engine::Image> resultImage;
  Engine::Ref<Engine::Text> details;

  void Fields(Engine::Archive& fields) override {
    fields("ActButton", ActButton)("resultImage", resultImage)("details", details);
  }
};

// Shows a suite as a list. Closing it ends it: each press of a suite's button makes a new one.
class TestSuiteView : public BaseModalView, public IModalDataReceiver<Engine::Ref<TestSuite>> {
 public:
  void SetData(const Engine::Ref<TestSuite>& suite) override { testSuite = suite; }
  void LoadTestCaseViews();

  void OnModalOpenComplete() override;
  void OnModalCloseComplete() override;
  void Fields(Engine::Archive& fields) override { fields("layout", layout)("closeButton", closeButton); }

 private:
  void SetupTest(const Engine::Ref<TestCase>& test, const Engine::Ref<TestCaseView>& row);
  static void OnTestClicked(const Engine::Ref<TestCase>& test, const Engine::Ref<TestCaseView>& row);
  static void HandleTestResult(const TestCaseResult& result, const Engine::Ref<TestCaseView>& row);

  Engine::Ref<Engine::Transform> layout;
  Engine::Ref<Engine::Button> closeButton;
  Engine::Ref<TestSuite> testSuite;
};

}  // namespace Quillo
