/*
 * Connects the game with its device: loads the language, signals for reminders on pausing and
 * quitting, opens configured pages and gives the camera signs. A question runs over several
 * methods: ShowAlert puts up the popup and waits while `processing` is set, clickEvent hears the
 * click, and Answer stores it in `clickOne` and ends the wait. RequestPermission uses the same
 * path through ExplainPermission, which reads `clickOne` afterwards.
 */
#include "framework/device/ZunaPluginManager.h"

#include <algorithm>

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/wiring/Injector.h"
#include "framework/buttons/ButtonSignals.h"
#include "framework/device/DeviceSignals.h"
#include "framework/device/GameUIAlertViewContentAdjuster.h"
#include "framework/language/GameLocalization.h"
#include "framework/language/ZunaLanguageSetting.h"
#include "framework/modules/ZunaRoot.h"
#include "kernel/app/GameApplication.h"
#include "kernel/services/IModalityManager.h"
#include "kernel/tree/DataElement.h"
#include "services/NativeDevice.h"
#include "ui/modals/AppModalHandle.h"

namespace Brisel {

using Engine::Ref;
using Engine::Routine;

namespace {

constexpr const char* AlertTemplate = "native/PermissionAlert";
// One key serves all the explained permissions, so an OK to the reason for the camera also
// silences those for storage.
constexpr const char* RationaleShownKey = "showPermissionRationale";

// Those whose reason the game may explain.
constexpr const char* ExplainedPermissions[] = {"android.permission.CAMERA", "android.permission.READ_EXTERNAL_STORAGE",
                                                "android.permission.WRITE_EXTERNAL_STORAGE"};

constexpr const char* FrontReversed[] = {"Amazon KF", "KFJW"};
constexpr const char* BackReversed[] = {"Amazon KF", "Nexus 5X"};

// Gives -1 if the device's model contains one of the parts anywhere, otherwise 1. A model "LGE
// Nexus 5X" gives -1 for the back list and 1 for the front list.
float Reverse(std::span<const char* const> models) {
  const std::string& model = Engine::TheDevice().model;
  return std::ranges::any_of(models, [&](const char* part) { return model.find(part) != model.npos; }) ? -1 : 1;
}

// Android turns the sign round: 1 becomes -1, and the -1 of a listed model becomes 1.
float OnAndroidOtherwise(float reverse) {
  return Engine::TheDevice().platform == Engine::Platform::Android ? -reverse : reverse;
}

// Where the publisher's pages lie is configured, since it may change without the game.
std::string Page(const char* name) {
  // A page that is not configured gives an empty address, which ShowURL ignores.
  const Quillo::DataRef page = Quillo::GameApplication::GetConfiguration("pages")[name];
  return page ? page.To<std::string>() : "";
}

}  // namespace

void ZunaPluginManager::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(requestGeneralLocalNotificationSignal, modalityManager);
}

void ZunaPluginManager::OnRegister() {
  GameView::OnRegister();
  ZunaLanguageSetting::LoadLanguage();
}

void ZunaPluginManager::WhenPaused(bool paused) {
  GameView::WhenPaused(paused);
  // Sent on going into the pause, not on coming back.
  if (paused) requestGeneralLocalNotificationSignal->Dispatch();
}

void ZunaPluginManager::WhenQuitting() {
  GameView::WhenQuitting();
  requestGeneralLocalNotificationSignal->Dispatch();
}

ZunaLanguage ZunaPluginManager::Language() const { return ZunaLanguageSetting::Language(); }

void ZunaPluginManager::ShowURL(const std::string& url) {
  if (!url.empty()) Engine::TheDevice().openAddress(url);
}
void ZunaPluginManager::showPrivacyPolicy() { ShowURL(Page("privacyPolicy")); }
void ZunaPluginManager::showTermsOfUse() { ShowURL(Page("termsOfUse")); }

// On an Android device in neither list the front camera gets x -1, y 1 and the back camera x 1, y
// -1. On a "Nexus 5X" the back camera gets x -1, y 1 instead.
float ZunaPluginManager::FrontCamScaleXReverse() const { return OnAndroidOtherwise(Reverse(FrontReversed)); }
float ZunaPluginManager::FrontCamScaleYReverse() const { return Reverse(FrontReversed); }
float ZunaPluginManager::BackCamScaleXReverse() const { return Reverse(BackReversed); }
float ZunaPluginManager::BackCamScaleYReverse() const { return OnAndroidOtherwise(Reverse(BackReversed)); }

Ref<ZunaUIButtonClickSignal> ZunaPluginManager::uiButtonClickSignal() {
  return ZunaRoot::GetInstance<ZunaUIButtonClickSignal>();
}

Routine ZunaPluginManager::ShowAlert(std::string pTitle, std::string pMessage, std::string pButtonOne,
                                     std::string pButtonTwo, std::function<void(bool)> pEndAction) {
  // Both flags are set before the popup is up, so an earlier answer cannot end this wait. They
  // belong to the manager and not to the question, which is why two questions must not overlap.
  clickOne = false;
  processing = true;
  uiButtonClickSignal()->Add(this, &ZunaPluginManager::clickEvent);

  const auto popup = Engine::Make<Quillo::AppModalHandle<>>(AlertTemplate, Quillo::IModalMaskType::NonMasked);
  modalityManager->Add(popup, true, false);
  popup->Parent()->GetBelow<GameUIAlertViewContentAdjuster>()->UpdateContent(pTitle, pMessage, pButtonOne, pButtonTwo);

  while (processing) co_await Engine::NextFrame();
  // The listener goes before the end action runs. An end action that starts the next question adds
  // it again, and a later removal would take that one away.
  uiButtonClickSignal()->Remove(this, &ZunaPluginManager::clickEvent);
  if (pEndAction) pEndAction(clickOne);
}

// Clicks of buttons with other keys are ignored, and the question stays open.
void ZunaPluginManager::clickEvent(Ref<ZunaUINormalButton> button) {
  const std::string key = button->ButtonKey();
  if (key == FirstButton || key == SecondButton) StartRoutine(Answer(key == FirstButton));
}

// Holds the answer back for 0.3 seconds. `clickOne` has to be set before `processing` is cleared,
// since ShowAlert reads it as soon as its wait ends.
Routine ZunaPluginManager::Answer(bool first) {
  co_await Engine::Seconds(0.3f);
  clickOne = first;
  processing = false;
}

Routine ZunaPluginManager::RequestPermission(std::string pPermission, std::string pRequestRationale,
                                             std::function<void()> pEndAction) {
  Engine::LogError("Exeception -> QO_DEBUG::RequestPermission: [" + pPermission + "] " + pRequestRationale);
  const bool explained = std::ranges::find(ExplainedPermissions, pPermission) != std::end(ExplainedPermissions);
  // Permissions outside the list, and all of them once an OK has been stored, skip the popup and
  // go straight to the end action. That action runs whatever the player answered and is not told
  // the answer.
  if (explained && Engine::Preferences::GetInt(RationaleShownKey) != 1) co_await ExplainPermission(pRequestRationale);
  if (pEndAction) pEndAction();
}

Routine ZunaPluginManager::ExplainPermission(std::string pRequestRationale) {
  Engine::Log("RequestPermission: show request rationale");
  // The empty text leaves a single button. No end action is needed, because `clickOne` still holds
  // the answer when ShowAlert is done.
  co_await ShowAlert(GameLocalization::Get("txt_prompt_title_info"), pRequestRationale,
                     GameLocalization::Get("txt_prompt_button_ok"), "", {});
  Engine::LogError(Engine::Format("Exeception -> QO_DEBUG:: clickOK: {0}", clickOne));
  // Only a press of the first button is stored; after anything else the reason is shown again at
  // the next request.
  if (clickOne) {
    Engine::Preferences::SetInt(RationaleShownKey, 1);
    Engine::LogError("Exeception -> QO_DEBUG:: clickOK SET TO 1 ");
  }
  co_await Engine::NextFrame();
  Engine::LogError("Exeception -> QO_DEBUG::COROUTINE END");
}

void ZunaPluginManager::OpenAppSettings() { Quillo::NativeDevice::OpenAppSettings(); }

}  // namespace Brisel
