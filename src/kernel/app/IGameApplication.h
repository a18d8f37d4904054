#pragma once

// What the game can reach through the application object:
//
//   GameApplication::Instance()->GetAssetManager()->...

#include <functional>

#include "engine/world/Ref.h"
#include "kernel/services/ISceneController.h"

namespace Engine {
class GameObject;
}

namespace Quillo {

class IAssetManager;
class IBackButtonService;
class IConfigurationService;
class IGeneralDialogService;
class ILocalNotificationServices;
class IModalHandle;
class IModalityManager;
class IModuleContainer;
class ISceneManager;
class IServiceResolver;
struct IApplicationEvents;
struct PopupResult;

class IGameApplication : public ISceneController {
 public:
  virtual Engine::Ref<IAssetManager> GetAssetManager() const = 0;
  virtual Engine::Ref<ILocalNotificationServices> NotificationServices() const = 0;
  virtual Engine::Ref<ISceneManager> GetSceneManager() const = 0;
  virtual Engine::Ref<IGeneralDialogService> GeneralDialog() const = 0;
  virtual Engine::Ref<IBackButtonService> GetBackButtonService() const = 0;
  virtual void SetBackButtonService(const Engine::Ref<IBackButtonService>& service) = 0;  // made during start-up
  virtual Engine::Ref<IModalityManager> GetModalityManager() const = 0;
  virtual Engine::Ref<IApplicationEvents> ApplicationEvents() const = 0;
  virtual Engine::Ref<IConfigurationService> Configuration() const = 0;  // none once start-up is over
  virtual Engine::Ref<IServiceResolver> GetServiceResolver() const = 0;
  virtual Engine::Ref<IModuleContainer> GetModuleContainer() const = 0;

  // Whether everything that is injected is ready for the opening scene.
  virtual bool WiringServicesInitDone() const = 0;
  virtual void SetWiringServicesInitDone(bool done) = 0;

  // For popups whose answers nobody waits for: a line in the log.
  using ResultHandler = std::function<void(const Engine::Ref<IModalHandle>&, const PopupResult&)>;
  using HandleReceiver = std::function<void(const Engine::Ref<IModalHandle>&)>;
  virtual const ResultHandler& PopupResultHandler() const = 0;
  virtual const HandleReceiver& PopupHandleReceiver() const = 0;

  // The object that carries the services: `ApplicationObject().Get<ObjectPool>()`.
  virtual Engine::GameObject& ApplicationObject() const = 0;
};

}  // namespace Quillo
