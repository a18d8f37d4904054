#pragma once

#include "characters/dress/ZunaDressItemHolder.h"

namespace Brisel {

// Items of one kind. Of a main category a girl always wears something, and it takes part in every random outfit.
class ZunaDressCategoryHolder : public ZunaAssetHolderBase {
 public:
  bool isMain = false;
  std::vector<ZunaDressItemHolder> itemHolders;  // in the order of the shops

  const ZunaDressItemDic& ItemHolderDic() const { return m_ItemHolderDic; }
  Engine::Ref<ZunaDressItemHolder> GetRandomItemHolder();  // none when it is empty

  void Fields(Engine::Archive& fields) override;
  void LoadProcess() override { LoadSubHolderAssets(itemHolders); }
  Engine::Routine LoadAsyncProcess() override { return LoadAsyncSubHolderAssets(itemHolders); }
  void UnloadProcess() override { UnloadSubHolderAssets(itemHolders); }
  void LinkParent(const Engine::Ref<ZunaHolderBase>& parentHolder) override;
  std::string PrintContent(const std::string& indentations) const override;

 private:
  ZunaDressItemDic m_ItemHolderDic;
};

}  // namespace Brisel
