#pragma once

#include "engine/values/Names.h"

namespace Brisel {

// The scenes of the game, as everything names them: switching, analytics, saved lists. One that no code speaks of needs
// only its row in the table of places.
enum class ZunaSceneID : std::int32_t {
  None = 0,
  CoverPage = 1,
  Map = 2,
  NailSalon = 4,
  Spa = 5,
  Hairsalon = 6,
  CoverShoot = 7,
  MakeupFace = 11,
  MakeupEyes = 12,
  DressupEclaires = 13,
  DressupRMoney = 14,
  DressupPopShop = 15,
  DressupClubCraze = 16,
  DressupSunSports = 17,
  Contest = 18,
};
std::span<const Engine::EnumName> NamesOf(ZunaSceneID);  // those of the table, too

}  // namespace Brisel
