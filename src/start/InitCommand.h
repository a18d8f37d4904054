#pragma once

#include "kernel/commands/GameCommand.h"

namespace Quillo {

class ConfigurationService;
class INotificationService;
class ISocialNetworkService;
class SceneManagerEvents;
class ModelSyncService;
class SocialServiceEvents;
class SocialSync;
struct InitDoneSignal;

// Counts the launch, brings up what the game needs around it, asks for the game server, and says when all is ready.
class InitCommand : public GameCommand {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute();

 private:
  void InstantiateDebug();
  void AddBackButtonService();
  void StartSocialNetwork();
  void End();

  Engine::Ref<InitDoneSignal> initDoneSignal;
  Engine::Ref<ModelSyncService> modelSync;
  Engine::Ref<SocialSync> socialSync;  // injected, as the next two, so that they exist from now on
  Engine::Ref<SocialServiceEvents> socialServiceEvents;
  Engine::Ref<SceneManagerEvents> sceneManagerEvents;
  Engine::Ref<ISocialNetworkService> socialNetworkService;
  Engine::Ref<INotificationService> notificationService;
  Engine::Ref<ConfigurationService> configurationService;
};

}  // namespace Quillo
