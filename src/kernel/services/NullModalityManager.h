#pragma once

#include "kernel/app/NullService.h"
#include "kernel/services/IModalityManager.h"

namespace Quillo {

// Stands in while there is no modality manager: popups stay unopened.
class NullModalityManager : public NullService, public IModalityManager {
 public:
  Engine::Ref<IModalHandle> Add(const Engine::Ref<IModalHandle>& handle, bool, bool) override { return handle; }
  bool IsModalPresent() const override { return true; }
  std::string ModalName() const override { return "NullModal"; }
  void CloseAllModals() override {}
};

}  // namespace Quillo
