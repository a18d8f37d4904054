#include "services/core/NexaAudienceProvider.h"

#include "engine/device/Preferences.h"
#include "engine/values/DateTime.h"
#include "services/kit/QOPPrivacySettings.h"

namespace Quillo {
namespace {

constexpr const char* AgeKey = "NexaAudienceProvider_playerAge";

}  // namespace

void NexaAudienceProvider::SetBirthYear(std::int32_t year) {
  const std::int32_t age = Engine::DateTime::Now().Year() - year;
  Engine::Preferences::SetInt(AgeKey, age);
  QOPPrivacySettings::SetAge(age);
}

std::int32_t NexaAudienceProvider::GetAge() { return Engine::Preferences::GetInt(AgeKey, -1); }

AudienceMode NexaAudienceProvider::GetAudienceMode() {
  return QOPPrivacySettings::ShouldShowAgeGate() ? AudienceMode::MIXED_UNKNOWN : AudienceMode::CHILDREN;
}

}  // namespace Quillo
