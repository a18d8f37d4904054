#include "framework/lists/TabButton.h"

#include "engine/canvas/Image.h"
#include "framework/util/ZunaSprite.h"

namespace Brisel {

void TabButton::ChangeStatus() {
  const TabPictures& pictures = Pictures();
  ZunaSprite::SetSprite(m_CategoryIcon, m_IsSelect ? pictures.m_IconSelectedPath : pictures.m_IconNormalPath, true);
  ZunaSprite::SetSprite(m_CategoryBG, m_IsSelect ? pictures.m_BGSelectPath : pictures.m_BGNormalPath, true);
}

bool TabButton::IsTouchEnabled() const { return !m_IsSelect && ZunaScrollDragButton::IsTouchEnabled(); }

void TabButton::Fields(Engine::Archive& fields) {
  ZunaScrollDragButton::Fields(fields);
  fields("m_CategoryIcon", m_CategoryIcon)("m_CategoryBG", m_CategoryBG);
}

}  // namespace Brisel
