#pragma once

// The change of scenes, for the scene that is left and the one that is entered.

#include "engine/wiring/Event.h"
#include "framework/scenes/ZunaSceneID.h"

namespace Brisel {

struct ZunaSceneLoadingStartSignal : Engine::Signal<ZunaSceneID> {};  // the scene being entered
struct ZunaSceneLoadingFinishSignal : Engine::Signal<> {};
struct ZunaSceneInitFinishSignal : Engine::Signal<bool> {};  // a scene that the switch waits for is ready

}  // namespace Brisel
