#include "framework/language/GameLogoUILocalize.h"

#include "engine/render/Sprite.h"
#include "framework/language/ZunaLanguageSetting.h"

namespace Brisel {

void GameLogoUILocalize::WhenStarted() {
  const ZunaLanguage language = ZunaLanguageSetting::GetDeviceLanguage();
  const bool chinese = language == ZunaLanguage::ChineseSimplified || language == ZunaLanguage::ChineseTraditional;
  m_Image->SetSprite(chinese ? m_Chinese : m_English);
}

void GameLogoUILocalize::Fields(Engine::Archive& fields) {
  fields("m_Image", m_Image)("m_English", m_English)("m_Chinese", m_Chinese);
}

}  // namespace Brisel
