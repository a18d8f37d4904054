#pragma once

// Builds the models of catalogue items for one girl, below her object. It asks the asset control for them; all loaders
// hear all answers, and each takes those to its own requests.

#include <functional>
#include <map>

#include "characters/dress/ZunaDressItemHolder.h"
#include "ui/views/GameView.h"

namespace Brisel {

class ZunaAssetControl;
struct ZunaAssetRequestDressItemHolderSignal;
struct ZunaAssetRequestDressItemHolderFinishSignal;

class ZunaDressItemLoader : public Quillo::GameView {
 public:
  using Models = std::vector<Engine::Ref<Engine::GameObject>>;
  using ItemModels = std::vector<std::pair<Engine::Ref<ZunaDressItemHolder>, Models>>;  // in the order of the request
  using FinishAction = std::function<void(const ItemModels&)>;

  // Answers the id of the request, which is made up when none is given. The action, which may be none, normally runs
  // within the call. An empty request, or an id that is under way, gets no models and no id.
  std::string LoadItemDict(const std::vector<std::string>& itemIds, FinishAction finishAction,
                           const std::string& requestId = "");
  std::string LoadItemDict(const ZunaDressItemHolders& itemHolders, FinishAction finishAction,
                           const std::string& requestId = "");
  std::string LoadItemModelList(const std::string& itemId, std::function<void(const Models&)> finishAction);
  std::string LoadItemModel(const std::string& itemId,
                            std::function<void(const Engine::Ref<Engine::GameObject>&)> finishAction);

  void CancelRequest(const std::string& requestId) { m_ProcessingRequests.erase(requestId); }
  bool HasProcessingRequest() const { return !m_ProcessingRequests.empty(); }
  bool RequestIsProcessing(const std::string& requestId) const { return m_ProcessingRequests.contains(requestId); }
  static std::string NextAnonymousRequestId();

  void OnDressRequestItemFinish(const ZunaDressItemHolders& itemHolders, const std::string& requestId);

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  std::string Refuse(const std::string& reason, const FinishAction& finishAction) const;
  void Listen();
  Models LoadItemModels(const ZunaDressItemHolder& item);

  Engine::Ref<ZunaAssetRequestDressItemHolderSignal> dressRequestItemHolderSignal;
  Engine::Ref<ZunaAssetRequestDressItemHolderFinishSignal> dressRequestItemHolderFinishSignal;
  Engine::Ref<ZunaAssetControl> dressHolderControl;

  std::map<std::string, FinishAction> m_ProcessingRequests;
};

}  // namespace Brisel
