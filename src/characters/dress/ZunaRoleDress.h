#pragma once

// What one girl wears. It puts catalogue items on her skeleton and takes them off again, by the rules of
// `ZunaRoleDressData`, and saves her outfit. Everything is done when a call returns.
//
//   girl->Dress()->AddDressItem("hiphop_dress_001");

#include <functional>
#include <unordered_map>

#include "characters/dress/IZunaRoleBodyProvider.h"
#include "characters/dress/ZunaDressItemLoader.h"
#include "characters/dress/ZunaRoleDressData.h"
#include "characters/dress/ZunaRoleDressHolder.h"
#include "ui/views/GameView.h"

namespace Brisel {

class ZunaDressStateModel;

class ZunaRoleDress : public Quillo::GameView, public IZunaRoleBodyProvider {
 public:
  using Ids = std::vector<std::string>;
  using ModelSet = Engine::Ref<ZunaDressItemModelSet>;
  using ObjectRef = Engine::Ref<Engine::GameObject>;

  std::string RecordKey;  // set before `Init`

  // With an active record she begins in her saved outfit, and each change is saved. While it is switched off she tries
  // things on; an outfit that the server brings meanwhile waits until it is active again.
  bool IsRecordActive() const { return m_IsRecordActive; }
  void SetIsRecordActive(bool active);

  void Init(const Engine::Ref<ZunaRoleDressHolder>& dressHolder);
  bool IsReady() const { return m_IsReady; }  // her first outfit is on
  bool DressIsLoading() const { return m_DressIsLoading; }
  const Engine::Ref<ZunaRoleDressHolder>& DressHolder() const { return m_DressHolder; }
  Engine::Ref<ZunaRoleDressSceneHolder> GetDressSceneHolder(const std::string& sceneId) const {
    return m_DressHolder->GetSceneHolder(sceneId);
  }

  // The action, which may be none, gets what she wears of the items now, and what was put back with them. While a
  // change is under way, further ones are dropped.
  void AddDressItem(const Ids& itemIds, std::function<void(const ZunaDressItemModelSets&)> endAction = nullptr);
  void AddDressItem(const std::string& itemId, std::function<void(const ModelSet&)> endAction = nullptr);
  void RemoveDressItem(const Ids& itemIds, std::function<void()> endAction = nullptr);
  void RemoveDressItem(const std::string& itemId, std::function<void()> endAction = nullptr) {
    RemoveDressItem(Ids{itemId}, std::move(endAction));
  }

  bool ItemIsDressed(const std::string& itemId) const { return m_DressData->ItemIsDressed(itemId); }
  ModelSet GetDressItem(const std::string& itemId) const { return m_DressData->GetDress(itemId); }
  Ids GetDressIdsByCategory(const std::string& categoryId) const {
    return m_DressData->GetDressIdsByCategory(categoryId);
  }
  ZunaDressItemModelSets GetDressItemsByCategory(const std::string& categoryId) const {
    return m_DressData->GetDressItemsByCategory(categoryId);
  }
  Ids GetAllDressIds() const { return m_DressData->GetAllDressIds(); }
  ZunaDressItemModelSets GetAllDressItems() const { return m_DressData->GetAllDressItems(); }

  // Shows or hides what she wears.
  void SetDressItemsActive(const std::string& itemId, bool active);
  void SetDressItemsActiveByCategory(const std::string& categoryId, bool active);
  void SetDressItemsActiveByCoverLayer(ZunaDressCoverLayer coverLayer, bool active);

  // Other things that move with her skeleton, by an id of the caller's. False when the id is taken, or is not there.
  bool AddDressObject(const std::string& id, const ObjectRef& object);
  bool AddDressObject(const std::string& id, const std::string& assetPath);
  ObjectRef GetDressObject(const std::string& id) const;
  bool RemoveDressObject(const std::string& id, bool destoryGo);

  // Binds a model's meshes to her skeleton; what else the model brought goes.
  void RebindModelBone(const ObjectRef& model);

  Engine::Ref<Engine::Transform> GetBone(const std::string& boneName) const override;
  Engine::Ref<Engine::SkinnedMeshRenderer> GetRenderer(const std::string& rendererName) const override {
    return m_DressData->GetRenderer(rendererName);
  }
  bool IsRendererDirty() const override { return m_DressData->IsBasicChanged; }
  void SetIsRendererDirty(bool isDirty) override { m_DressData->IsBasicChanged = isDirty; }

  Ids GetRecordDressItems() const;  // empty when nothing is saved, or nothing shall be
  void RecordDressItems();

  void Wire(Engine::Injector& from) override;

 private:
  using ItemModels = ZunaDressItemLoader::ItemModels;

  void PutOnRecord(std::function<void(const ZunaDressItemModelSets&)> endAction);
  void OnRecordReplaced();
  void InitBoneDic(const ObjectRef& skeleton);
  void AddDressModelSets(const ItemModels& itemModels, const ZunaRoleDressData::Conflicts& conflictDatas);
  ModelSet PutOnSkeleton(const Engine::Ref<ZunaDressItemHolder>& item, const ZunaDressItemLoader::Models& models);
  void RebindSmrBone(Engine::SkinnedMeshRenderer& renderer);

  Engine::Ref<ZunaDressStateModel> dressStateModel;

  Engine::Ref<ZunaRoleDressHolder> m_DressHolder;
  Engine::Ref<ZunaDressItemLoader> m_ItemLoader;
  Engine::Ref<ZunaRoleDressData> m_DressData;
  std::unordered_map<std::string, Engine::Ref<Engine::Transform>> m_BoneDic;
  Engine::Ref<Engine::Transform> m_RootBone;  // the top of the skeleton
  std::unordered_map<std::string, ObjectRef> m_DressObjectDic;
  bool m_IsRecordActive = false;
  bool m_OutfitWaits = false;
  bool m_IsReady = false;
  bool m_DressIsLoading = false;
  bool m_IsFromRecord = false;  // what she puts on right now; it is saved already
};

}  // namespace Brisel
