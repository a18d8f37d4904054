#pragma once

#include <vector>

#include "engine/wiring/View.h"
#include "kernel/services/IBackButtonService.h"

namespace Quillo {

class INexaCoreServices;

// Hands the back key to the native kit first, then to the newest listener that takes it: the open popup, the scene.
class BackButtonService : public Engine::View, public IBackButtonService {
 public:
  void AddListener(const Engine::Ref<IBackButtonListener>& listener) override;
  void RemoveListener(const Engine::Ref<IBackButtonListener>& listener) override;
  void DefaultBackButtonAction() override;
  Engine::Ref<ITask> GetInitializer(const Engine::Ref<IServiceResolver>& resolver) override;

  void Wire(Engine::Injector& from) override;
  void EachFrame() override;

 private:
  void NotifyListeners();

  Engine::Ref<INexaCoreServices> nexaCoreServices;
  std::vector<Engine::Ref<IBackButtonListener>> listeners;
};

}  // namespace Quillo
