#pragma once

#include "characters/dress/ZunaRoleDressItemHolder.h"

namespace Brisel {

// What one girl is offered in one shop.
class ZunaRoleDressSceneHolder : public ZunaHolderBase {
 public:
  std::vector<ZunaRoleDressItemHolder> itemHolders;  // in the order of the shop

  // Only what the catalogue knows.
  const ZunaRoleDressItemDic& CategoryItemHolderDic() const { return m_CategoryItemHolderDic; }
  ZunaRoleDressItemHolders GetItemHolders(const std::string& categoryId) const;
  Engine::Ref<ZunaRoleDressItemHolder> GetItemHolder(const std::string& itemId) const;
  Engine::Ref<ZunaRoleDressItemHolder> GetItemHolder(const std::string& categoryId, const std::string& itemId) const;

  Engine::Ref<ZunaRoleDressItemHolder> GetRandomItemHolder(bool onlyOwned);
  Engine::Ref<ZunaRoleDressItemHolder> GetRandomItemHolder(const std::string& categoryId, bool onlyOwned) const;

  // A whole outfit, or one item of each given category.
  ZunaRoleDressItemHolders GetRandomSuitItemHolders(bool onlyOwned) const;
  ZunaRoleDressItemHolders GetRandomSuitItemHolders(const std::vector<std::string>& categoryIds, bool onlyOwned) const;
  std::vector<std::string> GetRandomSuitItemIds(bool onlyOwned) const;
  std::vector<std::string> GetRandomSuitItemIds(const std::vector<std::string>& categoryIds, bool onlyOwned) const;

  void Fields(Engine::Archive& fields) override;
  void LinkParent(const Engine::Ref<ZunaHolderBase>& parentHolder) override;
  std::string PrintContent(const std::string& indentations) const override;

 private:
  ZunaRoleDressItemDic m_CategoryItemHolderDic;
};

}  // namespace Brisel
