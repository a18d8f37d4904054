#include "start/GameInitializer.h"

#include "engine/device/Console.h"
#include "engine/play/Program.h"
#include "kernel/app/FailedStart.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/IApplicationPreInit.h"
#include "kernel/app/SplashScreen.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/tasks/ITask.h"
#include "start/ServiceInitializer.h"
#include "ui/scenes/SceneManager.h"

namespace Quillo {

void GameInitializer::WhenCreated() {
  if (Engine::OpeningScene().empty())
    Engine::SetOpeningScene(openingScene);
  else
    openingScene = Engine::OpeningScene();  // whoever started the program wants another one
  if (!TakePlayersFolder()) return;
  splash_ = GetBelow<SplashScreen>();
  application_ = GameApplication::CreateOrGet();
  services_ = Engine::Make<ServiceInitializer>();
  SceneManager::LogTestEvent("1");
  GameApplication::InitDone().Add(this, [this] { ready_ = true; });
  SceneManager::LogTestEvent(splash_ ? "5" : "2");
  if (splash_) {  // it stays until the last of its tasks, so the wait for the parts below is one
    splash_->Parallelize([this] { return checked_; }, ITask::NoTimeout, "");
    splash_->Done.Add(this, &GameInitializer::SwitchToOpeningScene);
  }
  services_->Done.Add(this, &GameInitializer::OnPreInitDone);
  services_->Run(GetAllBelow<IApplicationPreInit>());
}

void GameInitializer::OnPreInitDone(bool success) {
  checked_ = true;
  SceneManager::LogTestEvent(splash_ ? "6" : "3");
  if (!success) {
    CoreLogger::LogError("Init", "failed to start the application");
    return FailStart("something that the game needs before its start has failed");
  }
  SceneManager::LogTestEvent(splash_ ? "7" : "4");
  if (!splash_) {
    StartRoutine(BuildApplication());
    return;
  }
  splash_->EnqueueRoutine([this] { return BuildApplication(); }, "Build Game Application");
}

// However the kernel's start-up ends, the player gets a game or is told that there is none.
Engine::Routine GameInitializer::BuildApplication() {
  std::string error = "the kernel's start-up has ended early";
  try {
    co_await application_->Init(false);
  } catch (...) {
    error = Engine::CaughtText();
  }
  if (!ready_) FailStart(error);
  if (ready_ && !splash_) SwitchToOpeningScene();
}

void GameInitializer::SwitchToOpeningScene() {
  if (!ready_) return;
  ISceneManager& scenes = *application_->GetSceneManager();
  CoreLogger::LogDebug("GameApplication.Instance == " + application_->ObjectName());
  CoreLogger::LogDebug("GameApplication.Instance.SceneManager ==" + Engine::ShortClassName(typeid(scenes)));
  scenes.SwitchScene(openingScene);
}

}  // namespace Quillo
