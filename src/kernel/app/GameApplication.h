#pragma once

// The kernel: one object that lives for the whole run. It finds the services and modules that stand on it or below,
// brings them into service in stages, and says when the game can begin.

#include "kernel/app/IGameApplication.h"
#include "kernel/tasks/TaskFactory.h"

namespace Quillo {

class DataRef;
class TaskQueue;
class ModuleContainer;
class ServiceResolver;

class GameApplication : public TaskFactory, public IGameApplication {
 public:
  // Settings of the application's template.
  float initTimeout = 20;  // seconds after which a start-up that still waits says so
  bool AllowSynchronousCreation = true;
  std::string synchronousCreationFallbackScene;
  std::int32_t targetFrameRate = 30;

  GameApplication();
  ~GameApplication() override;

  // None before start-up has begun.
  static Engine::Ref<IGameApplication> Instance();

  // Finds the live one, or makes it from its template.
  static Engine::Ref<GameApplication> CreateOrGet();

  // The whole start-up inside the call, for tools. None when the template forbids it.
  static Engine::Ref<GameApplication> CreateInstanceSync();

  // The staged start-up. InitDone is raised at its end.
  Engine::Routine Init(bool block);
  static Engine::Event<>& InitDone();

  // A configuration text, merged from the framework's folders. The Null element when there is none.
  static DataRef GetConfiguration(const std::string& id);

  // An asset from the most specific framework folder that has it, or from all that do.
  template <class T>
  static Engine::Ref<T> LoadFrameworkResource(const std::string& name) {
    return LoadFrameworkResource(name, typeid(T)).template As<T>();
  }
  static Engine::Ref<Engine::Shared> LoadFrameworkResource(const std::string& name, const std::type_info& type);
  static std::vector<Engine::Ref<Engine::Shared>> LoadCascadingFrameworkResource(const std::string& name,
                                                                                 const std::type_info& type);
  void LoadLoggerConfig();

  // Asks for the scene manager again, when another provider has taken its place since start-up.
  void InitSceneManager();

  // What others reach it for.
  Engine::Ref<IAssetManager> GetAssetManager() const override { return _assetManager; }
  Engine::Ref<ILocalNotificationServices> NotificationServices() const override { return _notificationServices; }
  Engine::Ref<ISceneManager> GetSceneManager() const override { return _sceneManager; }
  Engine::Ref<IGeneralDialogService> GeneralDialog() const override { return _generalDialogService; }
  Engine::Ref<IBackButtonService> GetBackButtonService() const override { return _backButtonService; }
  void SetBackButtonService(const Engine::Ref<IBackButtonService>& service) override { _backButtonService = service; }
  Engine::Ref<IModalityManager> GetModalityManager() const override { return _modalityManager; }
  Engine::Ref<IApplicationEvents> ApplicationEvents() const override { return _applicationEvents; }
  Engine::Ref<IConfigurationService> Configuration() const override { return _configurationService; }
  Engine::Ref<IServiceResolver> GetServiceResolver() const override;
  Engine::Ref<IModuleContainer> GetModuleContainer() const override;
  bool WiringServicesInitDone() const override { return _wiringServicesInitDone; }
  void SetWiringServicesInitDone(bool done) override { _wiringServicesInitDone = done; }
  const ResultHandler& PopupResultHandler() const override;
  const HandleReceiver& PopupHandleReceiver() const override;
  Engine::GameObject& ApplicationObject() const override { return Object(); }

  // Stands in for the controller of a scene that has none.
  std::string SceneName() const override { return "<Unknown>"; }
  Engine::Ref<IDispatcher> Dispatcher() override;
  Engine::Ref<ITaskFactory> GetTaskFactory() override;
  Engine::Ref<ICoroutineFactory> GetCoroutineFactory() override;
  bool AddExit(const Engine::Ref<ISceneExit>&) override { return false; }
  void PrepareToUnload() override {}
  bool ReadyToUnload() const override { return true; }
  void OnSceneClosing() override {}
  Engine::Transform& GetTransform() const override { return TaskFactory::GetTransform(); }

  void WhenCreated() override;
  void WhenFocused(bool focused) override;
  void WhenPaused(bool paused) override;
  void WhenQuitting() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void CreateServiceResolver();
  void CreateModuleContainer();
  void FillQueue(bool block);
  template <class T>
  void EnqueueService(Engine::Ref<T>& service, bool block);
  void EnqueueModules(int fromStage, int toStage, bool block);
  Engine::Routine WaitForWiringServiceProviderInit();

  Engine::Ref<IAssetManager> _assetManager;
  Engine::Ref<ILocalNotificationServices> _notificationServices;
  Engine::Ref<ISceneManager> _sceneManager;
  Engine::Ref<IGeneralDialogService> _generalDialogService;
  Engine::Ref<IBackButtonService> _backButtonService;
  Engine::Ref<IModalityManager> _modalityManager;
  Engine::Ref<IApplicationEvents> _applicationEvents;
  Engine::Ref<IConfigurationService> _configurationService;
  Engine::Ref<ServiceResolver> _serviceResolver;
  Engine::Ref<ModuleContainer> _gameModules;
  Engine::Ref<TaskQueue> _taskQueue;
  double _pauseStart = 0;
  bool _initQueueDone = false;
  bool _wiringServicesInitDone = false;
};

}  // namespace Quillo
