#pragma once

#include "engine/world/Component.h"

namespace Quillo {

class GameApplication;
class ServiceInitializer;
class SplashScreen;

// Stands in the first scene and brings up the game: the application object, what has to be ready before it, the kernel,
// and then the scene that the player sees first.
class GameInitializer : public Engine::Component {
 public:
  std::string openingScene = "MainMenu";

  void WhenCreated() override;
  void Fields(Engine::Archive& fields) override { fields("openingScene", openingScene); }

 private:
  void OnPreInitDone(bool success);
  Engine::Routine BuildApplication();
  void SwitchToOpeningScene();

  Engine::Ref<GameApplication> application_;
  Engine::Ref<SplashScreen> splash_;
  Engine::Ref<ServiceInitializer> services_;
  bool checked_ = false;  // what has to be ready before the kernel has answered
  bool ready_ = false;    // the kernel's start-up has succeeded
};

}  // namespace Quillo
