#include "kernel/app/ConfigurationServiceAdaptor.h"

#include "data/tree/DataElement.h"
#include "kernel/app/GameApplication.h"

namespace Quillo {

DataRef ConfigurationServiceAdaptor::GetConfiguration(const std::string& id) {
  return GameApplication::GetConfiguration(id);
}

}  // namespace Quillo
