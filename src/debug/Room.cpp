/*
 * Makes the debug panel known to the engine and to the game's wiring. RegisterDebug enters each
 * component under a text name, together with those of its methods that can be called by name.
 * BindDebug tells the context how to make suites and their rows, and which command answers the
 * restart signal. The two do not call each other and share no state here.
 */
#include "debug/Room.h"

#include "debug/DebugButton.h"
#include "debug/DebugCanvas.h"
#include "debug/DebugLoadingView.h"
#include "debug/DebugPanel.h"
#include "debug/FpsCounterTxt.h"
#include "debug/RestartAppCommand.h"
#include "debug/TestSuiteView.h"
#include "debug/UploadConfig.h"
#include "debug/VelaDemo.h"
#include "engine/values/Types.h"
#include "kernel/wiring/BaseContext.h"
#include "services/PublishingSignals.h"

namespace Quillo {

// The strings are separate from the C++ names, and a lookup by name has to match them exactly.
// Whoever renames a class or method must therefore keep its string, or change it together with
// everything that uses it.
void RegisterDebug() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<DebugButton>("Quillo.DebugButton").Method("ToggleOnClick", &DebugButton::ToggleOnClick);
  types.Add<DebugCanvas>("Quillo.DebugCanvas")
      .Method("ToggleDebugPanel", &DebugCanvas::ToggleDebugPanel)
      .Method("SelectPlayerId", &DebugCanvas::SelectPlayerId);
  types.Add<DebugLoadingView>("Quillo.DebugLoadingView")
      .Method("PageLeft", &DebugLoadingView::PageLeft)
      .Method("PageRight", &DebugLoadingView::PageRight)
      .Method("UpdateFilter", &DebugLoadingView::UpdateFilter)
      .Method("ToggleLogPanel", &DebugLoadingView::ToggleLogPanel)
      .Method("SetLoading", &DebugLoadingView::SetLoading)
      .Method("LoadInitScene", &DebugLoadingView::LoadInitScene)
      .Method("LoadSplashScene", &DebugLoadingView::LoadSplashScene);
  types.Add<DebugPanel>("Quillo.DebugPanel")
      .Method("OnSkipTime", &DebugPanel::OnSkipTime)
      .Method("ToggleFakeNoConnection", &DebugPanel::ToggleFakeNoConnection)
      .Method("OnTestLogging", &DebugPanel::OnTestLogging)
      .Method("ClearLog", &DebugPanel::ClearLog)
      .Method("ReportLog", &DebugPanel::ReportLog)
      .Method("TransparencyToggle", &DebugPanel::TransparencyToggle)
      .Method("ToggleAdditionalDebugPanel", &DebugPanel::ToggleAdditionalDebugPanel)
      .Method("ResetAchievements", &DebugPanel::ResetAchievements)
      .Method("RestartApp", &DebugPanel::RestartApp)
      .Method("OnSubmitNewPlayerId", &DebugPanel::OnSubmitNewPlayerId)
      .Method("OnTestEnergy", &DebugPanel::OnTestEnergy)
      .Method("OnTestEvents", &DebugPanel::OnTestEvents)
      .Method("OnTestPublishing", &DebugPanel::OnTestPublishing)
      .Method("OnTestRequests", &DebugPanel::OnTestRequests)
      .Method("OnTestSocial", &DebugPanel::OnTestSocial)
      .Method("OnTestStore", &DebugPanel::OnTestStore)
      .Method("OnTestTeams", &DebugPanel::OnTestTeams);
  // This type and the next two list no methods: the counter is driven by the engine's own calls,
  // and the rows and the close button get their actions in code, in TestSuiteView.
  types.Add<FpsCounterTxt>("Quillo.FpsCounterTxt");
  types.Add<TestCaseView>("Quillo.TestCaseView");
  types.Add<TestSuiteView>("Quillo.TestSuiteView");
  types.Add<UploadConfig>("Quillo.UploadConfig").Method("UploadAll", &UploadConfig::UploadAll);
  types.Add<VelaDemo>("Quillo.VelaDemo")
      .Method("ShowBanners", &VelaDemo::ShowBanners)
      .Method("HideBanners", &VelaDemo::HideBanners)
      .Method("ShowInterstitial", &VelaDemo::ShowInterstitial);
}

void BindDebug(BaseContext& context) {
  // A new suite starts with an empty list, so rows from an earlier one are not added to again.
  context.Bind<TestSuite>().NewEachTime().CrossContext();
  // AddTest asks for one of these for each row and then fills it in. Were the same object handed
  // out twice, the second row would overwrite the first: both rows of RequestsTestSuite would then
  // report "Failed".
  context.Bind<TestCase>().NewEachTime().CrossContext();
  // Whoever wants a restart only dispatches the signal and need not know the command that carries
  // it out.
  context.Commands().Bind<NexaRestartAppSignal, RestartAppCommand>();
}

}  // namespace Quillo
