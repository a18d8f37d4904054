#pragma once

#include "kernel/app/Module.h"

namespace Quillo {

class GameDB;

// Opens the local store during start-up, and closes it with the application.
class GameDbInitializer : public Module {
 public:
  const Engine::Ref<GameDB>& GetGameDB() const { return _gameDB; }
  bool IsEssential() const override { return true; }

  void WhenPaused(bool paused) override;
  void WhenDestroyed() override;

 protected:
  Engine::Routine ModuleInitializer() override;

 private:
  Engine::Ref<GameDB> _gameDB;
};

}  // namespace Quillo
