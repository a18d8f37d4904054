/*
 * A location is a value made of one string, so two are equal whenever their names match, case
 * included. NameToEvent answers a location and enters it in a shared list, which Events shows; the
 * explicit constructor makes one without entering it.
 */
#pragma once

// A named place of the game where the publisher may show something: between scenes, on the more-apps button.

#include <compare>
#include <string>
#include <vector>

namespace Quillo {

class ApplicationLocation {
 public:
  // These are initialised at run time, in no set order against the statics of other source files,
  // so another static initializer can't count on their names.
  static const ApplicationLocation AppLoaded;
  static const ApplicationLocation MoreApps;
  static const ApplicationLocation MoreAppsInSeries;
  static const ApplicationLocation Terminated;
  static const ApplicationLocation SceneStart;
  static const ApplicationLocation SceneEnd;
  static const ApplicationLocation FocusGained;
  static const ApplicationLocation FocusLost;
  static const ApplicationLocation GameOver;
  static const ApplicationLocation LevelStart;
  static const ApplicationLocation LevelEnd;
  static const ApplicationLocation GameStart;
  static const ApplicationLocation RewardedAds;
  static const ApplicationLocation Interstitial;
  static const ApplicationLocation BannerAds;
  static const ApplicationLocation SceneTransitions;

  ApplicationLocation() = default;  // none
  explicit ApplicationLocation(std::string name) : _name(std::move(name)) {}

  // Adds the name to the known ones.
  static ApplicationLocation NameToEvent(const std::string& name);
  // This is the live list: a later NameToEvent may grow it and invalidate iterators.
  static const std::vector<ApplicationLocation>& Events() { return s_nameToEvent(); }

  const std::string& Name() const { return _name; }
  explicit operator bool() const { return !_name.empty(); }
  auto operator<=>(const ApplicationLocation&) const = default;

 private:
  static std::vector<ApplicationLocation>& s_nameToEvent();

  std::string _name;
};

}  // namespace Quillo
