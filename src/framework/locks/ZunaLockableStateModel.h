#pragma once

#include "data/models/StateModel.h"
#include "framework/ads/AdSignals.h"
#include "framework/locks/IZunaLockStateModel.h"
#include "framework/locks/ZunaLockableStateData.h"

namespace Brisel {

// The saved record of what the player owns. Buying saves at once; what a video opens is gone with the run.
template <std::derived_from<ZunaLockableStateData> T>
class ZunaLockableStateModel : public Quillo::StateModel<T>, public IZunaLockStateModel {
 public:
  void Wire(Engine::Injector& from) override {
    Quillo::StateModel<T>::Wire(from);
    from.Into(updateStateSignal);
  }

  void TempUnlockItem(const std::string& itemId) override { this->_data->AddTempUnlockItem(itemId); }
  void RemoveTempUnlockedItem(const std::string& itemId) { this->_data->RemoveTempUnlockItem(itemId); }
  bool IsTempUnlocked(const std::string& itemId) const override { return this->_data->IsItemTempUnlocked(itemId); }
  void ClearTempUnlockFlags() override { this->_data->ResetTempUnlockSet(); }

  void PurchaseItem(const std::string& itemId) override { PurchaseItem(itemId, true); }
  void PurchaseItem(const std::string& itemId, bool isSave) {
    if (!IsItemPurchased(itemId)) PurchaseItems({itemId}, isSave);
  }
  void PurchaseItems(const std::vector<std::string>& itemIds, bool isSave) {
    for (const std::string& itemId : itemIds)
      if (!IsItemPurchased(itemId)) this->_data->AddPurchaseItem(itemId);
    if (isSave) this->Save();
  }
  bool IsItemPurchased(const std::string& itemId) const override { return this->_data->IsItemPurchased(itemId); }
  void RemovePurchaseItem(const std::string& itemId) { this->_data->RemovePurchaseItem(itemId); }

 protected:
  // After each load, or what was bought on another device would be bought anew. What a video has opened stays open.
  void OnLoaded() override {
    if (m_Before) this->_data->TakeTempUnlocked(*m_Before);
    m_Before = this->_data;
    this->_data->Init();
  }

  // An open shop offers nothing that came from another device.
  void PerformAfterSync() override { updateStateSignal->Dispatch(); }

 private:
  Engine::Ref<ZunaStoreUpdateStateSignal> updateStateSignal;
  Engine::Ref<T> m_Before;
};

}  // namespace Brisel
