#pragma once

#include <string>

#include "kernel/app/IService.h"

namespace Quillo {

class IModalHandle;

// The one authority over popups: at most one is current.
class IModalityManager : public virtual IService {
 public:
  // Opens the popup, or queues it behind the current one. Answers the handle it was given.
  virtual Engine::Ref<IModalHandle> Add(const Engine::Ref<IModalHandle>& handle, bool isOverriding,
                                        bool isStacking) = 0;
  virtual bool IsModalPresent() const = 0;
  virtual std::string ModalName() const = 0;
  virtual void CloseAllModals() = 0;
};

}  // namespace Quillo
