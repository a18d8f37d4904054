#pragma once

#include "engine/wiring/Promise.h"
#include "services/PublishingSignals.h"

namespace Quillo {

class IPopupHandle;

// Shows what the publisher has for a location: an interstitial, the more-apps shelf.
class ILocationManager {
 public:
  Engine::Ref<LocationLoadedSignal> locationLoadedSignal;
  Engine::Ref<LocationClosedSignal> locationClosedSignal;

  virtual ~ILocationManager() = default;
  virtual bool IsReady(const ApplicationLocation& location) = 0;
  virtual bool IsViewVisible() = 0;
  virtual Engine::Ref<IPopupHandle> Get(const ApplicationLocation& location) = 0;
  virtual Engine::Ref<Engine::Promise<LocationResult>> Show(const ApplicationLocation& location) = 0;
};

}  // namespace Quillo
