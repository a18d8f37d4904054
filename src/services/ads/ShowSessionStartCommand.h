#pragma once

#include "kernel/commands/GameCommand.h"

namespace Quillo {

class GeneralParameterConfigModel;
class ILocationManager;
class IPopupHandle;
struct LocationResult;
struct RequestBannersSignal;

// Greets the player with the publisher's page when a session begins, then asks for banners.
class ShowSessionStartCommand : public GameCommand {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute();

 private:
  bool IsWanted();
  void OnClosed(const LocationResult& result);

  Engine::Ref<ILocationManager> locationManager;
  Engine::Ref<GeneralParameterConfigModel> generalParameterConfigModel;
  Engine::Ref<RequestBannersSignal> requestBannersSignal;
  Engine::Ref<IPopupHandle> popup_;
};

}  // namespace Quillo
