#pragma once

#include "kernel/services/IBackButtonListener.h"
#include "ui/views/GameView.h"

namespace Quillo {

class AppModalView;
class IBackButtonService;
struct ModalClosedSignal;
struct ModalOpenedSignal;

// Stands beside an AppModalView: the back key closes the popup while it is open, and the game hears that it opened and
// closed.
class BaseModalView : public GameView, public IBackButtonListener {
 public:
  void Wire(Engine::Injector& from) override;
  void WhenCreated() override;
  void AddListeners() override;
  void RemoveListeners() override;

  void SubscribeToBackButtonEvent() override;
  void UnSubscribeFromBackButtonEvent() override;
  virtual void OnModalOpenComplete();
  virtual void OnModalCloseComplete();
  virtual std::string GetId() const { return ObjectName(); }
  bool HandleBackButtonPress() override;  // one that waits unseen takes the key and stays

  void CloseModalView();

 protected:
  Engine::Ref<IBackButtonService> backButtonService;
  Engine::Ref<ModalClosedSignal> modalClosedSignal;
  Engine::Ref<ModalOpenedSignal> modalOpenedSignal;
  Engine::Ref<AppModalView> _appModalView;
};

}  // namespace Quillo
