#pragma once

#include "kernel/app/IService.h"

namespace Quillo {

class IBackButtonListener;

// Asks its listeners for the back key, the newest first.
class IBackButtonService : public virtual IService {
 public:
  virtual void AddListener(const Engine::Ref<IBackButtonListener>& listener) = 0;
  virtual void RemoveListener(const Engine::Ref<IBackButtonListener>& listener) = 0;
  virtual void DefaultBackButtonAction() = 0;  // quits the game
};

}  // namespace Quillo
