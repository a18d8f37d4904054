#pragma once

#include "kernel/app/IConfigurationService.h"
#include "kernel/app/NullService.h"

namespace Quillo {

// The application's configurations as a service.
class ConfigurationServiceAdaptor : public NullService, public IConfigurationService {
 public:
  DataRef GetConfiguration(const std::string& id) override;
};

}  // namespace Quillo
