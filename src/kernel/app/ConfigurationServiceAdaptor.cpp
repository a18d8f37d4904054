#include "kernel/app/ConfigurationServiceAdaptor.h"

#include "kernel/app/GameApplication.h"
#include "kernel/tree/DataElement.h"

namespace Quillo {

DataRef ConfigurationServiceAdaptor::GetConfiguration(const std::string& id) {
  return GameApplication::GetConfiguration(id);
}

}  // namespace Quillo
