#pragma once

#include "engine/world/Component.h"

namespace Quillo {
enum class ConsentFormType : std::int32_t;
}

namespace Game {

// What parents find in the settings: the rules and the privacy policy, or, where the law asks for consent, the page
// to change it.
class SettingsDialog : public Engine::Component {
 public:
  bool ShouldShowPrivacySettings() const;
  void OnPrivacySettingsButtonClicked();

  void WhenCreated() override;
  void WhenDestroyed() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void UpdateView();
  void OnNewSession();
  void OnRemoteConsentModeReady(Quillo::ConsentFormType type);

  Engine::Ref<Engine::GameObject> mTermsOfUse;
  Engine::Ref<Engine::GameObject> mPrivacyPolicy;
  Engine::Ref<Engine::GameObject> mPrivacySettings;
};

}  // namespace Game
