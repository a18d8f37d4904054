/*
 * Scores the girls' looks by whether their clothes come from suiting shops, and by the salons and
 * shops that were visited. The caller supplies the test for a shop, so the same sum serves any
 * theme. Clothes are judged for the group as a whole, not girl by girl.
 */
#include "game/shows/FashionScore.h"

#include <algorithm>

#include "characters/dress/ZunaRoleEntity.h"
#include "engine/device/Console.h"
#include "game/shell/GameGlobalData.h"

namespace Game {
namespace {

using Data = GameGlobalData;

// Points for a category. What does not suit has a value of its own too.
struct Clothes {
  const char* category;
  int match, notMatch;
};
constexpr Clothes InsteadOfADress[] = {{"top", Data::TopMatch, Data::TopNotMatch},
                                       {"bottom", Data::ButtonMatch, Data::ButtonNotMatch}};
constexpr Clothes WithAll[] = {{"shoes", Data::ShoesMatch, Data::ShoesNotMatch},
                               {"stockings", Data::SocksMatch, Data::SocksNotMatch},
                               {"accessories", Data::AccessoriesMatch, Data::AccessoriesNotMatch}};

// Points for a kind of visit, by video or free; a visit earns one of them, not both.
struct Visit {
  SceneStatusType kind;
  int byVideo, free;
};
constexpr Visit Visits[] = {{SceneStatusType::SPA, Data::SPARVScore, Data::SPAFreeScore},
                            {SceneStatusType::Nail, Data::NailSalonRVScore, Data::NailSalonFreeScore},
                            {SceneStatusType::Hair, Data::HairSalonRVScore, Data::HairSalonFreeScore},
                            {SceneStatusType::Makeup, Data::MakeupRVScore, Data::MakeupFreeScore},
                            {SceneStatusType::Dressup, Data::DUShopsRVScore, Data::DUShopsFreeScore}};

}  // namespace

// One item on one girl is enough, and the search ends there. An item sold in several shops suits
// if one of them does. With no girls the answer is false.
bool WearSuiting(const Girls& girls, const std::string& category, const ShopSuits& suits) {
  for (const auto& girl : girls)
    for (const std::string& item : girl->Dress()->GetDressIdsByCategory(category))
      for (const auto& shop : girl->Dress()->DressHolder()->GetSceneHoldersContainItem(item))
        if (suits(shop->id)) return true;
  return false;
}

int FashionScore(const Girls& girls, const GameGlobalData& global, const ShopSuits& suits) {
  // Without this, a player who has been nowhere would still be given the notMatch values.
  if (global.IsNotEnterAnyScene()) return 0;
  int score = 0;
  const auto count = [&](const Clothes& clothes) {
    score += WearSuiting(girls, clothes.category, suits) ? clothes.match : clothes.notMatch;
  };
  // A suiting dress takes the place of top and bottom. If nobody wears one, those two are counted
  // instead, each with its match or notMatch value.
  if (WearSuiting(girls, "dress", suits))
    score += Data::DressMatch;
  else
    std::ranges::for_each(InsteadOfADress, count);
  std::ranges::for_each(WithAll, count);
  for (const Visit& visit : Visits) {
    // The video is asked about first, so a scene noted both ways counts as byVideo. One noted
    // neither way adds nothing.
    if (global.GetRVScene(visit.kind))
      score += visit.byVideo;
    else if (global.GetEnterScene(visit.kind))
      score += visit.free;
  }
  Engine::LogError("fashionScore is : " + std::to_string(score));
  return score;
}

}  // namespace Game
