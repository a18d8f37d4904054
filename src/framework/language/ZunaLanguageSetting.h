#pragma once

#include <string>

#include "engine/wiring/Event.h"
#include "framework/values/ZunaOptionalProperty.h"

namespace Brisel {

enum class ZunaLanguage : std::int32_t {
  English,
  ChineseSimplified,
  Japanese,
  Korean,
  ChineseTraditional,
  Russia,
  Spanish,
  Portuguese,
  Italien,
  German,
  French,
};
inline std::span<const Engine::EnumName> NamesOf(ZunaLanguage) { return Engine::ReadNames<ZunaLanguage>(); }

using ZunaOptionalLanguage = ZunaOptionalProperty<ZunaLanguage>;

struct ZunaLanguageSetSingal : Engine::Signal<ZunaLanguage> {};  // asks for a language
struct ZunaLanguageUpdateSingal : Engine::Signal<> {};           // it has changed

// The language of the game: the one the player chose, else the device's.
class ZunaLanguageSetting {
 public:
  static constexpr const char* SAVEKEY = "ZunaLanguageSetting_SAVEKEY";

  static ZunaLanguage Language();
  static std::string GetLanguageName(ZunaLanguage language);  // its column in the table of texts
  static void SetLanguage(ZunaLanguage language);             // and keeps it for the next start
  static ZunaLanguage GetDeviceLanguage();
  static void LoadLanguage();  // once a run; again when the table could not be read
};

}  // namespace Brisel
