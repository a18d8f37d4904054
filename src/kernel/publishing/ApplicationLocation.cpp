/*
 * Defines the built-in locations and the list of names handed to NameToEvent. The constants are
 * made by NameToEvent themselves, so initialising them fills the list in the order below, after
 * whatever another file's initializer has added sooner.
 */
#include "kernel/publishing/ApplicationLocation.h"

#include <algorithm>

namespace Quillo {

const ApplicationLocation ApplicationLocation::AppLoaded = NameToEvent("sessionStart");
const ApplicationLocation ApplicationLocation::MoreApps = NameToEvent("moreApps");
const ApplicationLocation ApplicationLocation::MoreAppsInSeries = NameToEvent("MoreAppsInSeries");
const ApplicationLocation ApplicationLocation::Terminated = NameToEvent("SessionEnded");
const ApplicationLocation ApplicationLocation::SceneStart = NameToEvent("SceneStart");
const ApplicationLocation ApplicationLocation::SceneEnd = NameToEvent("SceneEnd");
const ApplicationLocation ApplicationLocation::FocusGained = NameToEvent("FocusGained");
const ApplicationLocation ApplicationLocation::FocusLost = NameToEvent("FocusLost");
const ApplicationLocation ApplicationLocation::GameOver = NameToEvent("GameOver");
const ApplicationLocation ApplicationLocation::LevelStart = NameToEvent("LevelStart");
const ApplicationLocation ApplicationLocation::LevelEnd = NameToEvent("LevelEnd");
const ApplicationLocation ApplicationLocation::GameStart = NameToEvent("GameStart");
const ApplicationLocation ApplicationLocation::RewardedAds = NameToEvent("RewardedAds");
const ApplicationLocation ApplicationLocation::Interstitial = NameToEvent("interstitial");
const ApplicationLocation ApplicationLocation::BannerAds = NameToEvent("BannerAds");
const ApplicationLocation ApplicationLocation::SceneTransitions = NameToEvent("sceneTransitions");

// A static inside the function exists from the first call on, so the constants above can use it
// while statics are still being initialised, whatever the order of the files.
std::vector<ApplicationLocation>& ApplicationLocation::s_nameToEvent() {
  static std::vector<ApplicationLocation> known;
  return known;
}

// A name is entered once; a repeat gets an equal location back and leaves the list alone. Case
// counts, so "GameStart" and "gameStart" would be two entries.
ApplicationLocation ApplicationLocation::NameToEvent(const std::string& name) {
  const ApplicationLocation location(name);
  if (std::ranges::find(s_nameToEvent(), location) == s_nameToEvent().end()) s_nameToEvent().push_back(location);
  return location;
}

}  // namespace Quillo
