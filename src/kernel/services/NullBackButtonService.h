/*
 * Accepts the back-button calls and does nothing: listeners are not stored, so none is ever asked,
 * and the default action does not quit.
 */
#pragma once

#include "kernel/app/NullService.h"
#include "kernel/services/IBackButtonService.h"

namespace Quillo {

class NullBackButtonService : public NullService, public IBackButtonService {
 public:
  void AddListener(const Engine::Ref<IBackButtonListener>&) override {}
  void RemoveListener(const Engine::Ref<IBackButtonListener>&) override {}
  void DefaultBackButtonAction() override {}
};

}  // namespace Quillo
