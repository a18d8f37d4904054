#pragma once

// The root of the dress catalogue: all that can be worn, what each girl is offered, and how the bodies are built. Its
// files are read and linked once, then everybody looks things up here.

#include "characters/dress/ZunaDressCategoryHolder.h"
#include "characters/dress/ZunaRoleBodyHolder.h"
#include "characters/dress/ZunaRoleDressHolder.h"

namespace Brisel {

class ZunaDressCategoryConfigHolder : public ZunaAssetJsonHolder<ZunaDressCategoryHolder> {};
class ZunaRoleDressConfigHolder : public ZunaAssetJsonHolder<ZunaRoleDressHolder> {};
class ZunaRoleBodyConfigHolder : public ZunaAssetJsonHolder<ZunaRoleBodyHolder> {};

class ZunaAssetConfigHolder : public ZunaAssetHolderBase {
 public:
  template <class T>
  using Dic = Engine::OrderedMap<std::string, Engine::Ref<T>>;

  std::vector<ZunaDressCategoryConfigHolder> categoryConfigHolders;
  std::vector<ZunaRoleDressConfigHolder> roleDressConfigHolders;
  std::vector<ZunaRoleBodyConfigHolder> roleBodyConfigHolders;

  const Dic<ZunaDressCategoryHolder>& CategoryHolderDic() const { return m_CategoryHolderDic; }
  const ZunaDressItemDic& ItemHolderDic() const { return m_ItemHolderDic; }
  const Dic<ZunaRoleDressHolder>& RoleDressHolderDic() const { return m_RoleDressHolderDic; }
  const Dic<ZunaRoleBodyHolder>& RoleBodyHolderDic() const { return m_RoleBodyHolderDic; }

  // None for an id that is not there.
  Engine::Ref<ZunaDressCategoryHolder> GetCategoryHolder(const std::string& categoryId) const;
  Engine::Ref<ZunaDressItemHolder> GetItemHolder(const std::string& itemId) const;
  Engine::Ref<ZunaDressItemHolder> GetItemHolder(const std::string& categoryId, const std::string& itemId) const;
  ZunaDressItemHolders GetItemHolders(const std::vector<std::string>& itemIds) const;  // leaves out unknown ones

  // The girl's own, or else the one for all.
  Engine::Ref<ZunaRoleDressHolder> GetRoleDressHolder(const std::string& roleId) const;
  Engine::Ref<ZunaRoleBodyHolder> GetRoleBodyHolder(const std::string& roleId) const;

  Engine::Ref<ZunaDressItemHolder> GetRandomItemHolder() const;
  Engine::Ref<ZunaDressItemHolder> GetRandomItemHolder(const std::string& categoryId) const;

  // Among what the girl is offered: `GetRandomItemHolder` of her `ZunaRoleDressHolder` takes the other arguments.
  template <class... Arguments>
  Engine::Ref<ZunaRoleDressItemHolder> GetRoleRandomItemHolder(const std::string& roleId,
                                                               const Arguments&... arguments) const {
    const Engine::Ref<ZunaRoleDressHolder> role = GetRoleDressHolder(roleId);
    return role ? role->GetRandomItemHolder(arguments...) : nullptr;
  }

  // Those that take part in a random outfit: main ones always, others every second time.
  std::vector<std::string> GetRandomSuitCategoryIds(const std::vector<std::string>& categoryIds) const;

  void Fields(Engine::Archive& fields) override;
  void LoadProcess() override;
  Engine::Routine LoadAsyncProcess() override;
  void UnloadProcess() override;

  // Throws when an id is there twice.
  void LinkParent(const Engine::Ref<ZunaHolderBase>& parentHolder) override;
  std::string PrintContent(const std::string& indentations) const override;

 private:
  void LinkCategories();

  Dic<ZunaDressCategoryHolder> m_CategoryHolderDic;
  ZunaDressItemDic m_ItemHolderDic;
  Dic<ZunaRoleDressHolder> m_RoleDressHolderDic;
  Dic<ZunaRoleBodyHolder> m_RoleBodyHolderDic;
};

}  // namespace Brisel
