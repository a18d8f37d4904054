/*
 * Switches between two sets of buttons according to the current consent. The view is set once on
 * creation and again when a new session starts or the remote consent mode is ready, since either
 * may change the answer.
 */
#include "game/settings/SettingsDialog.h"

#include "engine/world/GameObject.h"
#include "services/kit/QOPCore.h"
#include "services/kit/QOPPrivacySettings.h"

namespace Game {

using Quillo::ConsentType;
using Quillo::QOPCore;
using Quillo::QOPPrivacySettings;

void SettingsDialog::WhenCreated() {
  Component::WhenCreated();
  UpdateView();
  QOPCore::OnNewQOPSessionEvent.Add(this, &SettingsDialog::OnNewSession);
  QOPPrivacySettings::OnRemoteConsentModeReadyEvent.Add(this, &SettingsDialog::OnRemoteConsentModeReady);
}

void SettingsDialog::WhenDestroyed() {
  // The events outlive the dialog, so it must not stay on their lists. OnNewSession may have
  // removed the first one already.
  QOPCore::OnNewQOPSessionEvent.Remove(this, &SettingsDialog::OnNewSession);
  QOPPrivacySettings::OnRemoteConsentModeReadyEvent.Remove(this, &SettingsDialog::OnRemoteConsentModeReady);
  Component::WhenDestroyed();
}

bool SettingsDialog::ShouldShowPrivacySettings() const {
  const ConsentType consent = QOPPrivacySettings::CustomConsentGetConsent();
  // Any other consent value leads to the terms and the privacy policy instead.
  return consent == ConsentType::NPA || consent == ConsentType::PA;
}

void SettingsDialog::UpdateView() {
  const bool settings = ShouldShowPrivacySettings();
  mPrivacySettings->SetActive(settings);
  mTermsOfUse->SetActive(!settings);
  mPrivacyPolicy->SetActive(!settings);
}

void SettingsDialog::OnNewSession() {
  // Only the first new session counts; the consent event keeps its listener until the dialog is
  // destroyed.
  QOPCore::OnNewQOPSessionEvent.Remove(this, &SettingsDialog::OnNewSession);
  UpdateView();
}
void SettingsDialog::OnRemoteConsentModeReady(Quillo::ConsentFormType) { UpdateView(); }

void SettingsDialog::OnPrivacySettingsButtonClicked() {
  QOPPrivacySettings::ShowPrivacySettings([] {});
}

void SettingsDialog::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("mTermsOfUse", mTermsOfUse)("mPrivacyPolicy", mPrivacyPolicy)("mPrivacySettings", mPrivacySettings);
}

}  // namespace Game
