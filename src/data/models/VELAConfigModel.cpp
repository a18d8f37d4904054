/*
 * Reads the list of bindings from the config table and writes it out for the log.
 */
#include "data/models/VELAConfigModel.h"

#include "engine/values/Format.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {

std::string BindingData::ToString() const {
  return Engine::Format("{{ Bind:{0}, To:{1}, Options:{2} }}", Bind, To, ArrayString(Options));
}

std::string VELAConfigData::ToLogString() const { return "VelaConfigData: Bindings:" + ArrayString(bindings); }

std::vector<BindingData> VELAConfigModel::GetBindings() const {
  // The whole list sits in the one row with this id; without that row the caller gets an empty
  // list.
  const Engine::Ref<VELAConfigData> row = Find("Bindings");
  return row ? row->bindings : std::vector<BindingData>();
}

}  // namespace Quillo
