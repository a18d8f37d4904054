/*
 * Writes the request's name to the debug log under the provider's name.
 */
#include "services/NullSocialNetworkProvider.h"

#include "kernel/logging/CoreLogger.h"

namespace Quillo {

void NullSocialNetworkProvider::Say(const char* request) { CoreLogger::LogDebug("NullSocialNetworkProvider", request); }

}  // namespace Quillo
