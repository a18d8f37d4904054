#include "sync/GameDbInitializer.h"

#include "data/db/GameDB.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/util/RuntimePlatformExtensions.h"

namespace Quillo {
namespace {

constexpr float PatienceWithOthers = 10, BetweenSaves = 3;  // seconds

}  // namespace

Engine::Routine GameDbInitializer::ModuleInitializer() {
  Engine::Log("GameDbInitializer - ModuleInitializer start --------------------------------------------1");
  _gameDB = Engine::Make<GameDB>(GameApplication::GetConfiguration("database"));
  const bool isUpload = Engine::TheWorld().GetScenes().Active().find("Upload") != std::string::npos;
  if (isUpload && RuntimePlatformExtensions::IsEditor(Engine::TheDevice().platform)) {
    _gameDB->InitLocalDB();
  } else {
    // A game without its tables would be empty, and the player a new one. So it waits for a program that copies the
    // file.
    const double end = Engine::RealTime() + PatienceWithOthers;
    while (GameDB::IsLocked()) {
      if (Engine::RealTime() > end) throw std::runtime_error("another program keeps the player's database locked");
      co_await Engine::RealSeconds(0.1f);
    }
    _gameDB->InitDB();
  }
  StartRoutine(SaveAgain());
  CoreLogger::LogDebug("GameDbInitializer", "done with Init");
  Engine::Log("GameDbInitializer - ModuleInitializer end --------------------------------------------2");
  co_return;
}

// At its first turn the game has started, and whoever plays waits for nobody.
Engine::Routine GameDbInitializer::SaveAgain() {
  co_await Engine::RealSeconds(BetweenSaves);
  _gameDB->SetIsPlayed(true);
  while (true) {
    _gameDB->SaveUnsaved();
    co_await Engine::RealSeconds(BetweenSaves);
  }
}

void GameDbInitializer::WhenPaused(bool paused) {
  if (_gameDB) {
    _gameDB->SetIsPlayed(!paused);
    _gameDB->SaveUnsaved();
  }
  CoreLogger::LogDebug("GameDbInitializer", "Application pause {0}", paused);
}

void GameDbInitializer::WhenDestroyed() {
  if (_gameDB) _gameDB->Terminate();
  _gameDB = nullptr;
  Module::WhenDestroyed();
}

}  // namespace Quillo
