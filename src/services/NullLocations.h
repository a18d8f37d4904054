#pragma once

#include "services/ILocationManager.h"

namespace Quillo {

// No location is ever ready, and a request to show one fails.
class NullLocations : public Engine::Shared, public ILocationManager {
 public:
  NullLocations();

  bool IsReady(const ApplicationLocation&) override { return false; }
  bool IsViewVisible() override { return false; }
  Engine::Ref<IPopupHandle> Get(const ApplicationLocation& location) override;
  Engine::Ref<Engine::Promise<LocationResult>> Show(const ApplicationLocation& location) override;
};

}  // namespace Quillo
