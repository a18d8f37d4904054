#include "game/guide/WayOutHint.h"

#include <algorithm>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/PointerInput.h"
#include "framework/util/QbTool.h"
#include "game/guide/GuideData.h"
#include "game/guide/Guidemove.h"
#include "game/guide/QbGuideManager.h"

namespace Game {

// After the room's own hints had their turn.
void WayOutHint::LateEachFrame() {
  if (GuideData::Instance().GuideOver()) return;
  if (Engine::ThePointers().IsDown() || IsLedElsewhere() || (m_Shown && WayInSight() != m_Shown)) Hide();
  if (m_Shown || !m_Patience.IsOver()) return;
  const Place way = WayInSight();
  if (!way) return;
  m_Shown = way;
  if (!m_Hint) m_Hint = QbGuideManager::Create(&GetTransform());
  m_Hint->Follow(way);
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
  const auto leads = [this](const auto& hints) { return hints != m_Hint && hints->IsShown(); };
  return (m_RoomHint && m_RoomHint->IsActive()) || GetBelow<Guidemove>() ||
         std::ranges::any_of(GetAllBelow<QbGuideManager>(), leads);
}

void WayOutHint::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_Ways", m_Ways)("m_RoomHint", m_RoomHint);
}

}  // namespace Game
