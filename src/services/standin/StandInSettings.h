#pragma once

#include <string>

#include "engine/values/Archive.h"
#include "services/PermissionState.h"

namespace Quillo {

// An enumerator that stands in texts by its name.
template <Engine::Enumeration T>
struct Named {
  T value = T();

  operator T() const { return value; }
  std::string ToText() const { return Engine::NameOf(value); }
  bool FromText(const std::string& text) {
    const auto read = Engine::ParseEnum<T>(text);
    if (read) value = *read;
    return read.has_value();
  }
};

enum class Viewer : std::int32_t { byHand, watches, leaves };  // who closes what the kit shows, and when
inline std::span<const Engine::EnumName> NamesOf(Viewer) { return Engine::ReadNames<Viewer>(); }

// How the stand-in behaves. Only what a player asks for is there by default: no child meets an empty advertisement at
// every door. The configuration "standin" and the script line `kit KEY VALUE` change it.
struct StandInSettings {
  bool classes = true;  // whether the device has the kit at all
  bool online = true;
  float delay = 0;  // seconds before each message

  bool videos = true;
  bool interstitials = false;
  bool crossPromotion = false;
  bool moreApps = false;
  bool accepts = true;  // shows what is ready
  Named<Viewer> viewer;

  bool ageGate = false;
  bool album = true;  // takes pictures
  Named<PermissionState> permission = {PermissionState::granted};

  void Fields(Engine::Archive& fields) {
    fields("classes", classes)("online", online)("delay", delay);
    fields("videos", videos)("interstitials", interstitials)("crossPromotion", crossPromotion)("moreApps", moreApps);
    fields("accepts", accepts)("viewer", viewer);
    fields("ageGate", ageGate)("album", album)("permission", permission);
  }
};

}  // namespace Quillo
