#pragma once

// The thin layer between the game and its device: language, web pages, questions to the player.

#include <functional>

#include "ui/views/GameView.h"

namespace Quillo {
class IModalityManager;
}

namespace Brisel {

class ZunaUINormalButton;
enum class ZunaLanguage : std::int32_t;
struct RequestGeneralLocalNotificationSignal;
struct ZunaUIButtonClickSignal;

class ZunaPluginManager : public Quillo::GameView {
 public:
  // The keys of the buttons that answer a question.
  static constexpr const char* FirstButton = "ShowAlertViewOne";
  static constexpr const char* SecondButton = "ShowAlertViewTwo";

  ZunaLanguage Language() const;

  // In the player's own browser.
  static void ShowURL(const std::string& url);
  static void showPrivacyPolicy();
  static void showTermsOfUse();

  // -1 where a device mirrors what its cameras see.
  float FrontCamScaleXReverse() const;
  float FrontCamScaleYReverse() const;
  float BackCamScaleXReverse() const;
  float BackCamScaleYReverse() const;

  // Asks the player in a popup of the game; the second button may be empty. One question at a time. The end action
  // hears whether the first button was pressed.
  Engine::Routine ShowAlert(std::string pTitle, std::string pMessage, std::string pButtonOne, std::string pButtonTwo,
                            std::function<void(bool)> pEndAction);

  // Tells once why the game wants a permission. The system's own question comes from whoever needs it.
  Engine::Routine RequestPermission(std::string pPermission, std::string pRequestRationale,
                                    std::function<void()> pEndAction);

  static void OpenAppSettings();

  // The place for reminders at set times. This game has none.
  void RegisterNotifications() {}
  void ClearLocalNotifications() {}

  static Engine::Ref<ZunaUIButtonClickSignal> uiButtonClickSignal();

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void WhenPaused(bool paused) override;
  void WhenQuitting() override;

 private:
  void clickEvent(Engine::Ref<ZunaUINormalButton> button);
  Engine::Routine Answer(bool first);
  Engine::Routine ExplainPermission(std::string pRequestRationale);

  Engine::Ref<RequestGeneralLocalNotificationSignal> requestGeneralLocalNotificationSignal;
  Engine::Ref<Quillo::IModalityManager> modalityManager;
  bool clickOne = false;
  bool processing = false;
};

}  // namespace Brisel
