#include "game/guide/WayOutHint.h"

#include <algorithm>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/PointerInput.h"
#include "framework/util/QbTool.h"
#include "game/guide/GuideData.h"
#include "game/guide/Guidemove.h"
#include "game/guide/QbGuideManager.h"

namespace Game {

void WayOutHint::EachFrame() {
  if (GuideData::Instance().GuideOver()) return;
  if (Engine::ThePointers().IsDown() || (m_Shown && WayInSight() != m_Shown)) Hide();
  if (m_Shown || !m_Patience.IsOver()) return;
  const Place way = WayInSight();
  if (!way || IsLedElsewhere()) return;
  m_Shown = way;
  if (!m_Hint) m_Hint = QbGuideManager::Create(&GetTransform());
  const bool isLow = Brisel::QbTool::GetUIToScreenPos(way->Position()).y < Engine::ScreenSize().y / 2;
  isLow ? m_Hint->ShowMirrorTouch(way->Position()) : m_Hint->ShowHandClick(way->Position());
}

void WayOutHint::Hide() {
  m_Patience = {};
  m_Shown = nullptr;
  if (m_Hint) m_Hint->Hide();
}

WayOutHint::Place WayOutHint::WayInSight() const {
  const auto isInSight = [](const Place& way) {
    const Engine::Vector3 pixel = Brisel::QbTool::GetUIToScreenPos(way->Position());
    const Engine::Vector2 screen = Engine::ScreenSize();
    return way->Object().IsActive() && pixel.x > 0 && pixel.y > 0 && pixel.x < screen.x && pixel.y < screen.y;
  };
  const auto way = std::ranges::find_if(m_Ways, isInSight);
  return way == m_Ways.end() ? nullptr : *way;
}

bool WayOutHint::IsLedElsewhere() const {
  return GetBelow<Guidemove>() ||
         std::ranges::any_of(GetAllBelow<QbGuideManager>(), [](const auto& hints) { return hints->IsShown(); });
}

void WayOutHint::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_Ways", m_Ways);
}

}  // namespace Game
