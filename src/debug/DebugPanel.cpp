#include "debug/DebugPanel.h"

#include <algorithm>

#include "data/models/GeneralParameterConfigModel.h"
#include "data/server/ServerTime.h"
#include "debug/DebugPanelLogger.h"
#include "debug/LiveTestSuites.h"
#include "debug/TestSuiteView.h"
#include "debug/TestSuites.h"
#include "engine/canvas/TextLayout.h"
#include "engine/device/Device.h"
#include "engine/values/Encoding.h"
#include "engine/world/Resources.h"
#include "engine/world/World.h"
#include "kernel/wiring/IInjector.h"
#include "services/ISocialService.h"
#include "services/PlayerInfoService.h"
#include "services/PublishingSignals.h"
#include "sync/ConfigurationService.h"
#include "sync/NetworkCheck.h"
#include "sync/SocialSync.h"
#include "ui/modals/AppModalHandle.h"

namespace Quillo {

using Engine::Ref;

namespace {

constexpr std::size_t MostLetters = 15'000, KeptLetters = 14'000;
constexpr const char* SuiteTemplate = "Debug/TestSuites/DebugTestSuite";

// Never within a letter.
void Shorten(std::string& text, std::size_t length) {
  while (length > 0 && (text[length] & 0xC0) == 0x80) --length;
  text.resize(length);
}

std::string MyEscapeURL(const std::string& text) {
  std::string escaped;
  for (const char letter : Engine::EscapeForUrl(text)) escaped += letter == '+' ? "%20" : std::string(1, letter);
  return escaped;
}

}  // namespace

void DebugPanel::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(serverTime, networkCheck, playerInfoService, configurationService, generalParameterConfigModel,
            socialService, injector, socialSync, restartAppSignal);
}

void DebugPanel::Fields(Engine::Archive& fields) {
  fields("localTime", localTime)("serverAddress", serverAddress)("playerId", playerId);
  fields("playerIdToSwitch", playerIdToSwitch);
  fields("fakeNoNetworkToggle", fakeNoNetworkToggle)("detailsView", detailsView);
  fields("debugViewBackground", debugViewBackground)("scrollRect", scrollRect);
  fields("ClearLogBttn", ClearLogBttn)("SendEmailBttn", SendEmailBttn)("AdditionalDebugPanel", AdditionalDebugPanel);
}

void DebugPanel::OnRegister() {
  MainView::OnRegister();
  log = detailsView->GetBelow<Engine::Text>(Engine::Include::Inactive);
  RefreshUI();
}

void DebugPanel::RefreshUI() {
  serverAddress->SetText("Server:" + configurationService->GetServerUrl());
  fakeNoNetworkToggle->SetOnQuietly(networkCheck->IsFakingNoConnection());
}

void DebugPanel::EachFrame() {
  localTime->SetText(serverTime->GetLocalTime().Text("yyyy-MM-dd HH:mm:ss"));
  playerId->SetText("Player " + playerInfoService->PlayerId());
  if (logChanged_ && detailsView->IsActive()) ShowLog();
}

void DebugPanel::OnSkipTime(std::string skipTimeType) {
  const Engine::TimeSpan spans[] = {{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}};
  for (const auto& [name, value] : NamesOf(SkipTimeType()))
    if (skipTimeType == name) serverTime->SetSkipTimeForDebug(serverTime->SkipTimeForDebug() + spans[value]);
}

void DebugPanel::OnSubmitNewPlayerId(std::string newPlayerId) {
  const bool isNumber =
      !newPlayerId.empty() && std::ranges::all_of(newPlayerId, [](char each) { return each >= '0' && each <= '9'; });
  playerIdToSwitch->SetText("");
  if (isNumber) socialSync->SwitchUser(newPlayerId);
}

void DebugPanel::ToggleFakeNoConnection() {
  networkCheck->SetFakeNoConnection(!networkCheck->IsFakingNoConnection());
  RefreshUI();
}

void DebugPanel::ResetAchievements() { socialService->ResetAllAchievements(); }
void DebugPanel::RestartApp() { restartAppSignal->Dispatch(); }

void DebugPanel::ToggleAdditionalDebugPanel() {
  if (AdditionalDebugPanel) AdditionalDebugPanel->SetActive(!AdditionalDebugPanel->IsActive());
}

// ---- The log

void DebugPanel::OnTestLogging() {
  const bool show = !detailsView->IsActive();
  detailsView->SetActive(show);
  if (!show) return _debugPanelLogger->OnLogEvent.Remove(this, &DebugPanel::UpdateLogView);
  _debugPanelLogger = Engine::Make<DebugPanelLogger>();
  Engine::SetLogHandler(_debugPanelLogger);
  _debugPanelLogger->OnLogEvent.Add(this, &DebugPanel::UpdateLogView);
}

// Only notes the line down: whatever is laid out inside a log call might log itself.
void DebugPanel::UpdateLogView(Engine::LogKind, const std::string& line) {
  if (_logData.size() > MostLetters) Shorten(_logData, KeptLetters);
  _logData += line + "\n";
  logChanged_ = true;
}

void DebugPanel::ShowLog() {
  logChanged_ = false;
  log->SetText(_logData);
  const auto room = scrollRect->Content();
  const Engine::TextStyle style{.size = log->FontSize(), .width = room->Size().x, .rich = false};
  room->SetSize({room->Size().x, Engine::LayOut(_logData, style).TextHeight()});
  scrollRect->SetVelocity({0, 80});
}

void DebugPanel::ClearLog() {
  _logData.clear();
  logChanged_ = true;
}

void DebugPanel::ReportLog() {
  const Engine::Device& device = Engine::TheDevice();
  const std::string address = generalParameterConfigModel->GetString("VELAAdminEmail", "support@velvet-line.example");
  const std::string body =
      "Please Enter your message here \n\n\n\n________\n\n Please Do Not Modify This\n\nModel: " + device.model +
      "\n\nOS: " + device.system + "\n\nDevice log: \n\n------------------" + _logData + "\n\n------------------";
  const std::string mail = "mailto:" + address + "?subject=" + MyEscapeURL(device.productName + " - Device log") +
                           "&body=" + MyEscapeURL(body);
  Engine::Log("DebugPanel: Email sent to " + address + " body: " + _logData);
  device.openAddress(mail);
}

void DebugPanel::TransparencyToggle() {
  transparency = !transparency;
  ClearLogBttn->SetInteractable(!transparency);
  SendEmailBttn->SetInteractable(!transparency);
  if (const auto ground = scrollRect->Get<Engine::Image>()) ground->SetTakesHits(!transparency);
  debugViewBackground->SetTakesHits(!transparency);
  Engine::Color color = debugViewBackground->GetColor();
  color.a = transparency ? 0 : 1;
  debugViewBackground->SetColor(color);
}

// ---- Test suites

template <class Suite>
void DebugPanel::LoadModalWithTestSuite() {
  LoadModal(injector->Make<Suite>());
}

void DebugPanel::LoadModal(const Ref<TestSuite>& testSuite) {
  const auto made = Engine::LoadResource<Engine::GameObject>(SuiteTemplate);
  if (!made) return Engine::LogError(std::string("there is no template ") + SuiteTemplate);
  const auto view = Engine::Instantiate(made, GetTransform().Parent(), Engine::Keep::LocalValues);
  view->Get<IModalDataReceiver<Ref<TestSuite>>>()->SetData(testSuite);
  view->Get<TestSuiteView>()->LoadTestCaseViews();
}

void DebugPanel::OnTestEnergy() { LoadModalWithTestSuite<EnergyTestSuite>(); }
void DebugPanel::OnTestEvents() { LoadModalWithTestSuite<EventsTestSuite>(); }
void DebugPanel::OnTestPublishing() { LoadModalWithTestSuite<PublishingTestSuite>(); }
void DebugPanel::OnTestRequests() { LoadModalWithTestSuite<RequestsTestSuite>(); }
void DebugPanel::OnTestSocial() { LoadModalWithTestSuite<SocialTestSuite>(); }
void DebugPanel::OnTestStore() { LoadModalWithTestSuite<StoreTestSuite>(); }
void DebugPanel::OnTestTeams() { LoadModalWithTestSuite<TeamsTestSuite>(); }

}  // namespace Quillo
