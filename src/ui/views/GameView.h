#pragma once

// The base of nearly everything that stands in a scene and has its members injected: scenes, popups, modules, displays.
// `OnRegister` runs once, when they are filled; there `AddListeners` subscribes to signals and events, and
// `RemoveListeners` is its counterpart at the end.

#include <string>

#include "engine/wiring/View.h"

namespace Engine {
class ILogger;
}

namespace Quillo {

class GameStateModel;
struct StartSceneSignal;
struct StartSignal;

class GameView : public Engine::View {
 public:
  enum class ViewType : std::int32_t { GameView, MainView };  // which context it belongs to

  // The short name of its class, once it is registered.
  const std::string& Tag() const { return _tag; }
  void SetTag(const std::string& tag) { _tag = tag; }

  GameView() { autoRegisterWithContext = false; }  // it knows where it belongs

  // Overrides call the base's version first, and last when something ends.
  void Wire(Engine::Injector& from) override;
  void WhenCreated() override;
  void WhenStarted() override;
  void WhenDestroyed() override;
  virtual void RegisterView() { RegisterWithContextType(ViewType::GameView); }
  virtual void OnStartGame() {}
  virtual void OnStartScene(const std::string& /*sceneName*/) {}
  virtual void OnRegister();
  virtual void SetTag();
  virtual void OnUnRegister();
  virtual void AddListeners() {}
  virtual void RemoveListeners() {}
  virtual void RegisterWithContextType(ViewType viewType);

 protected:
  Engine::Ref<StartSignal> startSignal;
  Engine::Ref<StartSceneSignal> sceneStartSignal;
  Engine::Ref<GameStateModel> gameStateModel;
  Engine::Ref<Engine::ILogger> logger;

 private:
  void RegisterOnce();

  bool _isRegisterFired = false;
  std::string _tag;
};

// One that belongs to the application rather than to play.
class MainView : public GameView {
 public:
  void RegisterView() override { RegisterWithContextType(ViewType::MainView); }
};

}  // namespace Quillo
