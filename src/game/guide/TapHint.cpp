#include "game/guide/TapHint.h"

#include <algorithm>

#include "engine/canvas/Aim.h"
#include "framework/buttons/ZunaUINormalButton.h"
#include "game/guide/QbGuideManager.h"

namespace Game {

void TapHint::EachFrame() {
  if (!GetBelow<Brisel::ZunaUINormalButton>()) m_Patience = {};  // they come later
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
  m_Hint->ShowHandClick(m_Shown->Position());
}

void TapHint::Hide() {
  m_Shown = nullptr;
  if (m_Hint) m_Hint->HideHandClick();
}

}  // namespace Game
