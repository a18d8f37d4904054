/*
 * Shows players where a nail item belongs, with circles on the hand and a finger that moves to a
 * goal. InitGuide must come first, since the circles take their number and positions from the
 * collider control. Nail and ring circles are created at their first showing and reused
 * afterwards, while the wrist circle and the goals are set through Fields. ShowGuide and HideGuide
 * sort categories the same way: rings and bracelets have their own guides, and all others use the
 * circles on the nails.
 */
#include "activities/salon/nail/NailGuideControl.h"

#include "framework/load/ZunaLoad.h"
#include "framework/util/QbTool.h"
#include "game/guide/QbGuideManager.h"

namespace Game {

using Engine::Vector3;

namespace {

// The place lies in the scene and the circle in the UI, so the position is converted before it is
// set.
void PointAt(const Engine::Ref<QbGuideCircle>& circle, const Engine::Ref<NailItemTag>& place) {
  circle->SetTipPosition(Brisel::QbTool::GetSceneToUIWorldPos(place->GetTransform().Position()), GuideArrowType::Up);
}

}  // namespace

void NailGuideControl::InitGuide(const Engine::Ref<NailColliderControl>& colliderControl) {
  m_ColliderControl = colliderControl;
  // The wrist circle may be absent, so its uses check for it.
  if (m_AccessoryGuide) m_AccessoryGuide->SetArrowEnable(false);
}

NailGuideControl::Circles NailGuideControl::CreateGuides(NailCategory category) {
  Circles circles;
  for (std::size_t i = 0; i < m_ColliderControl->GetColliderList(category).size(); ++i)
    circles.push_back(Brisel::ZunaLoad::Instantiate<QbGuideCircle>("nail_guide", &GetTransform()));
  return circles;
}

// The camera may have moved since, and the next girl holds her hand a little differently.
void NailGuideControl::ShowShapeGuide(bool arrowEnable) {
  // An empty list means not created yet. If there were no places at the time, the next call tries
  // again.
  if (m_ShapeGuide.empty()) m_ShapeGuide = CreateGuides(NailCategory::Shape);
  const auto nails = m_ColliderControl->GetColliderList(NailCategory::Shape);
  // The circles keep the number from their creation, while the places may be those of another
  // girl. With five circles and four nails only the first four are placed and shown.
  for (std::size_t i = 0; i < std::min(nails.size(), m_ShapeGuide.size()); ++i) {
    PointAt(m_ShapeGuide[i], nails[i]);
    m_ShapeGuide[i]->SetArrowEnable(arrowEnable);
    m_ShapeGuide[i]->ShowTip(0);
  }
}

void NailGuideControl::ShowRingGuide() {
  if (m_RingGuide.empty()) m_RingGuide = CreateGuides(NailCategory::Ring);
  const auto places = m_ColliderControl->GetColliderList(NailCategory::Ring);
  for (std::size_t i = 0; i < std::min(places.size(), m_RingGuide.size()); ++i) {
    PointAt(m_RingGuide[i], places[i]);
    m_RingGuide[i]->SetArrowEnable(false);
    m_RingGuide[i]->ShowTip(0);
  }
}

void NailGuideControl::ShowAccessoryGuide() {
  // Unlike the nail and ring circles, this one is not placed when shown; InitAccessoryPosition has
  // to be called once the wrist has its sphere, and again when it has moved.
  if (m_AccessoryGuide) m_AccessoryGuide->ShowTip(0);
}

void NailGuideControl::InitAccessoryPosition() {
  const auto wrist = m_ColliderControl->GetColliderTag(NailCategory::Bracelets, 1);
  if (m_AccessoryGuide && wrist) PointAt(m_AccessoryGuide, wrist);
}

void NailGuideControl::ShowStateGuide() { ShowShapeGuide(true); }

void NailGuideControl::ShowGuide(NailCategory category) {
  if (category == NailCategory::Ring) return ShowRingGuide();
  if (category == NailCategory::Bracelets) return ShowAccessoryGuide();
  ShowShapeGuide(false);
}

void NailGuideControl::Hide(const Circles& circles) {
  for (const auto& circle : circles) circle->HideTip();
}

void NailGuideControl::HideGuide(NailCategory category) {
  if (category == NailCategory::Ring) return Hide(m_RingGuide);
  // Everything but rings and bracelets ends here, so hiding a polish guide also hides that of a
  // shape.
  if (category != NailCategory::Bracelets) return HideShapeGuide();
  if (m_AccessoryGuide) m_AccessoryGuide->HideTip();
}

Vector3 NailGuideControl::GoalOf(NailCategory category) const {
  if (category == NailCategory::Ring) return m_RingPos->Position();
  // Categories without a goal of their own, such as Polish or Pattern, lead to the nail position.
  return (category == NailCategory::Bracelets ? m_AccessoryPos : m_ShapePos)->Position();
}

void NailGuideControl::ShowCategoryGuide(NailCategory category, const Vector3& startPos) {
  // Stickers and rhinestones get no finger here, though ShowWay does show one for them.
  if (category == NailCategory::Sticker || category == NailCategory::Rhinestone) return;
  m_GuideManager->ShowFinger(startPos, GoalOf(category), false);
}

void NailGuideControl::ShowWay(NailCategory category, const Vector3& startPos) {
  m_GuideManager->StartOnceFingerTip(startPos, GoalOf(category));
}

void NailGuideControl::Stop() {
  m_GuideManager->Hide();
  // Three categories are enough: Shape stands for all that share the nail circles.
  for (const auto category : {NailCategory::Shape, NailCategory::Ring, NailCategory::Bracelets}) HideGuide(category);
}

void NailGuideControl::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_AccessoryGuide", m_AccessoryGuide)("m_ShapePos", m_ShapePos)("m_RingPos", m_RingPos);
  fields("m_AccessoryPos", m_AccessoryPos)("m_GuideManager", m_GuideManager);
}

}  // namespace Game
