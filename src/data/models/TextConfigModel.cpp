/*
 * Looks up the game's texts by key in the language from the player's settings.
 */
#include "data/models/TextConfigModel.h"

#include "data/models/SettingsStateModel.h"

namespace Quillo {

void TextConfigModel::Wire(Engine::Injector& from) {
  ConfigModel::Wire(from);
  from.Into(settingsStateModel);
}

std::string TextConfigModel::GetText(const std::string& key) const {
  const std::string& language = settingsStateModel->Language();
  // Key and language both have to match; a text that exists only in another language is not used
  // in its place.
  const auto row = FindIf([&](const TextConfigData& text) { return text.key == key && text.lang == language; });
  if (row) return row->value;
  Engine::LogError("TextConfigModel has no text \"" + key + "\" in the language \"" + language + "\"");
  return {};
}

}  // namespace Quillo
