#pragma once

#include <string>

#include "kernel/app/IService.h"

namespace Quillo {

class DataRef;

class IConfigurationService : public virtual IService {
 public:
  // The Null element when there is no such configuration.
  virtual DataRef GetConfiguration(const std::string& id) = 0;
};

}  // namespace Quillo
