/*
 * Makes the location signals so that listeners can be added, and answers each request without
 * showing anything.
 */
#include "services/NullLocations.h"

#include "kernel/publishing/LocationResult.h"
#include "services/ads/NullPopupHandle.h"

namespace Quillo {

NullLocations::NullLocations() {
  locationLoadedSignal = Engine::Make<LocationLoadedSignal>();
  locationClosedSignal = Engine::Make<LocationClosedSignal>();
}

// The location is ignored, and each call gets its own handle rather than null.
Engine::Ref<IPopupHandle> NullLocations::Get(const ApplicationLocation&) { return Engine::Make<NullPopupHandle>(); }

Engine::Ref<Engine::Promise<LocationResult>> NullLocations::Show(const ApplicationLocation& location) {
  const auto promise = Engine::Make<Engine::Promise<LocationResult>>();
  // The name in the text tells which request failed.
  promise->Fail("nothing is shown at location " + location.Name());
  return promise;
}

}  // namespace Quillo
