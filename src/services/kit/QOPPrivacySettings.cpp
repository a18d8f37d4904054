#include "services/kit/QOPPrivacySettings.h"

#include "engine/device/Console.h"
#include "engine/world/RunState.h"
#include "services/kit/KitMessage.h"
#include "services/kit/KitService.h"

namespace Quillo {

Engine::Event<ConsentFormType> QOPPrivacySettings::OnRemoteConsentModeReadyEvent;

namespace {

constexpr KitService service("getPrivacySettings",
                             "QOPPrivacySettings::AndroidImpl: failed to get privacy settings native instance.",
                             &IncludedServices::privacySettings);
std::function<void()> closed;
const Engine::ResetsWithRun resets([] {
  QOPPrivacySettings::OnRemoteConsentModeReadyEvent = {};
  closed = nullptr;
});

}  // namespace

void QOPPrivacySettings::ShowPrivacySettings(std::function<void()> onClosed) {
  closed = std::move(onClosed);
  service.Call("showPrivacySettings");
}

void QOPPrivacySettings::SetAge(std::int32_t age) { service.Call("setAge", {age}); }

ConsentType QOPPrivacySettings::CustomConsentGetConsent() {
  if (!KitService::Exists()) return ConsentType::UNKNOWN;
  if (!service.IsThere()) return ConsentType::NE;
  const std::string consent = service.Call("getConsentStr").Text();
  return Engine::ParseEnum<ConsentType>(consent, Engine::Case::Any).value_or(ConsentType::UNKNOWN);
}

bool QOPPrivacySettings::ShouldShowAgeGate() { return service.Call("shouldShowAgeGate").Truth(); }

void QOPPrivacySettings::PrivacySettingsDelegate::OnRemoteConsentModeReady(const std::string& json) {
  const auto type = Engine::ParseEnum<ConsentFormType>(ReadKitMessage(json)["consentFormType"].AsText());
  if (!type) return Engine::LogError("QOPPrivacySettings::OnRemoteConsentModeReady failed to serialize message.");
  if (!OnRemoteConsentModeReadyEvent.IsHeard())
    Engine::Log("QOPPrivacySettings::OnRemoteConsentModeReadyEvent fired but no one is registered to it.");
  OnRemoteConsentModeReadyEvent.Raise(*type);
}

void QOPPrivacySettings::PrivacySettingsDelegate::OnPrivacySettingsClosed(const std::string&) {
  if (const auto handler = std::exchange(closed, nullptr)) handler();
}

}  // namespace Quillo
