#pragma once

#include "data/models/ConfigModel.h"

namespace Quillo {

struct GeneralParameterConfigData : IConfigData {
  std::string id;
  std::string type;  // "string", "int", "float" or "bool"
  std::string value;
  std::string description;  // for those who edit the table

  std::string GetTableName() const override { return "general_parameter_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields) { fields("id", id)("type", type)("value", value)("description", description); }
};

// Settings that change without a new version of the game. A missing one, or one of another type, answers the default.
class GeneralParameterConfigModel : public ConfigModel<GeneralParameterConfigData> {
 public:
  std::string GetString(const std::string& id, const std::string& defaultValue) const;
  std::int32_t GetInt(const std::string& id, std::int32_t defaultValue) const;
  float GetFloat(const std::string& id, float defaultValue) const;
  bool GetBool(const std::string& id, bool defaultValue) const;

 private:
  Engine::Ref<GeneralParameterConfigData> FindTyped(const char* getter, const char* type, const std::string& id) const;
};

}  // namespace Quillo
