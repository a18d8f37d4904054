#pragma once

#include "engine/wiring/Injector.h"

namespace Engine {
class GameObject;
class ILogger;
enum class SceneMode;
}  // namespace Engine

namespace Quillo {

class ICrashTools;
class ISceneManager;
struct FirstSceneLoadedSignal;
struct GamePausedSignal;
struct GameQuitSignal;
struct SceneLoadedSignal;

// Turns loaded scenes, pauses and the end of the application into signals.
class SceneManagerEvents : public Engine::Shared {
 public:
  void Wire(Engine::Injector& from) override;
  void SetUp() override;

 private:
  void OnSceneLoaded(const std::string& scene, Engine::SceneMode mode);
  void OnFirstSceneLoaded(const std::string& scene);

  Engine::Ref<SceneLoadedSignal> sceneLoadedSignal;
  Engine::Ref<FirstSceneLoadedSignal> firstSceneLoadedSignal;
  Engine::Ref<GamePausedSignal> gamePausedSignal;
  Engine::Ref<GameQuitSignal> gameQuitSignal;
  Engine::Ref<ICrashTools> crashTools;
  Engine::Ref<Engine::ILogger> logger;
  Engine::Ref<ISceneManager> sceneManager_;
  Engine::Ref<Engine::GameObject> crashReport_;  // made on every scene load
};

}  // namespace Quillo
