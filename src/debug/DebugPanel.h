#pragma once

// For whoever works on the game: skips time, hides the network, reads the log along and opens the test suites. Its
// template names the buttons after what they call here.

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/Toggle.h"
#include "engine/device/Console.h"
#include "ui/views/GameView.h"

namespace Quillo {

class ConfigurationService;
class DebugPanelLogger;
class GeneralParameterConfigModel;
class IInjector;
class ISocialService;
class NetworkCheck;
class PlayerInfoService;
class ServerTime;
class SocialSync;
class TestSuite;
struct NexaRestartAppSignal;

enum class SkipTimeType : std::int32_t { Day, Hour, Minute };
inline std::span<const Engine::EnumName> NamesOf(SkipTimeType) { return Engine::ReadNames<SkipTimeType>(); }

class DebugPanel : public MainView {
 public:
  void OnSkipTime(std::string skipTimeType);  // the name of one of them; any other changes nothing
  void ToggleFakeNoConnection();
  void OnTestLogging();  // shows the log, or hides it
  void ClearLog();
  void ReportLog();           // as a mail in the player's own program
  void TransparencyToggle();  // the log lies over the game, which can be played on
  void ToggleAdditionalDebugPanel();
  void ResetAchievements();
  void RestartApp();

  // Another player of the server goes on here. The player's number alone; anything else changes nothing.
  void OnSubmitNewPlayerId(std::string newPlayerId);

  void OnTestEnergy();
  void OnTestEvents();
  void OnTestPublishing();
  void OnTestRequests();
  void OnTestSocial();
  void OnTestStore();
  void OnTestTeams();

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  template <class Suite>
  void LoadModalWithTestSuite();
  void LoadModal(const Engine::Ref<TestSuite>& testSuite);
  void RefreshUI();
  void UpdateLogView(Engine::LogKind kind, const std::string& line);
  void ShowLog();

  Engine::Ref<ServerTime> serverTime;
  Engine::Ref<NetworkCheck> networkCheck;
  Engine::Ref<PlayerInfoService> playerInfoService;
  Engine::Ref<ConfigurationService> configurationService;
  Engine::Ref<GeneralParameterConfigModel> generalParameterConfigModel;
  Engine::Ref<ISocialService> socialService;
  Engine::Ref<IInjector> injector;
  Engine::Ref<SocialSync> socialSync;
  Engine::Ref<NexaRestartAppSignal> restartAppSignal;

  // Of the template.
  Engine::Ref<Engine::Text> localTime, serverAddress, playerId;
  Engine::Ref<Engine::InputField> playerIdToSwitch;
  Engine::Ref<Engine::Toggle> fakeNoNetworkToggle;
  Engine::Ref<Engine::GameObject> detailsView;
  Engine::Ref<Engine::Image> debugViewBackground;
  Engine::Ref<Engine::ScrollView> scrollRect;
  Engine::Ref<Engine::Button> ClearLogBttn, SendEmailBttn;
  Engine::Ref<Engine::GameObject> AdditionalDebugPanel;

  Engine::Ref<Engine::Text> log;
  std::string _logData;  // the oldest lines stay: what went wrong first tells most
  Engine::Ref<DebugPanelLogger> _debugPanelLogger;
  bool transparency = false;
  bool logChanged_ = false;
};

}  // namespace Quillo
