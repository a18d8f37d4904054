#include "characters/dress/ZunaDressCoverLayer.h"

namespace Brisel {
namespace {

constexpr Engine::EnumName Line(const char* name, ZunaDressCoverLayer value) {
  return {name, static_cast<std::int64_t>(value)};
}

using enum ZunaDressCoverLayer;
constexpr Engine::EnumName Names[] = {
    Line("None", None),
    Line("Head_Skin", Head_Skin),
    Line("Head_Eyeball", Head_Eyeball),
    Line("Head_Eyebrow", Head_Eyebrow),
    Line("Head_Eyelash", Head_Eyelash),
    Line("Head_Hair", Head_Hair),
    Line("Head_Hat", Head_Hat),
    Line("Head_Glasses", Head_Glasses),
    Line("Head_Earring", Head_Earring),
    Line("Top_Skin", Top_Skin),
    Line("Top_Underwear", Top_Underwear),
    Line("Top_Coat", Top_Coat),
    Line("Top_Necklace", Top_Necklace),
    Line("Top_Bracelet", Top_Bracelet),
    Line("Top_Gloves", Top_Gloves),
    Line("Bottom_Skin", Bottom_Skin),
    Line("Bottom_Underwear", Bottom_Underwear),
    Line("Bottom_Stocking", Bottom_Stocking),
    Line("Bottom_Pants", Bottom_Pants),
    Line("Bottom_Shoes", Bottom_Shoes),
    Line("Body", Body),
    Line("Dress", Dress),
    Line("Spa_Dress", Spa_Dress),
};

}  // namespace

std::span<const Engine::EnumName> NamesOf(ZunaDressCoverLayer) { return Names; }

}  // namespace Brisel
