/*
 * Resizes the picture from its first size, and only when the size of its parent has changed since
 * the last time.
 */
#include "framework/screen/Backdrop.h"

#include <algorithm>

#include "engine/canvas/RectTransform.h"

namespace Brisel {

using Engine::RectTransform;

void Backdrop::WhenCreated() {
  Component::WhenCreated();
  m_Shape = dynamic_cast<RectTransform&>(GetTransform()).Size();
  Cover();
}

void Backdrop::LateEachFrame() { Cover(); }

void Backdrop::Cover() {
  const auto* ground = dynamic_cast<RectTransform*>(GetTransform().Parent());
  if (!ground || ground->Size() == m_Covered || m_Shape.x <= 0 || m_Shape.y <= 0) return;
  m_Covered = ground->Size();
  // The larger ratio leaves no gap: 100 by 50 on 200 by 200 gives max(2, 4) = 4, so 400 by 200.
  const float scale = std::max(m_Covered.x / m_Shape.x, m_Covered.y / m_Shape.y);
  dynamic_cast<RectTransform&>(GetTransform()).SetSize(m_Shape * scale);
}

}  // namespace Brisel
