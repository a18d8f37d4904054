/*
 * Each change goes into the record in memory first and is then saved with the whole record.
 */
#include "data/models/SettingsStateModel.h"

#include "engine/values/Format.h"

namespace Quillo {

std::string SettingsStateData::ToLogString() const {
  return Engine::Format("SettingsStateData: Sound:{0}, Music:{1}, Vibration:{2}, Language:{3}", sound, music, vibration,
                        language);
}

bool SettingsStateModel::SetLanguage(const std::string& newLang) {
  _data->language = newLang;
  return Save();
}

// The flag has to be a member of the current record, since Save writes that record and knows
// nothing of the flag.
bool SettingsStateModel::Toggle(bool& flag) {
  flag = !flag;
  return Save();
}

}  // namespace Quillo
