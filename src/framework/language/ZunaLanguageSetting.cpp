#include "framework/language/ZunaLanguageSetting.h"

#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/values/Localization.h"
#include "engine/world/RunState.h"
#include "framework/device/ZunaCommonAndroid.h"

namespace Brisel {
namespace {

struct State {
  ZunaLanguage m_Language = ZunaLanguage::English;
  bool m_LanguageLoaded = false;
};
State state;
const Engine::ResetsWithRun resets([] { state = {}; });

struct Tag {
  const char* start;
  ZunaLanguage language;
};
constexpr Tag AndroidTags[] = {
    {"zh_CN", ZunaLanguage::ChineseSimplified},
    {"ja", ZunaLanguage::Japanese},
    {"ko", ZunaLanguage::Korean},
    {"zh_TW", ZunaLanguage::ChineseTraditional},
    {"zh_HK", ZunaLanguage::ChineseTraditional},
    {"zh_MO", ZunaLanguage::ChineseTraditional},
    {"zh", ZunaLanguage::ChineseSimplified},
    {"ru", ZunaLanguage::Russia},
    {"fr", ZunaLanguage::French},
    {"it", ZunaLanguage::Italien},
    {"de", ZunaLanguage::German},
    {"es", ZunaLanguage::Spanish},
    {"pt", ZunaLanguage::Portuguese},
};

}  // namespace

ZunaLanguage ZunaLanguageSetting::Language() { return state.m_Language; }

std::string ZunaLanguageSetting::GetLanguageName(ZunaLanguage language) {
  static constexpr const char* Columns[] = {"language_en",      "language_zh_hans", "language_ja", "language_ko",
                                            "language_zh_hant", "language_ru",      "language_es", "language_pt",
                                            "language_it",      "language_de",      "language_fr"};
  const auto index = static_cast<std::size_t>(language);
  return Columns[index < std::size(Columns) ? index : 0];
}

void ZunaLanguageSetting::SetLanguage(ZunaLanguage language) {
  Engine::Preferences::SetText(SAVEKEY, Engine::NameOf(language));
  state.m_Language = language;
  Engine::Localization::SelectColumn(GetLanguageName(language));
}

ZunaLanguage ZunaLanguageSetting::GetDeviceLanguage() {
  const Engine::Device& device = Engine::TheDevice();
  const bool hasPlugin = device.platform == Engine::Platform::Android;
  const std::string tag = hasPlugin ? ZunaCommonAndroid::GetCurrentLanguage() : device.language;
  for (const Tag& known : AndroidTags)
    if (tag.starts_with(known.start)) return known.language;
  return ZunaLanguage::English;
}

void ZunaLanguageSetting::LoadLanguage() {
  if (state.m_LanguageLoaded) return;
  const auto chosen = Engine::ParseEnum<ZunaLanguage>(Engine::Preferences::GetText(SAVEKEY));
  state.m_Language = chosen.value_or(GetDeviceLanguage());
  Engine::Localization::SelectColumn(GetLanguageName(state.m_Language));
  state.m_LanguageLoaded = Engine::Localization::IsLoaded();
}

}  // namespace Brisel
