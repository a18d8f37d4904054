/*
 * Lists the layers together with their names; a new enum value has to be added here too.
 */
#include "characters/dress/ZunaDressCoverLayer.h"

namespace Brisel {

// The argument's type picks the overload and its value goes unread. Dress is listed beside its
// parts Top_Coat and Bottom_Pants, with the value 1024 + 131072 = 132096.
std::span<const Engine::EnumName> NamesOf(ZunaDressCoverLayer) {
  using enum ZunaDressCoverLayer;
  return Engine::ReadNamesOf<None, Head_Skin, Head_Eyeball, Head_Eyebrow, Head_Eyelash, Head_Hair, Head_Hat,
                             Head_Glasses, Head_Earring, Top_Skin, Top_Underwear, Top_Coat, Top_Necklace, Top_Bracelet,
                             Top_Gloves, Bottom_Skin, Bottom_Underwear, Bottom_Stocking, Bottom_Pants, Bottom_Shoes,
                             Body, Dress, Spa_Dress>();
}

}  // namespace Brisel
