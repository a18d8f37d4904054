#pragma once

#include "kernel/app/Module.h"

namespace Quillo {

class GameDB;

// Opens the local store during start-up, closes it with the application, and lets it save again what found no room.
class GameDbInitializer : public Module {
 public:
  const Engine::Ref<GameDB>& GetGameDB() const { return _gameDB; }
  bool IsEssential() const override { return true; }

  void WhenPaused(bool paused) override;
  void WhenDestroyed() override;

 protected:
  Engine::Routine ModuleInitializer() override;

 private:
  Engine::Routine SaveAgain();

  Engine::Ref<GameDB> _gameDB;
};

}  // namespace Quillo
