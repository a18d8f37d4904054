/*
 * Narrows lists of offered items to owned or unowned ones, and draws from them by chance.
 * `IsOwned` is the test behind both lists, and `Filter` applies it while keeping the order.
 * `RandomSuitOf` draws through `RandomOf`, which looks up the state model itself, whereas the list
 * functions are given one.
 */
#include "characters/dress/DressOffers.h"

#include "characters/dress/ZunaAssetConfigHolder.h"
#include "characters/dress/ZunaDressStateModel.h"
#include "framework/modules/ZunaRoot.h"
#include "framework/util/ZunaData.h"
#include "framework/util/ZunaRandomIdGenerator.h"

namespace Brisel {
namespace {

bool IsOwned(const ZunaRoleDressItemHolder& entry, const ZunaDressStateModel& stateModel, bool byVideoToo) {
  // A price of 0 or less settles it before the state model is asked, so free items count as owned
  // without a purchase.
  return entry.price <= 0 || stateModel.IsItemPurchased(entry.id) ||
         (byVideoToo && stateModel.IsTempUnlocked(entry.id));
}

template <class Condition>
ZunaRoleDressItemHolders Filter(const ZunaRoleDressItemHolders& entries, const Condition& fits) {
  ZunaRoleDressItemHolders found;
  for (const auto& entry : entries)
    if (fits(*entry)) found.push_back(entry);
  return found;
}

}  // namespace

ZunaRoleDressItemHolders OwnedOf(const ZunaRoleDressItemHolders& entries, const ZunaDressStateModel& stateModel,
                                 bool containTempOwned) {
  return Filter(entries, [&](const auto& entry) { return IsOwned(entry, stateModel, containTempOwned); });
}

ZunaRoleDressItemHolders UnOwnedOf(const ZunaRoleDressItemHolders& entries, const ZunaDressStateModel& stateModel,
                                   bool containTempOwned) {
  // The flag is turned round here. An item that costs 50 and is open only by video is listed with
  // true and left out with false; with true it is therefore in the answer of `OwnedOf` as well.
  return Filter(entries, [&](const auto& entry) { return !IsOwned(entry, stateModel, !containTempOwned); });
}

Engine::Ref<ZunaRoleDressItemHolder> RandomOf(const ZunaRoleDressItemHolders& entries, bool onlyOwned) {
  if (!onlyOwned) return ZunaData::GetRandomItem(entries);
  return ZunaData::GetRandomItem(OwnedOf(entries, *ZunaRoot::GetInstance<ZunaDressStateModel>(), true));
}

ZunaRoleDressItemHolders RandomSuitOf(const ZunaRoleDressItemDic& categories, const ZunaAssetConfigHolder& catalogue,
                                      bool onlyOwned) {
  std::vector<std::string> all;
  for (const auto& [categoryId, entries] : categories) all.push_back(categoryId);
  const std::vector<std::string> chosen = catalogue.GetRandomSuitCategoryIds(all);

  ZunaRoleDressItemHolders suit;
  ZunaRandomIdGenerator order(static_cast<int>(chosen.size()));
  for (std::size_t i = 0; i < chosen.size(); ++i) {
    // The chosen ids are a selection from the keys of `categories`, so `at` below finds each of
    // them.
    const std::string& categoryId = chosen[static_cast<std::size_t>(order.RandomId())];
    // A category with nothing to draw, such as one of which the player owns no item, is skipped;
    // the suit may be shorter than `chosen`, or empty.
    if (const auto entry = RandomOf(categories.at(categoryId), onlyOwned)) suit.push_back(entry);
  }
  return suit;
}

std::vector<std::string> IdsOf(const ZunaRoleDressItemHolders& entries) {
  std::vector<std::string> ids;
  for (const auto& entry : entries) ids.push_back(entry->id);
  return ids;
}

}  // namespace Brisel
