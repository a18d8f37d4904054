#include "framework/language/GameLogoUILocalize.h"

#include "engine/render/Sprite.h"
#include "framework/language/ZunaLanguageSetting.h"

namespace Brisel {

void GameLogoUILocalize::WhenStarted() {
  const ZunaLanguage language = ZunaLanguageSetting::GetDeviceLanguage();
  const bool traditional = language == ZunaLanguage::ChineseTraditional;
  const bool chinese = traditional || language == ZunaLanguage::ChineseSimplified;
  m_Image->SetSprite(traditional && m_Traditional ? m_Traditional : chinese ? m_Chinese : m_English);
}

void GameLogoUILocalize::Fields(Engine::Archive& fields) {
  fields("m_Image", m_Image)("m_English", m_English)("m_Chinese", m_Chinese)("m_Traditional", m_Traditional);
}

}  // namespace Brisel
