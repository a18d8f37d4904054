#include "data/models/CategoryConfigModel.h"

#include "engine/values/Format.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {

std::string CategoryConfigData::ToLogString() const {
  return Engine::Format(
      "CategoryConfigData: Id: {0}, Name: {1}, \n\tIndex: {2}\n\tRestrictions: {3},\n\tAssets: {4},\n\tProperties: {5}",
      id, name, index, ArrayString(restrictions), ArrayString(assets), ArrayString(properties));
}

}  // namespace Quillo
