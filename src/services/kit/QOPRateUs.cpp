/*
 * Decides whether to ask for a rating, reports that decision to analytics, and on a yes has the
 * native manager open the in-app review. The connection and the kit's popup manager both have to
 * agree. A separate handler lets the back button close the notice about the missing connection.
 */
#include "services/kit/QOPRateUs.h"

#include "engine/device/Console.h"
#include "engine/world/World.h"
#include "services/AnalyticsTargets.h"
#include "services/kit/KitService.h"
#include "services/kit/QOPAnalytics.h"
#include "services/kit/QOPCore.h"
#include "services/social/SocialNotConnectedCanvas.h"

namespace Quillo {
namespace {

constexpr KitService popups("getPopUpMgr", "QOPInterstitials::AndroidImpl: failed to get native instance.",
                            &IncludedServices::rateUs);

bool ShouldSuggestRateUs(bool isOnline) {
  // Being offline settles the answer here, so the kit is not asked at all.
  if (!isOnline) {
    Engine::Log("QOPRateUs::ShouldSuggestRateUs: not connected to the internet. will not show.");
    return false;
  }
  if (popups.Call("shouldShow", {"RateUs"}).Truth()) return true;
  Engine::Log("QOPRateUs::ShouldSuggestRateUs: PopupMgr return false. will not show.");
  return false;
}

}  // namespace

void QOPRateUs::Popup() {
  if (popups.IsLeftOut()) return;
  Engine::Log("QOPRateUs::Popup");
  const bool isOnline = QOPCore::IsConnectedToTheInternet();
  const bool isSuggested = ShouldSuggestRateUs(isOnline);
  // Logged before the early return, so refusals are counted too: offline gives showrateus false
  // and noInternet true, while a refusal by the kit gives false for both.
  QOPAnalytics::LogEvent(QOPlugins::ANALYTICS_TARGET_FIREBASE, "rateUsPopup",
                         {{"showrateus", isSuggested}, {"noInternet", !isOnline}, {"response", "NA"}}, false, false);
  if (!isSuggested) return;
  const auto manager = KitService::Manager();
  if (!manager) return Engine::Log("GoToRate:: could not find service manager");
  manager->Call("ShowInAppReview");
  Engine::Log("GoToRate:: show inapp review");
}

bool QOPRateUs::OnBackPressed() {
  const auto notice = Engine::FindComponent<SocialNotConnectedCanvas>();
  if (notice) notice->OnClickClose();
  // True when a notice was found, which lets the caller tell that this press has been used.
  return bool(notice);
}

}  // namespace Quillo
