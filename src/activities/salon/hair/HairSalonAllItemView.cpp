/*
 * Leads through a wash on one moving shelf. Play starts with the shampoo; when a tool is finished,
 * its signals reach playCompletePSHandler and toNextStepHandler, which picks the next step.
 * PlayCategory moves the shelf out, ShowTools changes the tools and brings it back in, and after
 * the dryer the style panel opens instead. m_CurStep keeps a repeated signal from counting twice,
 * and m_Mask is on while the shelf is moving or away.
 */
#include "activities/salon/hair/HairSalonAllItemView.h"

#include "activities/salon/hair/HairSalonBaseItem.h"
#include "activities/salon/hair/HairSalonData.h"
#include "activities/salon/hair/HairSalonRoleControl.h"
#include "activities/salon/hair/HairSalonSignals.h"
#include "activities/salon/hair/HairSalonUIControl.h"
#include "engine/motion/Tween.h"
#include "engine/render/Camera.h"
#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/util/QbTransformExtensions.h"
#include "game/guide/QbGuideManager.h"

namespace Game {

using Brisel::QbPosition;
using Engine::Ease;
using Engine::Include;
using Engine::Tween;

namespace {
constexpr float Out = -300, In = -6;  // where the shelf lies
}

void HairSalonAllItemView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(toNextStepSignal, completePsSignal);
}

void HairSalonAllItemView::OnRegister() {
  GameView::OnRegister();
  QbPosition::SetLocal_Y(&GetTransform(), Out);
}

void HairSalonAllItemView::WhenStarted() {
  GameView::WhenStarted();
  HairSalonData::Instance().Init();
  // Groups that are switched off have to be found too. If two tags name the same category, the
  // first one stays.
  for (const auto& tag : GetAllBelow<HairsalonCategoryTag>(Include::Inactive))
    m_CategoryDict.try_emplace(tag->category, &tag->Object());
}

// Whoever waits sees what comes next.
void HairSalonAllItemView::EachFrame() {
  if (!m_Patience.IsOver() || m_Mask->IsActive()) return;
  // Asked without Include::Inactive, so the tools of the other steps, whose groups are off, are
  // passed over.
  if (const auto tool = GetBelow<HairSalonWashTool>()) ShowWay(*tool);
}

void HairSalonAllItemView::AddListeners() {
  GameView::AddListeners();
  toNextStepSignal->Add(this, &HairSalonAllItemView::toNextStepHandler);
  completePsSignal->Add(this, &HairSalonAllItemView::playCompletePSHandler);
}

void HairSalonAllItemView::RemoveListeners() {
  toNextStepSignal->Remove(this, &HairSalonAllItemView::toNextStepHandler);
  completePsSignal->Remove(this, &HairSalonAllItemView::playCompletePSHandler);
  GameView::RemoveListeners();
}

void HairSalonAllItemView::Play() {
  Clear();  // the last visit may have ended in the chair
  UpdateRole();
  PlayCategory(HairsalonCategory::Shampoo);
}

void HairSalonAllItemView::UpdateRole() {
  // Includes the tools of later steps, which are still switched off at this time.
  for (const auto& tool : GetAllBelow<HairSalonBaseItem>(Include::Inactive))
    tool->SetRole(m_RoleControl->CurRole()->role);
}

HairsalonCategory HairSalonAllItemView::GetNextStep(HairsalonCategory category) {
  switch (category) {
    case HairsalonCategory::Shampoo:
      return HairsalonCategory::Shower;
    case HairsalonCategory::Shower:
      return HairsalonCategory::Direr;
    case HairsalonCategory::Direr:
      return HairsalonCategory::ShowRight;
    // ShowRight is the last step, so nothing follows it.
    default:
      return HairsalonCategory::None;
  }
}

void HairSalonAllItemView::toNextStepHandler(HairsalonCategory category) {
  const HairsalonCategory next = GetNextStep(category);
  // When Shampoo is reported twice, the second call finds Shower as the current step already and
  // stops here. Otherwise the moving hair and water would be added again.
  if (next == m_CurStep) return;
  OnCategoryFinished(category);
  m_CurStep = next;
  PlayCategory(next);
}

void HairSalonAllItemView::OnCategoryFinished(HairsalonCategory category) {
  // From here on the hair is wet, and the dryer needs hair and water that can fly.
  if (category == HairsalonCategory::Shampoo) {
    m_RoleControl->AddMoveHair();
    m_RoleControl->AddMoveWater();
  }
  if (category != HairsalonCategory::Direr) return;
  // The dryer is done: the flying hair goes, and the hair kept for her takes its place.
  m_RoleControl->RemoveMoveHair();
  m_RoleControl->CurRole()->PutKeptHairOn();
}

void HairSalonAllItemView::playCompletePSHandler(HairsalonCategory category) {
  HairSalonData::Instance().AddFinishedCategory(category);
  m_RoleControl->PlayFinishedEffect();
}

void HairSalonAllItemView::PlayCategory(HairsalonCategory category) {
  if (category == HairsalonCategory::None) return;
  HideWay();
  // Set before the move starts; ShowTools takes it off when the shelf is back in. With an exitTime
  // of 0.5 that is about one second.
  m_Mask->SetActive(true);
  // The tools are changed only when the shelf is out of sight, so the player does not see them
  // swap.
  Tween::MoveLocalY(*this, Out, exitTime).Ease(Ease::InBack).Then([this, category] { ShowTools(category); });
}

void HairSalonAllItemView::ShowTools(HairsalonCategory category) {
  // The shelf stays out and the mask stays on, which also keeps EachFrame from showing hints.
  if (category == HairsalonCategory::ShowRight) return ShowMidRect();
  for (const auto step : {HairsalonCategory::Shampoo, HairsalonCategory::Shower, HairsalonCategory::Direr})
    SetCategoryActive(step, step == category);
  Tween::MoveLocalY(*this, In, exitTime).Ease(Ease::OutBack).Then([this] { m_Mask->SetActive(false); });
}

void HairSalonAllItemView::SetCategoryActive(HairsalonCategory category, bool active) {
  // A category without a tag below the shelf is passed over.
  const auto found = m_CategoryDict.find(category);
  if (found != m_CategoryDict.end()) found->second->SetActive(active);
}

void HairSalonAllItemView::ShowMidRect() {
  Tween::MoveLocalX(Brisel::ZunaMainController::MainCamera(), 0.07f, 0.5f);
  m_RightUIControl->Show();
}

void HairSalonAllItemView::ShowWay(const HairSalonBaseItem& tool) {
  // A tool without a goal of its own is led to the place of m_Hints, over her hair.
  m_Hints->StartOnceFingerTip(tool.GetTransform().Position(), tool.Goal().value_or(m_Hints->GetTransform().Position()));
}
void HairSalonAllItemView::HideWay() { m_Hints->HideFinger(); }

void HairSalonAllItemView::Hide() {
  HideWay();
  m_Mask->SetActive(true);
  // Has to come before the new move. A move still under way would otherwise go on to ShowTools and
  // bring the shelf back in.
  Tween::Cancel(*this);
  Tween::MoveLocalY(*this, Out, exitTime).Ease(Ease::InBack);
  // If this visit ended at Shower and the step were kept, the next visit's finished shampoo would
  // be taken for a repeat.
  m_CurStep = HairsalonCategory::None;
  // Ends the camera move of ShowMidRect if it is still under way.
  Tween::Cancel(Brisel::ZunaMainController::MainCamera());
  m_RightUIControl->Hide();
}

void HairSalonAllItemView::Clear() {
  // Resets the tools of the groups that are off as well, since a finished tool refuses to be taken
  // until it is cleared.
  for (const auto& tool : GetAllBelow<HairSalonBaseItem>(Include::Inactive)) tool->Clear();
  for (const auto& [step, tools] : m_CategoryDict) tools->SetActive(false);
}

void HairSalonAllItemView::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_RightUIControl", m_RightUIControl)("m_Mask", m_Mask)("m_RoleControl", m_RoleControl)("exitTime", exitTime);
  fields("m_Hints", m_Hints);
}

}  // namespace Game
