#include "services/ads/CrossPromoButton.h"

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "services/AnalyticsTargets.h"
#include "services/kit/QOPAnalytics.h"

namespace Quillo {
namespace {

constexpr const char* CROSS_PROMO_LOCATION = "BUTTON_PAGEABLE";
constexpr const char* ShownEvent = "cp_button_Imp";

struct ScenePrefix {
  const char* scene;
  const char* prefix;
};
constexpr ScenePrefix Prefixes[] = {{"DressupHiphop", "PopShop_"},
                                    {"DressupNightclub", "ClubCraze_"},
                                    {"Map", "Selection_"},
                                    {"DressupSportive", "SunSports_"}};

std::string PrefixNow() {
  const std::string& scene = Engine::TheWorld().GetScenes().Active();
  for (const ScenePrefix& each : Prefixes)
    if (scene.find(each.scene) != std::string::npos) return each.prefix;
  return "";
}

}  // namespace

void CrossPromoButton::WhenEnabled() {
  isClicked = false;
  CrossPromoBtn->SetActive(false);
}

void CrossPromoButton::EachFrame() {
  if (!Engine::TheDevice().hasNetwork()) CrossPromoBtn->SetActive(false);
}

void CrossPromoButton::OnLocationLoaded(const std::string& location) {
  if (location != CROSS_PROMO_LOCATION) return;
  Engine::Log("Location CrossPromo Loaded");
  CrossPromoBtn->SetActive(true);
  Report(ShownEvent);
  Report(PrefixNow() + ShownEvent);
}

void CrossPromoButton::OnLocationClosed(const std::string& location) {
  if (location == CROSS_PROMO_LOCATION) isClicked = false;
}

void CrossPromoButton::Report(const std::string& eventName) const {
  if (CrossPromoBtn->IsActive()) QOPAnalytics::LogEvent(ANALYTICS_TARGET_FLURRY, eventName, {}, false, false);
}

}  // namespace Quillo
