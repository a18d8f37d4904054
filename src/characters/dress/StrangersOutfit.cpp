/*
 * Draws an outfit as a list of item ids: clothes, then hair, then a head and a body. The shop, if
 * given, supplies the clothes alone; hair comes from the catalogue either way. A category that
 * yields no item is left out, so the length varies.
 */
#include "characters/dress/StrangersOutfit.h"

#include "characters/dress/ZunaAssetControl.h"
#include "characters/dress/ZunaRoleDressSceneHolder.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "framework/modules/ZunaRoot.h"
#include "framework/util/QbTool.h"

namespace Brisel {

std::vector<std::string> StrangersOutfit(const Engine::Ref<ZunaRoleDressSceneHolder>& shop) {
  const auto catalogue = ZunaRoot::GetInstance<ZunaAssetControl>()->ConfigHolder();
  std::vector<std::string> outfit;
  const auto add = [&](const auto& item) {
    if (item) outfit.push_back(item->id);
  };
  std::vector<const char*> clothes = {"dress"};
  // Replaces the list instead of adding to it, so a dress never comes together with a top and a
  // bottom.
  if (QbTool::RandomBool()) clothes = {"top", "bottom"};
  clothes.insert(clothes.end(), {"shoes", "stockings", "accessories"});
  for (const char* category : clothes)
    if (shop)
      add(shop->GetRandomItemHolder(category, false));
    else
      add(catalogue->GetRandomItemHolder(category));
  add(catalogue->GetRandomItemHolder("hair"));

  // One draw serves both ids: 3 gives head_003 and body_003.
  const int look = Engine::Random::Shared().Range(1, 6);
  outfit.push_back(Engine::Format("head_{0:D3}", look));
  outfit.push_back(Engine::Format("body_{0:D3}", look));
  return outfit;
}

}  // namespace Brisel
