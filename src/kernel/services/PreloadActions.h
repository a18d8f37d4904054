#pragma once

#include "engine/routine/Routine.h"
#include "kernel/services/ISceneManager.h"

namespace Quillo {

// Run before a scene is loaded, one after the other: over frames, or to their ends within one step.
Engine::Routine RunPreloadActions(ISceneManager::PreloadActions preloadActions);
void HandlePreloadActions(const ISceneManager::PreloadActions& preloadActions);

}  // namespace Quillo
