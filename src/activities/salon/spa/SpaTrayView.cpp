/*
 * Slides a tray in from its start and out to its end, and runs the caller's action when the time
 * is up.
 */
#include "activities/salon/spa/SpaTrayView.h"

#include "activities/salon/spa/SpaSlide.h"
#include "engine/canvas/Canvas.h"

namespace Game {

void SpaTrayView::Show(Action endAction) {
  // After a Hide it stands at m_EndPos, so each Show sets it back first.
  GetTransform().SetLocalPosition(m_StartPos);
  StartRoutine(MoveTo(m_TartetPos, std::move(endAction)));
}
void SpaTrayView::Hide(Action endAction) { StartRoutine(MoveTo(m_EndPos, std::move(endAction))); }

Engine::Ref<Engine::Transform> SpaTrayView::GetIconPosTrans(int index) const {
  const auto place = static_cast<std::size_t>(index);
  return index >= 0 && place < m_IconPosTranses.size() ? m_IconPosTranses[place] : nullptr;
}

Engine::Routine SpaTrayView::MoveTo(Engine::Vector3 pos, Action endAction) {
  // A way as long as the canvas is high takes half a second.
  co_await Engine::Seconds(SpaSlide(*this, pos, 0.5f / Engine::Canvas::Height));
  if (endAction) endAction();
}

void SpaTrayView::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_StartPos", m_StartPos)("m_EndPos", m_EndPos)("m_TartetPos", m_TartetPos);
  fields("m_IconPosTranses", m_IconPosTranses);
}

}  // namespace Game
