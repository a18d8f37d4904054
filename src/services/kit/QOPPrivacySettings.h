#pragma once

#include <functional>
#include <span>

#include "engine/values/Names.h"
#include "engine/wiring/Event.h"
#include "engine/world/Component.h"

namespace Quillo {

enum class ConsentType : std::int32_t { UA, NPA, PA, NE, UNKNOWN };
enum class ConsentFormType : std::int32_t { NONE, ANY, NO_PURCHASE };

inline std::span<const Engine::EnumName> NamesOf(ConsentType) { return Engine::ReadNames<ConsentType>(); }
inline std::span<const Engine::EnumName> NamesOf(ConsentFormType) { return Engine::ReadNames<ConsentFormType>(); }

// Age and consent, as the native kit keeps them.
class QOPPrivacySettings {
 public:
  static Engine::Event<ConsentFormType> OnRemoteConsentModeReadyEvent;

  static void ShowPrivacySettings(std::function<void()> onClosed);
  static void SetAge(std::int32_t age);
  static ConsentType CustomConsentGetConsent();
  static bool ShouldShowAgeGate();

  class PrivacySettingsDelegate : public Engine::Component {
   public:
    void OnRemoteConsentModeReady(const std::string& json);
    void OnPrivacySettingsClosed(const std::string& json);
  };
};

}  // namespace Quillo
