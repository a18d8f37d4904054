#include "services/core/BackButtonService.h"

#include <algorithm>

#include "engine/canvas/PointerInput.h"
#include "engine/device/Console.h"
#include "engine/play/Program.h"
#include "kernel/app/IServiceResolver.h"
#include "kernel/services/IBackButtonListener.h"
#include "kernel/tasks/EnumerableAction.h"
#include "kernel/tasks/ITaskFactory.h"
#include "services/INexaCoreServices.h"

namespace Quillo {

void BackButtonService::Wire(Engine::Injector& from) { from.Into(nexaCoreServices); }

Engine::Ref<ITask> BackButtonService::GetInitializer(const Engine::Ref<IServiceResolver>& resolver) {
  return resolver->GetTaskFactory()->FromEnumerableAction(EnumerableAction::NullAction);
}

void BackButtonService::AddListener(const Engine::Ref<IBackButtonListener>& listener) { listeners.push_back(listener); }

void BackButtonService::RemoveListener(const Engine::Ref<IBackButtonListener>& listener) {
  const auto found = std::ranges::find(listeners, listener);
  if (found != listeners.end()) listeners.erase(found);
}

void BackButtonService::DefaultBackButtonAction() {
  Engine::LogWarning("the game ends: the back key leads out of it");
  Engine::EndProgram(0);
}

void BackButtonService::EachFrame() {
  if (Engine::ThePointers().BackPressed() && !nexaCoreServices->OnBackPressed()) NotifyListeners();
}

// They come and go while they are asked.
void BackButtonService::NotifyListeners() {
  std::erase_if(listeners, [](const auto& listener) { return !listener; });
  const auto present = listeners;
  for (auto listener = present.rbegin(); listener != present.rend(); ++listener)
    if (*listener && (*listener)->HandleBackButtonPress()) return;
}

}  // namespace Quillo
