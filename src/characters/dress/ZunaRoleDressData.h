#pragma once

// Keeps the books of one girl's outfit, and knows the rules of dressing: what comes off when something goes on, and
// what is put back so that no main layer stays bare. It moves no models itself.

#include <optional>

#include "characters/dress/ZunaDressItemModelSet.h"

namespace Brisel {

struct ZunaDressItemConflictData {
  Engine::Ref<ZunaDressItemHolder> itemHolder;  // it has to come off
};

class ZunaRoleDressData {
 public:
  using Ids = std::vector<std::string>;
  using ModelSet = Engine::Ref<ZunaDressItemModelSet>;
  using Conflicts = std::vector<ZunaDressItemConflictData>;
  using Renderer = Engine::Ref<Engine::SkinnedMeshRenderer>;

  explicit ZunaRoleDressData(const ZunaDressItemDic& itemHolders) : m_ItemHolderDic(itemHolders) {}

  void AddDress(const ModelSet& modelSet);
  void RemoveDress(const std::string& itemId);
  ModelSet GetDress(const std::string& itemId) const;
  bool ItemIsDressed(const std::string& itemId) const { return bool(GetDress(itemId)); }

  // In the order of their places. What is put on takes the place that was left last, if there is one.
  Ids GetDressIdsByCategory(const std::string& categoryId) const;
  ZunaDressItemModelSets GetDressItemsByCategory(const std::string& categoryId) const;
  Ids GetAllDressIds() const;
  ZunaDressItemModelSets GetAllDressItems() const;

  void InitBasicCoverItemDic(const Ids& itemIds);

  // The renderers of her body by name, as whatever she wears provides them now.
  void InitBasicRendererDic(const ZunaDressItemModelSets& modelSets);
  Renderer GetRenderer(const std::string& rendererName) const;
  bool IsBasicChanged = false;  // since somebody last looked

  // What to load and put on, and what to take off, for a request to wear items or to take some off.
  Ids PrepareAddDressItems(const Ids& itemIds, Conflicts& conflictDatas) const;
  Ids PrepareRemoveDressItems(const Ids& itemIds, Conflicts& conflictDatas) const;

  // Adds the item to those that go on, if it gets in nobody's way.
  void TryFillUpDressItem(const Engine::Ref<ZunaDressItemHolder>& itemHolder, Ids& shouldAddedItemIds,
                          const Ids& currItemIds, bool onlyInMainCategory) const;

  // With everything that she wears, with the items of a list, or with one item; that may be none.
  Conflicts GetDressConflictDatas(const Engine::Ref<ZunaDressItemHolder>& itemHolder) const;
  Conflicts GetDressConflictDatas(const Engine::Ref<ZunaDressItemHolder>& itemHolder, const Ids& checkedItemIds) const;
  static std::optional<ZunaDressItemConflictData> GetDressConflictData(
      const Engine::Ref<ZunaDressItemHolder>& newItemHolder, const Engine::Ref<ZunaDressItemHolder>& oldItemHolder);

 private:
  struct LastCover {
    ZunaDressCoverLayer layer;
    Engine::Ref<ZunaDressItemHolder> item;
  };

  Engine::Ref<ZunaDressItemHolder> FindItem(const std::string& itemId) const;
  Ids KeptIds(const Conflicts& conflicts) const;
  void FillUp(Ids& shouldAddedItemIds, const Ids& currItemIds) const;
  void RememberCover(const Engine::Ref<ZunaDressItemHolder>& item);

  const ZunaDressItemDic& m_ItemHolderDic;
  ZunaDressItemModelSets m_Worn;          // none where something was taken off
  std::vector<std::size_t> m_FreePlaces;  // in m_Worn, the one left last at the end
  std::vector<LastCover> m_LastCovers;    // the main item that last came off each layer, the newest at the end
  Ids m_BasicItemIds;
  Engine::OrderedMap<std::string, Renderer> m_BasicRendererDic;
};

}  // namespace Brisel
