#include "data/models/GeneralParameterConfigModel.h"

#include "engine/values/Format.h"
#include "engine/values/Numbers.h"
#include "kernel/logging/CoreLogger.h"

namespace Quillo {

std::string GeneralParameterConfigData::ToLogString() const {
  return Engine::Format("GeneralParameterConfigData: Id:{0}, Type:{1}, Value:{2}, Description:{3}", id, type, value,
                        description);
}

Engine::Ref<GeneralParameterConfigData> GeneralParameterConfigModel::FindTyped(const char* getter, const char* type,
                                                                               const std::string& id) const {
  const Engine::Ref<GeneralParameterConfigData> row = Find(id);
  if (row && row->type == type) return row;
  CoreLogger::LogWarning(_loggerModule,
                         row ? std::string(getter) + ": called for id=\"" + id + "\" that stored as type=" + row->type +
                                   ". Returning default value."
                             : std::string(getter) + ": id=\"" + id + "\" not found. Returning default value.");
  return nullptr;
}

std::string GeneralParameterConfigModel::GetString(const std::string& id, const std::string& defaultValue) const {
  const auto row = FindTyped("GetString", "string", id);
  return row ? row->value : defaultValue;
}

std::int32_t GeneralParameterConfigModel::GetInt(const std::string& id, std::int32_t defaultValue) const {
  const auto row = FindTyped("GetInt", "int", id);
  return row ? Engine::ParseInt(row->value).value_or(defaultValue) : defaultValue;
}

float GeneralParameterConfigModel::GetFloat(const std::string& id, float defaultValue) const {
  const auto row = FindTyped("GetFloat", "float", id);
  return row ? static_cast<float>(Engine::ParseReal(row->value).value_or(defaultValue)) : defaultValue;
}

bool GeneralParameterConfigModel::GetBool(const std::string& id, bool defaultValue) const {
  const auto row = FindTyped("GetBool", "bool", id);
  return row ? Engine::ParseTruth(row->value).value_or(defaultValue) : defaultValue;
}

}  // namespace Quillo
