#pragma once

#include "data/models/ConfigModel.h"

namespace Quillo {

class SettingsStateModel;

struct TextConfigData : IConfigData {
  std::string id;
  std::string key;
  std::string value;
  std::string lang;

  std::string GetTableName() const override { return "text_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override {
    return "TextConfigData: Id:" + id + ", Key: " + key + ", Value: " + value + ", Lang:" + lang;
  }
  void Fields(Engine::Archive& fields) { fields("id", id)("key", key)("value", value)("lang", lang); }
};

class TextConfigModel : public ConfigModel<TextConfigData> {
 public:
  void Wire(Engine::Injector& from) override;

  // In the language that the player has chosen by now. Nothing, with a line in the log, when there is no such text.
  std::string GetText(const std::string& key) const;

 private:
  Engine::Ref<SettingsStateModel> settingsStateModel;
};

}  // namespace Quillo
