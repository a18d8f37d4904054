#include "start/InitCommand.h"

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/world/Resources.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/IModuleContainer.h"
#include "kernel/signals/LifecycleSignals.h"
#include "kernel/util/QOPreferences.h"
#include "kernel/wiring/GameRoot.h"
#include "kernel/wiring/VelaSettingsData.h"
#include "kernel/wiring/WiringRoot.h"
#include "services/INotificationService.h"
#include "services/ISocialNetworkService.h"
#include "services/core/BackButtonService.h"
#include "start/SceneManagerEvents.h"
#include "start/SocialServiceEvents.h"
#include "sync/ConfigurationService.h"
#include "sync/ModelSyncService.h"
#include "sync/SocialSync.h"

namespace Quillo {

void InitCommand::Wire(Engine::Injector& from) {
  GameCommand::Wire(from);
  from.Into(initDoneSignal, modelSync, socialSync, socialServiceEvents, sceneManagerEvents, socialNetworkService,
            notificationService, configurationService);
}

void InitCommand::Execute() {
  logger->Log(Tag, "Execute");
  QOPreferences::SetValue("TimesLaunched", QOPreferences::GetValue("TimesLaunched", 0) + 1);
  InstantiateDebug();
  AddBackButtonService();
  notificationService->Initialize();
  Retain();
  modelSync->TryConnectToServer()->Then(this, &InitCommand::StartSocialNetwork).Then(this, &InitCommand::End);
}

// In the hands of players only when the game talks to the development server.
void InitCommand::InstantiateDebug() {
  const std::string developmentServer = configurationService->GetConfigParam("serverDev");
  const bool isDevelopment = developmentServer != "N/A" && developmentServer == configurationService->GetServerUrl();
  const bool isAllowed = Engine::TheDevice().debugBuild && VelaSettingsData::Instance().IsDebugEnabled;
  if (!isDevelopment && !isAllowed) return;
  if (const auto canvas = Engine::LoadResource<Engine::GameObject>("Debug/DebugCanvas"))
    Engine::Instantiate(canvas)->KeepAcrossScenes();
  else
    Engine::LogWarning("InitCommand: there is no template \"Debug/DebugCanvas\"");
}

void InitCommand::AddBackButtonService() {
  const auto wiring = GameApplication::Instance()->GetModuleContainer()->Get<WiringRoot>();
  const auto service = wiring->GetGameRoot()->Object().Add<BackButtonService>();
  Engine::Context::First()->Bind<IBackButtonService, BackButtonService>().ToValue(service).CrossContext();
  GameApplication::Instance()->SetBackButtonService(service);
}

// A step of its own: without the network the game starts all the same.
void InitCommand::StartSocialNetwork() { socialNetworkService->Init(); }

void InitCommand::End() {
  Engine::Log("InitCommand: VELA Initialisation is done");
  initDoneSignal->Dispatch();
  Release();
}

}  // namespace Quillo
