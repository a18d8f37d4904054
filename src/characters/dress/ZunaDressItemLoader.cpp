/*
 * Turns item ids or holders into model instances below its own transform and hands them to a
 * callback. The entry points all lead to the LoadItemDict that takes holders, which stores the
 * callback under a request id and dispatches the request. ZunaAssetControl loads the assets and
 * answers within that same call; OnDressRequestItemFinish then builds the models, unloads the
 * items and runs the callback. With a ZunaAssetControl listening, the callback has therefore run
 * before the caller gets the id back.
 */
#include "characters/dress/ZunaDressItemLoader.h"

#include <algorithm>

#include "characters/dress/ErrorOf.h"
#include "characters/dress/ZunaAssetControl.h"
#include "characters/dress/ZunaAssetSignals.h"
#include "engine/render/Renderer.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"
#include "engine/world/RunState.h"
#include "framework/load/ZunaLoad.h"

namespace Brisel {

using Engine::Format;
using Engine::GameObject;
using Engine::Ref;

namespace {

// Shared by all loaders, because they hear the same finish signal: with separate counters two of
// them could wait for the same id. It starts at -1 so that the first id is 0.
std::int32_t lastAnonymousId = -1;
const Engine::ResetsWithRun resets([] { lastAnonymousId = -1; });

// Gives the model the item's own materials. Renderers that these are not meant for go.
void LoadModelMaterials(const GameObject& model, const ZunaAssetModelHolder& holder) {
  // Materials that failed to load are left out. If none remains, the model keeps its own materials
  // and all its renderers.
  std::vector<Ref<Engine::Material>> materials;
  for (const ZunaAssetMaterialHolder& each : holder.materialHolders)
    if (each.AssetEntity()) materials.push_back(each.AssetEntity());
  if (materials.empty()) return;
  const std::set<std::string>& targets = holder.TargetSmrSet();
  // With hair as the one target, a renderer named hair gets the materials and one named cap is
  // destroyed with its object. Without targets all renderers get them. Inactive ones are included.
  for (const auto& renderer : model.GetAllBelow<Engine::Renderer>(Engine::Include::Inactive)) {
    if (targets.empty() || targets.contains(renderer->ObjectName()))
      renderer->SetSharedMaterials(materials);
    else
      renderer->Object().Destroy();
  }
}

}  // namespace

std::string ZunaDressItemLoader::NextAnonymousRequestId() { return std::to_string(++lastAnonymousId); }

std::string ZunaDressItemLoader::LoadItemDict(const std::vector<std::string>& itemIds, FinishAction finishAction,
                                              const std::string& requestId) {
  // The catalogue must be loaded by now, as ConfigHolder() is not checked for null.
  const auto items = dressHolderControl->ConfigHolder()->GetItemHolders(itemIds);
  return LoadItemDict(items, std::move(finishAction), requestId);
}

std::string ZunaDressItemLoader::LoadItemDict(const ZunaDressItemHolders& itemHolders, FinishAction finishAction,
                                              const std::string& requestId) {
  if (itemHolders.empty()) return Refuse("item holders is EMPTY !", finishAction);
  const std::string id = requestId.empty() ? NextAnonymousRequestId() : requestId;
  // An id is free again once its answer has come, so this refuses a repeat made while the first
  // request is still open.
  if (RequestIsProcessing(id)) return Refuse(Format("request id [{0}] ALREADY exists!", id), finishAction);
  Listen();
  // Has to be stored before the dispatch: the answer comes during it, and an unknown id is passed
  // over.
  m_ProcessingRequests[id] = std::move(finishAction);
  dressRequestItemHolderSignal->Dispatch(itemHolders, id);
  return id;
}

// The callback still runs, with an empty list, so that a caller who waits for it gets an answer.
// The empty id returned marks the refusal.
std::string ZunaDressItemLoader::Refuse(const std::string& reason, const FinishAction& finishAction) const {
  LogErrorOf(*this, "LoadItems: " + reason);
  if (finishAction) finishAction({});
  return "";
}

std::string ZunaDressItemLoader::LoadItemModelList(const std::string& itemId,
                                                   std::function<void(const Models&)> finishAction) {
  // A single id leads to one entry at most; an empty list, as after a refusal, becomes an empty
  // list of models.
  return LoadItemDict(std::vector{itemId}, [finishAction = std::move(finishAction)](const ItemModels& items) {
    if (finishAction) finishAction(items.empty() ? Models() : items.front().second);
  });
}

std::string ZunaDressItemLoader::LoadItemModel(const std::string& itemId,
                                               std::function<void(const Ref<GameObject>&)> finishAction) {
  return LoadItemModelList(itemId, [finishAction = std::move(finishAction)](const Models& models) {
    // Passes on the first model that could be built, or null if there is none.
    if (finishAction) finishAction(models.empty() ? nullptr : models.front());
  });
}

void ZunaDressItemLoader::OnDressRequestItemFinish(const ZunaDressItemHolders& itemHolders,
                                                   const std::string& requestId) {
  // Answers to other loaders arrive here as well and are passed over.
  if (!RequestIsProcessing(requestId)) return;
  ItemModels all;
  for (const auto& item : itemHolders) {
    // A repeated item yields one entry: a, b, a gives a and b. The first pass has already unloaded
    // it, so a second would find no templates.
    if (std::ranges::find(all, item, &ItemModels::value_type::first) != all.end()) continue;
    all.emplace_back(item, LoadItemModels(*item));
    // Has to come after the models are built, since it clears the templates and materials they are
    // made from.
    item->UnloadAsset();
  }
  const FinishAction finishAction = std::move(m_ProcessingRequests[requestId]);
  m_ProcessingRequests.erase(requestId);  // the action may use the id again
  if (finishAction) finishAction(all);
}

ZunaDressItemLoader::Models ZunaDressItemLoader::LoadItemModels(const ZunaDressItemHolder& item) {
  Models models;
  for (const ZunaAssetModelHolder& holder : item.modelHolders) {
    if (!holder.AssetEntity()) continue;  // the log has said so
    const Ref<GameObject> model =
        ZunaLoad::Instantiate(holder.AssetEntity(), &GetTransform(), ZunaLoad::TransStayOption::Non);
    LoadModelMaterials(*model, holder);
    // The number is the place in modelHolders, not in the result: if the first of two fails to
    // load, the other still ends in _1.
    model->SetName(Format("{0}_{1}", item.id, &holder - item.modelHolders.data()));
    models.push_back(model);
  }
  return models;
}

void ZunaDressItemLoader::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(dressRequestItemHolderSignal, dressRequestItemHolderFinishSignal, dressHolderControl);
}

// Also before the view is registered. Twice counts once.
void ZunaDressItemLoader::Listen() {
  dressRequestItemHolderFinishSignal->Add(this, &ZunaDressItemLoader::OnDressRequestItemFinish);
}

void ZunaDressItemLoader::AddListeners() {
  GameView::AddListeners();
  Listen();
}

void ZunaDressItemLoader::RemoveListeners() {
  dressRequestItemHolderFinishSignal->Remove(this, &ZunaDressItemLoader::OnDressRequestItemFinish);
  GameView::RemoveListeners();
}

}  // namespace Brisel
