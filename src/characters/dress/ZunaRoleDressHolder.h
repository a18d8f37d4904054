#pragma once

// What one girl may wear, or every girl who has no list of her own: her skeleton, her first outfit and the offers of
// the shops. Lists are empty where nothing is found.

#include "characters/dress/DressOffers.h"
#include "characters/dress/ZunaRoleDressSceneHolder.h"

namespace Brisel {

class ZunaRoleDressHolder : public ZunaHolderBase {
 public:
  using Entry = Engine::Ref<ZunaRoleDressItemHolder>;
  using Entries = ZunaRoleDressItemHolders;
  using Scene = Engine::Ref<ZunaRoleDressSceneHolder>;
  using Ids = std::vector<std::string>;

  std::string boneItemId = "player";
  Ids basicItemIds = {"head", "body"};
  std::vector<ZunaRoleDressSceneHolder> sceneHolders;
  bool enableShadow = false;

  const Engine::OrderedMap<std::string, Scene>& SceneHolderDic() const { return m_SceneHolderDic; }
  Scene GetSceneHolder(const std::string& sceneId) const;
  std::vector<Scene> GetSceneHoldersContainCategory(const std::string& categoryId) const;
  std::vector<Scene> GetSceneHoldersContainItem(const std::string& itemId) const;
  std::vector<Scene> GetSceneHoldersContainItem(const std::string& categoryId, const std::string& itemId) const;

  // Of any shop, of any that has the category, or of a given one.
  Entry GetRandomItemHolder(bool onlyOwned) const;
  Entry GetRandomItemHolder(const std::string& categoryId, bool onlyOwned) const;
  Entry GetRandomItemHolder(const std::string& sceneId, const std::string& categoryId, bool onlyOwned) const;

  // A whole outfit from all shops, from some, or from one. Without categories any may take part.
  Entries GetRandomSuitItemHolders(bool onlyOwned) const;
  Entries GetRandomSuitItemHolders(const Ids& sceneIds, bool onlyOwned) const;
  Entries GetRandomSuitItemHolders(const Ids& sceneIds, const Ids& categoryIds, bool onlyOwned) const;
  Entries GetRandomSuitItemHolders(const std::string& sceneId, bool onlyOwned) const;
  Entries GetRandomSuitItemHolders(const std::string& sceneId, const Ids& categoryIds, bool onlyOwned) const;
  template <class... Arguments>
  Ids GetRandomSuitItemIds(const Arguments&... arguments) const {
    return IdsOf(GetRandomSuitItemHolders(arguments...));
  }

  // By category; an item that two of the shops offer is there twice.
  ZunaRoleDressItemDic CollectAllCategoryItemHolders(const Ids& sceneIds, const Ids& categoryIds) const;

  Entries GetUnOwnedItemHolders(bool containTempOwned);
  Entries GetUnOwnedItemHolders(const Ids& categoryIds, bool containTempOwned) const;
  static Entries GetOwnedItemHoldersInList(const Entries& entries, const ZunaDressStateModel& stateModel,
                                           bool containTempOwned) {
    return OwnedOf(entries, stateModel, containTempOwned);
  }
  static Entries GetUnOwnedItemHoldersInList(const Entries& entries, const ZunaDressStateModel& stateModel,
                                             bool containTempOwned) {
    return UnOwnedOf(entries, stateModel, containTempOwned);
  }

  void Fields(Engine::Archive& fields) override;
  void LinkParent(const Engine::Ref<ZunaHolderBase>& parentHolder) override;
  std::string PrintContent(const std::string& indentations) const override;

 private:
  template <class Condition>
  std::vector<Scene> ScenesWhere(const Condition& fits) const;

  Engine::OrderedMap<std::string, Scene> m_SceneHolderDic;
};

}  // namespace Brisel
