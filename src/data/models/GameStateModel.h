#pragma once

#include <string>

#include "engine/world/Ref.h"

namespace Quillo {

// Whether the game has started, and which scene is on. Nothing of it is stored.
class GameStateModel : public Engine::Shared {
 public:
  bool GameStarted() const { return _gameStarted; }
  void StartGame() { _gameStarted = true; }
  const std::string& CurrentSceneName() const { return _currentSceneName; }
  void StartScene(const std::string& sceneName) { _currentSceneName = sceneName; }

 private:
  bool _gameStarted = false;
  std::string _currentSceneName;
};

}  // namespace Quillo
