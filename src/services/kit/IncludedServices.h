#pragma once

#include "engine/values/Archive.h"

namespace Quillo {

// What the kit of this build has. Set by the resource "qopIncludedServices"; without it there is everything.
struct IncludedServices {
  bool appsFlyer = true, adjust = true, analytics = true, banners = true, interstitials = true;
  bool rvs = true, crashTool = true, privacySettings = true, rateUs = true, openAds = true;
  bool rvInter = true, promotion = true, facebook = true, social = true, pushNotifications = true;

  void Fields(Engine::Archive& fields) {
    fields("appsFlyer", appsFlyer)("adjust", adjust)("analytics", analytics)("banners", banners);
    fields("interstitials", interstitials)("rvs", rvs)("crashTool", crashTool)("privacySettings", privacySettings);
    fields("rateUs", rateUs)("openAds", openAds)("rvInter", rvInter)("promotion", promotion)("facebook", facebook);
    fields("social", social)("pushNotifications", pushNotifications);
  }
};

}  // namespace Quillo
