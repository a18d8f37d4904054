#include "activities/salon/spa/SpaCategory.h"

namespace Game {
namespace {

struct Row {
  const char *plant, *icon, *mask;
};
constexpr Row Rows[] = {
    {"", "null", ""},
    {"spa_plant/cleaner", "spa_category/ico_facialcleanser_01", "Spa/cleanser_002"},
    {"spa_plant/mask", "spa_category/ico_creammask_01", "Spa/mask_004"},
    {"spa_plant/pimple", "spa_category/ico_acnepopper_01", ""},
    {"spa_plant/nosestrip", "spa_category/ico_cleansingstrip_01", "Spa/noseStrip_001"},
    {"spa_plant/steam", "spa_category/ico_steam_01", "Spa/steam_001"},
    {"spa_plant/pouch", "spa_category/ico_eyedark_01", "Spa/pouch_001"},
    {"spa_plant/concealer", "spa_category/ico_conceale_01", "Spa/concealer"},
    {"spa_plant/perfume", "spa_category/ico_perfume_01", ""},
};

bool IsStep(SpaCategory category) { return category >= SpaCategory::Cleanser && category <= SpaCategory::Perfume; }
const Row& Of(SpaCategory category) { return Rows[IsStep(category) ? static_cast<std::size_t>(category) : 0]; }

}  // namespace

std::string SpaCategoryExtensions::GetPlantName(SpaCategory category) { return Of(category).plant; }
std::string SpaCategoryExtensions::GetSpriteName_Normal(SpaCategory category) { return Of(category).icon; }
std::string SpaCategoryExtensions::GetMaskName(SpaCategory category) { return Of(category).mask; }

SpaCategory SpaCategoryExtensions::GetNext(SpaCategory category) {
  if (!IsStep(category)) return SpaCategory::None;
  return category == SpaCategory::Perfume ? category : static_cast<SpaCategory>(static_cast<int>(category) + 1);
}

}  // namespace Game
