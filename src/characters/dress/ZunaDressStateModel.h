#pragma once

#include "characters/dress/ZunaDressStateData.h"
#include "engine/wiring/Event.h"
#include "framework/locks/ZunaLockableStateModel.h"

namespace Brisel {

// Keeps the girls' outfits from run to run.
class ZunaDressStateModel : public ZunaLockableStateModel<ZunaDressStateData> {
 public:
  // The server has brought another record: who is on stage puts on what it says.
  Engine::Event<> onReplaced;

  void UpdateRoleDressItems(const std::string& roleId, const std::vector<std::string>& dressItemIds) {
    _data->UpdateRoleDressItems(roleId, dressItemIds);
    Save();
  }
  std::vector<std::string> GetRoleDressItems(const std::string& roleId) const {
    return _data->GetRoleDressItems(roleId);
  }

 protected:
  void PerformAfterSync() override {
    ZunaLockableStateModel::PerformAfterSync();
    onReplaced.Raise();
  }
};

}  // namespace Brisel
