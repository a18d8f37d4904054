/*
 * Dresses one girl: loads her skeleton, then her outfit, and hangs the renderers of each item on
 * the skeleton's bones. For a change, the dress data tells what has to come and go, the loader
 * brings the models, and AddDressModelSets swaps them and records the outcome. While
 * m_DressIsLoading is set, further calls to add or remove items are dropped, and their end actions
 * do not run. Init has to come first, because it makes the dress data and the loader that these
 * calls use.
 */
#include "characters/dress/ZunaRoleDress.h"

#include <algorithm>

#include "characters/dress/ErrorOf.h"
#include "characters/dress/ZunaAssetConfigHolder.h"
#include "characters/dress/ZunaDressStateModel.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/ZunaData.h"

namespace Brisel {

using Engine::Format;
using Engine::GameObject;
using Engine::Include;
using Engine::Ref;
using Engine::SkinnedMeshRenderer;
using Engine::Transform;
using Stay = ZunaLoad::TransStayOption;

namespace {

// Without those that the item's materials were not meant for: they go at the end of the frame.
std::vector<Ref<SkinnedMeshRenderer>> RenderersOf(const GameObject& model) {
  auto renderers = model.GetAllBelow<SkinnedMeshRenderer>(Include::Inactive);
  std::erase_if(renderers, [](const auto& renderer) { return renderer->Object().IsDestroyed(); });
  return renderers;
}

}  // namespace

void ZunaRoleDress::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(dressStateModel);
}

void ZunaRoleDress::Init(const Ref<ZunaRoleDressHolder>& dressHolder) {
  m_DressHolder = dressHolder;
  if (!dressHolder) return LogErrorOf(*this, "Init: dress holder NOT exists!");
  // The dress holder must already be linked below the catalogue, whose items the dress data works
  // with.
  const auto catalogue = dressHolder->ParentHolder().As<ZunaAssetConfigHolder>();
  m_DressData = Engine::Make<ZunaRoleDressData>(catalogue->ItemHolderDic());
  m_DressData->InitBasicCoverItemDic(dressHolder->basicItemIds);
  m_ItemLoader = ZunaLoad::GetOrAddComponent<ZunaDressItemLoader>(&Object());
  m_ItemLoader->LoadItemModel(dressHolder->boneItemId, [this](const auto& skeleton) {
    // Without a skeleton she stays unready, and OnRecordReplaced leaves her alone too.
    if (!skeleton) return;
    InitBoneDic(skeleton);
    PutOnRecord([this](const auto& modelSets) {
      m_DressData->InitBasicRendererDic(modelSets);
      m_IsReady = true;
    });
  });
  // Only a girl who records by now hears of replacements, so SetIsRecordActive belongs before
  // Init.
  if (m_IsRecordActive) dressStateModel->onReplaced.Add(this, &ZunaRoleDress::OnRecordReplaced);
}

void ZunaRoleDress::SetIsRecordActive(bool active) {
  m_IsRecordActive = active;
  // Makes up for a replacement that came while recording was off and was put aside in
  // m_OutfitWaits.
  if (active && m_OutfitWaits) OnRecordReplaced();
}

void ZunaRoleDress::PutOnRecord(std::function<void(const ZunaDressItemModelSets&)> endAction) {
  const Ids saved = GetRecordDressItems();
  // Keeps a saved outfit from being written straight back, while the basic items of a girl without
  // a record do get saved. The flag falls right after the call, which relies on the loader
  // answering within it.
  m_IsFromRecord = !saved.empty();
  AddDressItem(saved.empty() ? m_DressHolder->basicItemIds : saved, std::move(endAction));
  m_IsFromRecord = false;
}

// First on, then off: what comes off last leaves no gap that old clothes would fill. A new player's girls wear what
// they came with, and nothing of the one before.
void ZunaRoleDress::OnRecordReplaced() {
  m_OutfitWaits = !m_IsRecordActive;
  if (!m_IsReady || m_OutfitWaits) return;
  Ids worn = GetRecordDressItems();
  const bool isNew = worn.empty();
  if (isNew) worn = m_DressHolder->basicItemIds;
  m_IsFromRecord = true;
  AddDressItem(worn);
  // Read after the adding, so what the new clothes drove off is no longer listed. If she wears [a,
  // b] and the record says [b, c], c goes on first, then a comes off if it is still there.
  Ids others = GetAllDressIds();
  std::erase_if(others, [&](const std::string& id) { return std::ranges::find(worn, id) != worn.end(); });
  RemoveDressItem(others);
  m_IsFromRecord = false;
  // The flag held back saving in both steps, so the basic outfit is written once here.
  if (isNew) RecordDressItems();
}

void ZunaRoleDress::InitBoneDic(const ObjectRef& skeleton) {
  m_RootBone = &skeleton->GetTransform();
  m_BoneDic.clear();
  skeleton->Walk(Include::Inactive, [&](GameObject& object) {
    // Bones are found by their bare name, so names have to be unique on the skeleton. The first
    // one met is kept, and later ones are only logged.
    if (!m_BoneDic.try_emplace(object.Name(), &object.GetTransform()).second)
      LogErrorOf(*this, Format("InitBoneDic: duplicate bone [{0}] in {1}", object.Name(), skeleton->Name()));
    return false;
  });
}

void ZunaRoleDress::AddDressItem(const Ids& itemIds, std::function<void(const ZunaDressItemModelSets&)> endAction) {
  if (m_DressIsLoading) return;
  // What she already wears comes first in the answer, so the order may differ from the request:
  // with b on, asking for [a, b] gives [b, a].
  ZunaDressItemModelSets result;
  Ids wanted;
  for (const std::string& id : itemIds)
    if (const ModelSet worn = GetDressItem(id))
      result.push_back(worn);
    else
      wanted.push_back(id);
  if (wanted.empty()) {
    if (endAction) endAction(result);
    return;
  }
  m_DressIsLoading = true;
  ZunaRoleDressData::Conflicts conflicts;
  const Ids added = m_DressData->PrepareAddDressItems(wanted, conflicts);
  m_ItemLoader->LoadItemDict(added, [=, this](const ItemModels& itemModels) mutable {
    AddDressModelSets(itemModels, conflicts);
    // Lowered before the end action, so that the action can itself add or remove clothes.
    m_DressIsLoading = false;
    if (!endAction) return;
    // Looked up again by id, so that the answer holds only what is really on her.
    for (const std::string& id : added)
      if (const ModelSet worn = GetDressItem(id)) result.push_back(worn);
    endAction(result);
  });
}

void ZunaRoleDress::AddDressItem(const std::string& itemId, std::function<void(const ModelSet&)> endAction) {
  AddDressItem(Ids{itemId}, [endAction = std::move(endAction)](const ZunaDressItemModelSets& modelSets) {
    // An item that could not be put on is answered with null.
    if (endAction) endAction(modelSets.empty() ? nullptr : modelSets.front());
  });
}

void ZunaRoleDress::RemoveDressItem(const Ids& itemIds, std::function<void()> endAction) {
  if (m_DressIsLoading) return;
  Ids worn;
  for (const std::string& id : itemIds)
    if (ItemIsDressed(id)) worn.push_back(id);
  const auto end = [this, endAction = std::move(endAction)] {
    m_DressIsLoading = false;
    if (endAction) endAction();
  };
  // Nothing to take off: the end action still runs, but nothing is recorded.
  if (worn.empty()) return end();

  ZunaRoleDressData::Conflicts removals;
  const Ids putBack = m_DressData->PrepareRemoveDressItems(worn, removals);
  // Taking clothes off may call for others in their place. When it does not, the loader is passed
  // over, as it refuses an empty request, and the swap only removes.
  if (putBack.empty()) {
    AddDressModelSets({}, removals);
    return end();
  }
  m_DressIsLoading = true;
  m_ItemLoader->LoadItemDict(putBack, [=, this](const ItemModels& itemModels) {
    AddDressModelSets(itemModels, removals);
    end();
  });
}

// Old clothes leave before new ones enter, and the record is written after both, so it holds the
// finished outfit. Conflicts that name an item she does not wear are passed over.
void ZunaRoleDress::AddDressModelSets(const ItemModels& itemModels, const ZunaRoleDressData::Conflicts& conflictDatas) {
  for (const ZunaDressItemConflictData& conflict : conflictDatas) {
    const ModelSet worn = GetDressItem(conflict.itemHolder->id);
    if (!worn) continue;
    m_DressData->RemoveDress(conflict.itemHolder->id);
    for (const auto& renderer : worn->ItemRenderers) renderer->Object().Destroy();
  }
  for (const auto& [item, models] : itemModels) m_DressData->AddDress(PutOnSkeleton(item, models));
  RecordDressItems();
  Engine::Resources::UnloadUnused();
}

// The order matters: bones are matched by the names in the model's own skeleton, so rebinding
// comes first. The renderers then move to her root bone, and only after that can the emptied model
// be destroyed without taking them along.
ZunaRoleDress::ModelSet ZunaRoleDress::PutOnSkeleton(const Ref<ZunaDressItemHolder>& item,
                                                     const ZunaDressItemLoader::Models& models) {
  const ModelSet modelSet = Engine::Make<ZunaDressItemModelSet>(item);
  for (const ObjectRef& model : models) {
    RebindModelBone(model);
    for (const auto& renderer : RenderersOf(*model)) {
      ZunaLoad::SetParent(renderer, m_RootBone, Stay::Local);
      renderer->Object().SetLayer(Object().Layer());
      modelSet->ItemRenderers.push_back(renderer);
    }
    model->Destroy();
  }
  return modelSet;
}

void ZunaRoleDress::RebindModelBone(const ObjectRef& model) {
  const auto renderers = RenderersOf(*model);
  if (renderers.empty()) LogErrorOf(*this, "RebindModelBone: missing smrs for model " + model->Name());
  for (const auto& renderer : renderers) {
    RebindSmrBone(*renderer);
    // Lifts the renderer to the top of the model, because the loop below destroys the other
    // children with all that hangs on them, and a renderer still nested there would go too.
    ZunaLoad::SetParent(renderer, &model->GetTransform(), Stay::Local);
  }
  for (Transform* child : model->GetTransform().Children())
    if (!child->Get<SkinnedMeshRenderer>()) child->Object().Destroy();
}

void ZunaRoleDress::RebindSmrBone(SkinnedMeshRenderer& renderer) {
  std::vector<Ref<Transform>> bones;
  for (const Ref<Transform>& old : renderer.Bones()) {
    const std::string name = old ? old->ObjectName() : "";
    // A missing bone keeps its place as an empty entry, because the mesh's skin weights refer to
    // bones by index. [Hip, X, Head] without X becomes [Hip, none, Head]; leaving X out would
    // shift Head to the wrong index.
    bones.push_back(GetBone(name));
    if (!bones.back())
      LogErrorOf(*this, Format("RebindSmrBone: missing bone [{0}] for {1}", name, renderer.ObjectName()));
  }
  renderer.SetBones(std::move(bones));
  const Ref<Transform> root = renderer.RootBone() ? GetBone(renderer.RootBone()->ObjectName()) : nullptr;
  renderer.SetRootBone(root ? root : m_RootBone);
}

Ref<Transform> ZunaRoleDress::GetBone(const std::string& boneName) const {
  return ZunaDataExtensions::GetValue(m_BoneDic, boneName);
}

// This and the next two only show or hide: the items stay on her, and the record is not touched.
void ZunaRoleDress::SetDressItemsActive(const std::string& itemId, bool active) {
  if (const ModelSet worn = GetDressItem(itemId)) worn->SetIsActive(active);
}
void ZunaRoleDress::SetDressItemsActiveByCategory(const std::string& categoryId, bool active) {
  for (const ModelSet& worn : GetDressItemsByCategory(categoryId)) worn->SetIsActive(active);
}
void ZunaRoleDress::SetDressItemsActiveByCoverLayer(ZunaDressCoverLayer coverLayer, bool active) {
  for (const ModelSet& worn : GetAllDressItems())
    if (worn->ItemHolder->IsCoverLayerConflicted(coverLayer)) worn->SetIsActive(active);
}

// For things outside the catalogue: they follow her bones but stay whole under her own object, and
// are not recorded. A taken id answers false and leaves the object as it was.
bool ZunaRoleDress::AddDressObject(const std::string& id, const ObjectRef& object) {
  if (m_DressObjectDic.contains(id)) return false;
  ZunaLoad::SetParent(object, &GetTransform(), Stay::Non);
  RebindModelBone(object);
  for (const auto& renderer : RenderersOf(*object)) renderer->Object().SetLayer(Object().Layer());
  m_DressObjectDic[id] = object;
  return true;
}

bool ZunaRoleDress::AddDressObject(const std::string& id, const std::string& assetPath) {
  // Checked before instantiating, or a taken id would leave a stray copy below her.
  if (m_DressObjectDic.contains(id)) return false;
  const ObjectRef object = ZunaLoad::Instantiate(assetPath, &GetTransform(), Stay::Non);
  return object && AddDressObject(id, object);
}

ZunaRoleDress::ObjectRef ZunaRoleDress::GetDressObject(const std::string& id) const {
  return ZunaDataExtensions::GetValue(m_DressObjectDic, id);
}

bool ZunaRoleDress::RemoveDressObject(const std::string& id, bool destoryGo) {
  const auto found = m_DressObjectDic.find(id);
  if (found == m_DressObjectDic.end()) return false;
  // This copy keeps hold of the object, since erasing makes the iterator invalid. Without
  // destoryGo it is merely forgotten here and stays where it hangs.
  const ObjectRef object = found->second;
  m_DressObjectDic.erase(found);
  if (destoryGo && object) object->Destroy();
  return true;
}

ZunaRoleDress::Ids ZunaRoleDress::GetRecordDressItems() const {
  // Empty both when recording is off and when nothing was saved; PutOnRecord then takes the basic
  // items.
  return m_IsRecordActive ? dressStateModel->GetRoleDressItems(RecordKey) : Ids();
}

void ZunaRoleDress::RecordDressItems() {
  // Writes the whole outfit, not just the change.
  if (m_IsRecordActive && !m_IsFromRecord) dressStateModel->UpdateRoleDressItems(RecordKey, GetAllDressIds());
}

}  // namespace Brisel
