#pragma once

// Decides which popup is current. Others wait behind it: in a queue until their turn comes, or suspended on a stack
// until what opened over them has closed.

#include <deque>
#include <vector>

#include "kernel/app/FrameService.h"
#include "kernel/services/IModalityManager.h"

namespace Engine {
class GameObject;
}

namespace Quillo {

class IModalsCanvas;

// Wants an ObjectPool on the same object, from which the popups come.
class ModalityManager : public FrameService, public IModalityManager {
 public:
  // With neither flag the popup queues. Overriding or stacking sends the current one to the background; both together
  // leave it visible below the new one. One that is open or waits already stays where it is.
  Engine::Ref<IModalHandle> Add(const Engine::Ref<IModalHandle>& handle, bool isOverriding, bool isStacking) override;
  bool IsModalPresent() const override { return bool(_current); }
  std::string ModalName() const override;
  void CloseAllModals() override;

 protected:
  Engine::Routine InitService(Engine::Ref<IServiceResolver> resolver) override;

 private:
  void FindCanvas();
  bool Holds(const Engine::Ref<IModalHandle>& handle) const;
  void ShowMaskFor(const IModalHandle& handle);
  void Suspend(bool staysVisible);
  void Open(const Engine::Ref<IModalHandle>& modal);
  void OnCloseComplete(Engine::Ref<IModalHandle> closedHandle);
  void Resume();
  void OnMaskClickEvent();

  std::deque<Engine::Ref<IModalHandle>> _queueModals;
  std::vector<Engine::Ref<IModalHandle>> _sustainedModals;
  Engine::Ref<IModalHandle> _current;
  Engine::Ref<IModalsCanvas> _modalsCanvas;
  Engine::Ref<Engine::GameObject> _modalsParent;
};

}  // namespace Quillo
