#include "game/guide/TapHint.h"

#include <algorithm>

#include "engine/canvas/Aim.h"
#include "engine/canvas/Canvas.h"
#include "framework/buttons/ZunaUINormalButton.h"
#include "framework/util/QbTool.h"
#include "game/guide/QbGuideManager.h"

namespace Game {

void TapHint::EachFrame() {
  if (!GetBelow<Brisel::ZunaUINormalButton>()) m_Patience = {};  // nothing to tap yet
  if (Engine::ThePointers().IsDown()) Hide();
  if (m_Patience.IsOver()) ShowNext();
}

void TapHint::ShowNext() {
  std::vector<Engine::Ref<Engine::Transform>> ways;
  for (const auto& button : GetAllBelow<Brisel::ZunaUINormalButton>())
    if (Engine::AimAt(button->Object()).obstacle.empty()) ways.push_back(&button->GetTransform());
  const auto last = std::ranges::find(ways, m_Shown);
  Hide();
  if (ways.empty()) return;
  m_Shown = last == ways.end() || std::next(last) == ways.end() ? ways.front() : *std::next(last);
  if (!m_Hint) m_Hint = QbGuideManager::Create(&GetTransform());
  const Engine::Vector3 place = m_Shown->Position();
  m_Hint->Follow(m_Shown);
  const bool isAtTheEdge = Brisel::QbTool::GetUIToScreenPos(place).y < Engine::ScreenSize().y / 8;
  isAtTheEdge ? m_Hint->ShowMirrorTouch(place) : m_Hint->ShowHandClick(place);
}

void TapHint::Hide() {
  m_Shown = nullptr;
  if (m_Hint) m_Hint->Hide();
}

}  // namespace Game
