#include "start/LoadBindingsCommand.h"

#include "data/models/VELAConfigModel.h"
#include "engine/device/Console.h"
#include "engine/values/Json.h"
#include "engine/wiring/JsonBindings.h"
#include "kernel/logging/CoreLogger.h"
#include "services/NullAnalyticsProvider.h"
#include "services/NullAppInfoService.h"
#include "services/NullBannerAds.h"
#include "services/NullLocations.h"
#include "services/NullNexaCoreInitializer.h"
#include "services/NullNexaCoreServices.h"
#include "services/NullNexaCrashTools.h"
#include "services/NullNotificationService.h"
#include "services/NullRateUsService.h"
#include "services/NullRewardedAds.h"
#include "services/NullShareServiceProvider.h"
#include "services/NullSocialNetworkProvider.h"
#include "services/NullSocialProvider.h"

namespace Quillo {
namespace {

void Load(Engine::Context& context, const BindingData& binding) {
  try {
    Engine::BindFromJson(context, Engine::ToJson(std::vector{binding}));
    Engine::Log("BindingLoading - Successfully binded: " + binding.ToString());
  } catch (const Engine::InjectionError&) {
    Engine::Log("BindingLoading - did not load binding: " + binding.ToString());
  } catch (const Engine::BindingError& error) {
    Engine::Log("BindingLoading - did not load binding: " + binding.ToString());
    Engine::LogWarning(error.what());
  }
}

template <class Interface, class Provider>
void StandIn(Engine::Context& context) {
  if (context.Binds<Interface>()) return;
  Engine::Log("LoadBindingsCommand - no provider for " + Engine::ShortClassName(typeid(Interface)) +
              " loaded from vela_config json bindings, loading null provider " +
              Engine::ShortClassName(typeid(Provider)));
  context.Bind<Interface>().template To<Provider>().CrossContext();
}

constexpr void (*StandIns[])(Engine::Context& context) = {
    StandIn<ILocationManager, NullLocations>,
    StandIn<INexaCoreInitializer, NullNexaCoreInitializer>,
    StandIn<INexaCoreServices, NullNexaCoreServices>,
    StandIn<ISocialNetworkService, NullSocialNetworkProvider>,
    StandIn<ISocialService, NullSocialProvider>,
    StandIn<IRewardedAds, NullRewardedAds>,
    StandIn<IBannerAds, NullBannerAds>,
    StandIn<IRateUsService, NullRateUsService>,
    StandIn<IAppInfo, NullAppInfoService>,
    StandIn<IShareService, NullShareServiceProvider>,
    StandIn<INotificationService, NullNotificationService>,
    StandIn<IAnalyticsService, NullAnalyticsProvider>,
    StandIn<ICrashTools, NullNexaCrashTools>,
};

}  // namespace

void LoadBindingsCommand::Wire(Engine::Injector& from) { from.Into(velaConfigModel); }

void LoadBindingsCommand::Execute() {
  CoreLogger::LogDebug("LoadBindingsCommand", "Execute");
  Engine::Context& main = *Engine::Context::First();
  for (const BindingData& binding : velaConfigModel->GetBindings()) Load(main, binding);
  for (const auto standIn : StandIns) standIn(main);
}

}  // namespace Quillo
