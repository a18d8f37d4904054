/*
 * Keeps one current popup, a stack of suspended ones and a first-in, first-out queue. Add either
 * queues a newcomer or suspends the current popup and opens the new one over it. The end of a
 * popup comes back through OnCloseComplete, and if it was the current one, Resume picks a
 * successor. The mask goes down when nobody is left to follow.
 */
#include "ui/modals/ModalityManager.h"

#include <algorithm>

#include "engine/canvas/Canvas.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/services/IModalHandle.h"
#include "ui/modals/IModalsCanvas.h"

namespace Quillo {

using Engine::Ref;

Engine::Routine ModalityManager::InitService(Ref<IServiceResolver>) {
  FindCanvas();
  co_return;
}

void ModalityManager::FindCanvas() {
  const auto canvas = GetBelow<Engine::Canvas>();
  if (!canvas) return CoreLogger::LogError("ModalsService", "cannot find parent canvas in scene");
  _modalsParent = &canvas->Object();
  _modalsCanvas = _modalsParent->Get<IModalsCanvas>();
  if (_modalsCanvas) _modalsCanvas->MaskClickEvent.Add(this, &ModalityManager::OnMaskClickEvent);
}

Ref<IModalHandle> ModalityManager::Add(const Ref<IModalHandle>& handle, bool isOverriding, bool isStacking) {
  if (Holds(handle)) return handle;
  if (_current && !isOverriding && !isStacking) {
    _queueModals.push_back(handle);
    return handle;
  }
  // Suspend can end a popup that was closing and so leave nothing current, with the mask hidden.
  // That is why _current is tested again on the next line.
  if (_current) Suspend(isOverriding && isStacking);
  if (!_current) ShowMaskFor(*handle);
  Open(handle);
  return handle;
}

bool ModalityManager::Holds(const Ref<IModalHandle>& handle) const {
  return _current == handle || std::ranges::find(_sustainedModals, handle) != _sustainedModals.end() ||
         std::ranges::find(_queueModals, handle) != _queueModals.end();
}

// Afterwards there is still a current popup, unless the last one was closing and has ended here.
void ModalityManager::Suspend(bool staysVisible) {
  // When a closing one ends, the next takes its place at once: that has to make way, too.
  for (Ref<IModalHandle> moved; !staysVisible && _current && _current != moved;) {
    // Say A is closing and B is queued: A ends here and Resume opens B, so _current is no longer
    // the one just moved. The second round sends B back, _current stays B and the loop stops.
    moved = _current;
    moved->MoveToBackground();
  }
  if (_current) _sustainedModals.push_back(_current);
}

void ModalityManager::ShowMaskFor(const IModalHandle& handle) {
  if (_modalsCanvas && handle.MaskType() != IModalMaskType::NonMasked) _modalsCanvas->ShowMask();
}

void ModalityManager::Open(const Ref<IModalHandle>& modal) {
  // Set before Open, along with the listener, because a popup may close while it opens and
  // OnCloseComplete then compares it with _current.
  _current = modal;
  modal->SetParent(_modalsParent);
  modal->CloseCompleteEvent.Add(this, &ModalityManager::OnCloseComplete);
  modal->Open();
}

void ModalityManager::OnCloseComplete(Ref<IModalHandle> closedHandle) {
  // Removed so that a handle added again later is not listened to twice.
  closedHandle->CloseCompleteEvent.Remove(this, &ModalityManager::OnCloseComplete);
  closedHandle->Destroy();
  if (closedHandle == _current) return Resume();
  std::erase(_sustainedModals, closedHandle);
  std::erase(_queueModals, closedHandle);
}

void ModalityManager::Resume() {
  _current = nullptr;
  // Suspended popups go before queued ones. With A and B on the stack and C in the queue, the
  // order is B, A, C.
  if (!_sustainedModals.empty()) {
    _current = _sustainedModals.back();
    _sustainedModals.pop_back();
    _current->RetunToForeground();
  } else if (!_queueModals.empty()) {
    const Ref<IModalHandle> next = _queueModals.front();
    _queueModals.pop_front();
    Open(next);
  } else if (_modalsCanvas) {
    _modalsCanvas->HideMask();
  }
}

void ModalityManager::OnMaskClickEvent() {
  if (_current && _current->MaskType() == IModalMaskType::CloseOnOutSideTap) _current->Close();
}

std::string ModalityManager::ModalName() const { return _current ? _current->Name() : ""; }

void ModalityManager::CloseAllModals() {
  // Popups wait only behind a current one, so without it there is nothing to close.
  if (!_current) return;
  // Emptied first, or closing the current popup would open the next in line.
  _queueModals.clear();
  // A copy, since a popup that closes at once is erased from _sustainedModals while the loop runs.
  std::vector<Ref<IModalHandle>> open = _sustainedModals;
  open.push_back(_current);  // last, so that none of the others comes back for a moment
  for (const Ref<IModalHandle>& modal : open) modal->Close();
}

}  // namespace Quillo
