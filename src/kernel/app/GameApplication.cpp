#include "kernel/app/GameApplication.h"

#include <limits>

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/play/Program.h"
#include "engine/world/RunState.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "kernel/app/ConfigurationServiceAdaptor.h"
#include "kernel/app/FailedStart.h"
#include "kernel/app/IApplicationEvents.h"
#include "kernel/app/ModuleContainer.h"
#include "kernel/app/ServiceResolver.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/LoggerModules.h"
#include "kernel/publishing/PopupResult.h"
#include "kernel/services/EngineAssetManager.h"
#include "kernel/services/EngineSceneManager.h"
#include "kernel/services/IModalHandle.h"
#include "kernel/services/IRealtimeMultiplayerService.h"
#include "kernel/services/NullBackButtonService.h"
#include "kernel/services/NullGeneralDialogService.h"
#include "kernel/services/NullModalityManager.h"
#include "kernel/services/NullNotifications.h"
#include "kernel/tasks/ITask.h"
#include "kernel/tasks/TaskQueue.h"
#include "kernel/util/TransformExtensions.h"
#include "kernel/wiring/WiringRoot.h"

namespace Quillo {

using Engine::Make;
using Engine::Ref;

namespace {

constexpr int Log = LoggerModules::GameApplication;
constexpr int FirstStage = std::numeric_limits<int>::min();
constexpr int LastStage = std::numeric_limits<int>::max();
const std::string s_applicationResourceName = "Quillo_Application";

// What belongs to the class, for one run.
struct Run {
  bool s_earlyAccess = true;
  bool s_initInProgress = false;
  Ref<GameApplication> s_instance;
  Engine::Event<> InitDone;
};
Run run;
const Engine::ResetsWithRun resets([] { run = Run(); });

struct ApplicaitonEvents : Engine::Shared, IApplicationEvents {};

}  // namespace

GameApplication::GameApplication()
    : _notificationServices(Make<NullNotifications>()),
      _sceneManager(Make<EngineSceneManager>()),
      _generalDialogService(Make<NullGeneralDialogService>()),
      _backButtonService(Make<NullBackButtonService>()),
      _modalityManager(Make<NullModalityManager>()),
      _applicationEvents(Make<ApplicaitonEvents>()),
      _configurationService(Make<ConfigurationServiceAdaptor>()) {}

GameApplication::~GameApplication() = default;

void GameApplication::Fields(Engine::Archive& fields) {
  TaskFactory::Fields(fields);
  fields("initTimeout", initTimeout)("AllowSynchronousCreation", AllowSynchronousCreation);
  fields("synchronousCreationFallbackScene", synchronousCreationFallbackScene)("targetFrameRate", targetFrameRate);
}

Ref<IGameApplication> GameApplication::Instance() {
  if (run.s_earlyAccess) CoreLogger::LogWarning(Log, "early access to application singleton - consider revising!");
  return run.s_instance;
}

Engine::Event<>& GameApplication::InitDone() { return run.InitDone; }

Ref<GameApplication> GameApplication::CreateOrGet() {
  run.s_instance = Engine::FindComponent<GameApplication>();
  if (run.s_instance) {
    CoreLogger::LogDebug(Log, "an instance of GameApplication has miraculously appeared...");
    return run.s_instance;
  }
  Ref<GameApplication> application;
  if (const auto made = LoadFrameworkResource<Engine::GameObject>(s_applicationResourceName)) {
    application = Engine::Instantiate(made)->Get<GameApplication>();
  } else {
    Engine::LogError("there is no template \"" + s_applicationResourceName +
                     "\": an application object with defaults is created");
    application = Engine::GameObject::Create(s_applicationResourceName)->Add<GameApplication>();
  }
  application->Object().KeepAcrossScenes();
  return application;
}

Ref<GameApplication> GameApplication::CreateInstanceSync() {
  if (run.s_instance) {
    CoreLogger::LogError(Log,
                         "calling GameApplication sync init while in async init - this is a serious error, unless in a "
                         "special debug mode!!");
    return run.s_instance;
  }
  CoreLogger::LogDebug(Log, "creating GameApplication instance synchronously");
  const Ref<GameApplication> application = CreateOrGet();
  if (!application) {
    CoreLogger::LogCritical(Log, "unable to obtain kernel instance!");
    return nullptr;
  }
  if (application->AllowSynchronousCreation) {
    Engine::Routine start = application->Init(true);
    while (!start.Ended()) start.Step();
    return application;
  }
  if (application->synchronousCreationFallbackScene.empty()) {
    CoreLogger::LogCritical(Log, "synchrnous creation not allowed in this Game!!!");
    return nullptr;
  }
  CoreLogger::LogDebug(Log, "falling back to scene {0}", application->synchronousCreationFallbackScene);
  application->Object().Destroy();
  return nullptr;
}

void GameApplication::WhenCreated() {
  StartDispatching();
  const bool debug = Engine::TheDevice().debugBuild;
  Engine::Log(std::string("Setting VELA logging mode : Is logging enabled - ") + (debug ? "True" : "False"));
  Engine::SetLeastLogKind(debug ? Engine::LogKind::Information : Engine::LogKind::Warning);
  _assetManager = Make<EngineAssetManager>(Ref<GameApplication>(this));
  CreateServiceResolver();
  CreateModuleContainer();
  Engine::TheWorld().GetScenes().onLoaded.Add(this, [this](const std::string& scene, Engine::SceneMode) {
    _applicationEvents->LevelLoaded.Raise(Engine::Scenes::IndexOf(scene));
  });
}

void GameApplication::CreateServiceResolver() {
  if (_serviceResolver) return;
  _serviceResolver = Make<ServiceResolver>(Ref<GameApplication>(this), Log);
  _serviceResolver->AddServices({ServiceType::Of<ISceneManager>(), ServiceType::Of<IAssetManager>(),
                                 ServiceType::Of<ILocalNotificationServices>(),
                                 ServiceType::Of<IGeneralDialogService>(), ServiceType::Of<IConfigurationService>(),
                                 ServiceType::Of<IModalityManager>(), ServiceType::Of<IRealtimeMultiplayerService>(),
                                 ServiceType::Of<IBackButtonService>()});
  _serviceResolver->AddFactory<EngineSceneManager, ISceneManager>(Make<EngineSceneManager>);
  _serviceResolver->AddFactory<EngineAssetManager, IAssetManager>(
      [this] { return Make<EngineAssetManager>(Ref<GameApplication>(this)); });
  _serviceResolver->AddFactory<NullBackButtonService, IBackButtonService>(Make<NullBackButtonService>);
  _serviceResolver->AddFactory<NullGeneralDialogService, IGeneralDialogService>(Make<NullGeneralDialogService>);
  _serviceResolver->AddFactory<NullModalityManager, IModalityManager>(Make<NullModalityManager>);
}

void GameApplication::CreateModuleContainer() {
  if (!_gameModules) _gameModules = Make<ModuleContainer>(Object(), Ref<GameApplication>(this), _serviceResolver);
}

Engine::Routine GameApplication::Init(bool block) {
  if (run.s_initInProgress) {
    CoreLogger::LogError(Log, "attempt to initialize kernel while already doing so!");
    co_return;
  }
  Engine::SetFrameRate(targetFrameRate);
  run.s_instance = this;
  run.s_initInProgress = true;
  _initQueueDone = false;
  FillQueue(block);
  if (block) {
    _taskQueue->HandleAll();
    _gameModules->Start();
    co_return;
  }

  float warnAfter = Engine::TheWorld().Time() + initTimeout;
  while (!_initQueueDone) {
    if (Engine::TheWorld().Time() > warnAfter) {
      CoreLogger::LogWarning(Log, "timeout in creating GameApplication object");
      warnAfter = Engine::TheWorld().Time() + 1;
    }
    co_await Engine::NextFrame();
  }
  if (const std::string missing = _gameModules->FailedEssential(); !missing.empty())
    co_return FailStart(missing + " could not be initialised");
  _gameModules->Start();
  co_await WaitForWiringServiceProviderInit();
  if (StartHasFailed()) co_return;
  run.InitDone.Raise();
  CoreLogger::LogDebug(Log, "GameApplication succesfully finished Init!");
}

void GameApplication::FillQueue(bool block) {
  _taskQueue = GameObjectExtensions::AddMissingComponent<TaskQueue>(Object());
  _taskQueue->SetActive(false);

  const auto reports = [](const char* text) {
    return [text](TaskEnding ending) { CoreLogger::LogDebug(Log, text, ending); };
  };
  const auto createResolvers = [this] {
    CreateServiceResolver();
    CreateModuleContainer();
  };
  _taskQueue->Enqueue(createResolvers, "Create Resolvers")
      ->Done.Add(this, reports("done creating module containers: {0}"));
  _taskQueue
      ->Enqueue([this] { _serviceResolver->AddProviders(Object().GetAllBelow<IService>()); },
                "Add Service Providers to Service Resolver")
      ->Done.Add(this, reports("done finding service providers: {0}"));

  EnqueueService(_configurationService, block);
  EnqueueService(_modalityManager, block);
  EnqueueService(_backButtonService, block);
  EnqueueService(_generalDialogService, block);
  _taskQueue->Enqueue([this] { LoadLoggerConfig(); }, "");
  EnqueueModules(FirstStage, -1, block);
  EnqueueService(_assetManager, block);
  EnqueueService(_sceneManager, block);
  EnqueueModules(0, 0, block);
  EnqueueModules(1, LastStage, block);
  _taskQueue->Enqueue([this] { LoadLoggerConfig(); }, "");  // for the log modules that the kernel's have registered
  const auto close = [this] {
    run.s_earlyAccess = false;
    run.s_initInProgress = false;
    _initQueueDone = true;
  };
  _taskQueue->Enqueue(close, "");
  _taskQueue->SetActive(true);
}

// The answer takes the place of what the constructor made, also when it is none.
template <class T>
void GameApplication::EnqueueService(Ref<T>& service, bool block) {
  if (block) {
    _taskQueue->Enqueue([this, &service] { service = _serviceResolver->IServiceResolver::Get<T>(); }, "");
    return;
  }
  const auto found = Make<Engine::Boxed<bool>>(false);
  const auto ask = [this, &service, found] {
    _serviceResolver->IServiceResolver::Get<T>([&service, found](TaskEnding, const Ref<T>& provider) {
      service = provider;
      found->value = true;
    });
  };
  _taskQueue->Enqueue(ask, "");

  const std::string name = Engine::ShortClassName(typeid(T));
  const auto isFound = [found] { return found->value; };
  _taskQueue->Parallelize(isFound, ITask::NoTimeout, "find service " + name)
      ->Done.Add(this, [name, &service](TaskEnding ending) {
        CoreLogger::LogDebug(Log, "done preparing service {0}: {1}; provider is: {2}", name, ending,
                             service ? Engine::ShortClassName(typeid(*service.Get())) : "null");
      });
}

void GameApplication::EnqueueModules(int fromStage, int toStage, bool block) {
  if (block) {
    _taskQueue->Enqueue([=, this] { _gameModules->Init(fromStage, toStage); }, "");
    return;
  }
  const auto ended = Make<Engine::Boxed<bool>>(false);
  _taskQueue->Enqueue([=, this] { _gameModules->Init(fromStage, toStage, [ended] { ended->value = true; }); }, "");
  _taskQueue->Parallelize([ended] { return ended->value; }, ITask::NoTimeout, "");
}

// The start-up commands of the wiring say when they are done. If they cannot any more, nobody must wait for them.
Engine::Routine GameApplication::WaitForWiringServiceProviderInit() {
  while (!_wiringServicesInitDone) {
    const Ref<WiringRoot> wiring = GetModuleContainer()->Get<WiringRoot>();
    if (!wiring || !wiring->IsStarting()) co_return FailStart("WiringRoot could not start");
    co_await Engine::NextFrame();
  }
}

void GameApplication::InitSceneManager() { _sceneManager = _serviceResolver->IServiceResolver::Get<ISceneManager>(); }

const IGameApplication::ResultHandler& GameApplication::PopupResultHandler() const {
  static const ResultHandler handler = [](const Ref<IModalHandle>&, const PopupResult& result) {
    CoreLogger::LogDebug(Log, "received popup result handler: {0}", result.Result);
  };
  return handler;
}

const IGameApplication::HandleReceiver& GameApplication::PopupHandleReceiver() const {
  static const HandleReceiver handler = [](const Ref<IModalHandle>& handle) {
    CoreLogger::LogDebug(Log, "received popup handle: {0}", handle->Name());
  };
  return handler;
}

Ref<IServiceResolver> GameApplication::GetServiceResolver() const { return _serviceResolver; }
Ref<IModuleContainer> GameApplication::GetModuleContainer() const { return _gameModules; }
Ref<IDispatcher> GameApplication::Dispatcher() { return Ref<GameApplication>(this); }
Ref<ITaskFactory> GameApplication::GetTaskFactory() { return Ref<GameApplication>(this); }
Ref<ICoroutineFactory> GameApplication::GetCoroutineFactory() { return Ref<GameApplication>(this); }

void GameApplication::WhenFocused(bool focused) {
  CoreLogger::LogInfo(Log, focused ? "Game gained focus at time: {0}" : "Game lost focus at time: {0}",
                      Engine::RealTime());
  (focused ? _applicationEvents->GainedFocus : _applicationEvents->LostFocus).Raise();
}

void GameApplication::WhenPaused(bool paused) {
  const double now = Engine::RealTime();
  if (paused) {
    CoreLogger::LogInfo(Log, "Game Paused at time {0}", now);
    _pauseStart = now;
    _applicationEvents->Paused.Raise();
    return;
  }
  CoreLogger::LogInfo(Log, "Game Resumed at time {0}, after {1} seconds", now, now - _pauseStart);
  _applicationEvents->Resumed.Raise(static_cast<float>(now - _pauseStart));
  _pauseStart = 0;
}

void GameApplication::WhenQuitting() {
  CoreLogger::LogInfo(Log, "application quit!");
  _applicationEvents->Quit.Raise();
}

}  // namespace Quillo
