#pragma once

// Start-up, pause, end and the change of scenes, for everything that is injected.

#include <string>

#include "engine/wiring/Event.h"

namespace Quillo {

struct StartSignal : Engine::Signal<> {};
struct InitDoneSignal : Engine::Signal<> {};
struct OnDestroySignal : Engine::Signal<> {};

struct StartSceneSignal : Engine::Signal<std::string> {};
struct SceneLoadedSignal : Engine::Signal<std::string> {};
struct FirstSceneLoadedSignal : Engine::Signal<std::string> {};

struct GamePausedSignal : Engine::Signal<> {};
struct GameQuitSignal : Engine::Signal<> {};

// Nobody sends these yet.
struct ApplicationPauseSignal : Engine::Signal<bool> {};
struct GameResumedSignal : Engine::Signal<float> {};  // seconds spent paused
struct FocusLostSignal : Engine::Signal<> {};
struct FocusGainedSignal : Engine::Signal<> {};

}  // namespace Quillo
