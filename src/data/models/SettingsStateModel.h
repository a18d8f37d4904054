/*
 * Holds the switches for sound, music and vibration and the chosen language in one saved record.
 * Readers look at the record in memory, while the toggles and SetLanguage change it and save it at
 * once.
 */
#pragma once

#include "data/models/StateModel.h"
#include "data/records/GenericPropertyData.h"

namespace Quillo {

struct SettingsStateData : IStateData {
  // These values hold for a player without a saved row, so all three switches begin as on.
  bool sound = true;
  bool music = true;
  bool vibration = true;
  std::string language;
  std::vector<GenericPropertyData> properties;

  std::string GetStateName() const override { return "settingsState"; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields) {
    fields("sound", sound)("music", music)("vibration", vibration)("language", language)("properties", properties);
  }
};

// The player's switches and language.
class SettingsStateModel : public StateModel<SettingsStateData> {
 public:
  bool SoundOn() const { return _data->sound; }
  bool MusicOn() const { return _data->music; }
  bool VibrationOn() const { return _data->vibration; }
  // The answer tells whether the save worked, not which way the switch now stands.
  bool ToggleSound() { return Toggle(_data->sound); }
  bool ToggleMusic() { return Toggle(_data->music); }
  bool ToogleVibration() { return Toggle(_data->vibration); }

  // The reference points into the current record, which a later load can replace, so copy the text
  // to keep it.
  const std::string& Language() const { return _data->language; }
  bool SetLanguage(const std::string& newLang);

 private:
  bool Toggle(bool& flag);
};

}  // namespace Quillo
