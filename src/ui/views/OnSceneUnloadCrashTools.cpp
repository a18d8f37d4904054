/*
 * Notes the active scene's name as a breadcrumb when the object is destroyed.
 */
#include "ui/views/OnSceneUnloadCrashTools.h"

#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "services/ICrashTools.h"

namespace Quillo {

void OnSceneUnloadCrashTools::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(crashTools);
}

void OnSceneUnloadCrashTools::WhenDestroyed() {
  // Tested for null, as the object may be destroyed without having been wired.
  if (crashTools) crashTools->AddBreadCrumb("On scene closing: " + Engine::TheWorld().GetScenes().Active());
  GameView::WhenDestroyed();
}

}  // namespace Quillo
