#include "activities/salon/spa/SpaCategoryControl.h"

#include <algorithm>

#include "activities/salon/spa/GameSpaNozzleItemView.h"
#include "activities/salon/spa/SpaCategoryButton.h"
#include "activities/salon/spa/SpaCharacterControl.h"
#include "activities/salon/spa/SpaData.h"
#include "activities/salon/spa/SpaNosestripControl.h"
#include "activities/salon/spa/SpaPlantControl.h"
#include "activities/salon/spa/SpaSignals.h"
#include "characters/paint/ZunaMakeupPaintKit.h"
#include "engine/canvas/GridLayout.h"
#include "engine/motion/Tween.h"
#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/audio/RubbingSound.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/gestures/GestureSignals.h"
#include "framework/load/ZunaLoad.h"

namespace Game {
namespace {

SpaData& Data() { return SpaData::Instance(); }
SpaCharacterControl& Girl() { return *Data().m_CharacterControl; }
bool HasAll(const std::vector<SpaCategory>& finished) {
  return finished.size() == SpaCategoryExtensions::GetCategory().size();
}

}  // namespace

void SpaCategoryControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(m_NextSingal, m_CategorySignal, dragGestureSignal);
}

void SpaCategoryControl::AddListeners() {
  GameView::AddListeners();
  m_NextSingal->Add(this, &SpaCategoryControl::SetNext);
  dragGestureSignal->Add(this, &SpaCategoryControl::OnSceneDrag);
}
void SpaCategoryControl::RemoveListeners() {
  m_NextSingal->Remove(this, &SpaCategoryControl::SetNext);
  dragGestureSignal->Remove(this, &SpaCategoryControl::OnSceneDrag);
  GameView::RemoveListeners();
}

void SpaCategoryControl::InitCategory() {
  m_NozzleView->showPos.x = Girl().Character()->GetTransform().Position().x - 0.1f;
  if (m_ButtonList.empty()) {
    for (const SpaCategory step : SpaCategoryExtensions::GetCategory()) {
      const Button button = SpaCategoryButton::Create(step, &m_CategoryScroll->GridGroup()->GetTransform());
      button->onCategoryClick = [this](const Button& clicked) { OnCategoryClick(clicked); };
      m_ButtonList.push_back(button);
    }
    m_CategoryScroll->InitSize();
  }
  if (!m_ButtonList.empty()) OnCategoryClick(m_ButtonList.front());  // else the table of steps cannot be read
}

void SpaCategoryControl::Forget() {
  m_SelectedButton = nullptr;
  EndDrag();
}

// The shower goes first: what it had to do at its end is dropped when something else is chosen meanwhile.
void SpaCategoryControl::OnCategoryClick(const Button& button) {
  if (button == m_SelectedButton) return;
  if (m_SelectedButton) {
    m_SelectedButton->SetSelected(false);
    Girl().FaceToCamera();
    SpaNosestripControl::StopHints();
  }
  button->SetSelected(true);
  m_SelectedButton = button;
  Data().canDrag = true;
  Data().isPasteMask = false;
  m_PlantControl->Forget();
  m_NozzleView->Hide([this, category = button->Category()] { SetCategory(category); });
}

void SpaCategoryControl::SetCategory(SpaCategory category) {
  SpaCharacterControl& girl = Girl();
  girl.DetailPaintKit()->Reset();
  m_Category = category;
  CheckSelectStates();
  girl.HidePimpleGuide();
  girl.HidePouchGuide();
  m_CategorySignal->Dispatch(category);
  girl.SetEyeOpenEnable(true);
  girl.FaceToCamera();
  CheckScorll();
}

void SpaCategoryControl::SetFinished(SpaCategory category) {
  std::vector<SpaCategory>& finished = Girl().finishList;
  if (std::ranges::find(finished, category) == finished.end()) finished.push_back(category);
  if (HasAll(finished)) Data().isOneFinished = true;
}

void SpaCategoryControl::SetNext(SpaCategory category) {
  SetFinished(category);
  if (!m_SelectedButton || m_SelectedButton->Category() != category) return;  // another is chosen already, or she goes
  Data().canDrag = true;
  Data().isPasteMask = false;
  const SpaCategory next = SpaCategoryExtensions::GetNext(category);
  if (next == category) m_PlantControl->Hide();
  m_NozzleView->Hide([this, next] {
    SetCategory(next);
    if (HasAll(Girl().finishList)) m_PlantControl->ShowWayOut();
  });
}

void SpaCategoryControl::CheckSelectStates() {
  const std::vector<SpaCategory>& finished = Girl().finishList;
  for (const Button& button : m_ButtonList) {
    const bool isSelected = button->Category() == m_Category;
    button->SetSelected(isSelected);
    button->SetFinished(std::ranges::find(finished, button->Category()) != finished.end());
    if (isSelected) m_SelectedButton = button;
  }
}

// Keeps the chosen step in sight.
void SpaCategoryControl::CheckScorll() {
  Engine::Transform& grid = m_CategoryScroll->GridGroup()->GetTransform();
  const float gridY = grid.LocalPosition().y, place = gridY + m_SelectedButton->GetTransform().LocalPosition().y;
  float target = gridY;
  if (place < -690)
    target = gridY - (place + 710) + 79;
  else if (place > 0)
    target = 0;
  if (target != gridY) Engine::Tween::MoveLocalY(grid, target, std::abs(gridY - target) / 100 * 0.3f);
}

void SpaCategoryControl::OnSceneDrag(Engine::DragGesture pDragGesture) {
  if (Data().isSelectionStatus || !m_SelectedButton) return;
  switch (pDragGesture.phase) {
    case Engine::GesturePhase::Started:
      return BeginDrag(pDragGesture);
    case Engine::GesturePhase::Updated:
      if (m_IsDragRotating && Data().canDrag) {
        Engine::Transform& girl = Girl().Character()->GetTransform();
        girl.SetLocalAngles({0, girl.LocalAngles().y - 0.3f * pDragGesture.deltaMove.x, 0});
        Brisel::ZunaLoad::GetOrAddComponent<Brisel::RubbingSound>(&Object())->Rub(ZunaAudioID::Girl_Turning);
      }
      if (m_InDragNozzle) m_NozzleView->OnDrag(pDragGesture.position);
      return;
    default:
      return EndDrag();
  }
}

void SpaCategoryControl::BeginDrag(const Engine::DragGesture& drag) {
  if (Brisel::ZunaMainController::Instance->IsPointerOverUIObject(drag.startPosition)) return;
  m_InDragNozzle = m_NozzleView->IsTouched(drag.startPosition);
  m_IsDragRotating = !m_InDragNozzle;
  if (m_InDragNozzle) {
    m_PlantControl->HideWay();
    Girl().FaceToCamera();
    m_NozzleView->DragStart();
  }
  SpaNosestripControl::StopHints();
  if (m_Category == SpaCategory::Pouch) Girl().HidePouchGuide();
  if (Data().canDrag) Girl().HidePimpleGuide();  // she turns, and they would show through her head
}

void SpaCategoryControl::EndDrag() {
  m_IsDragRotating = false;
  if (std::exchange(m_InDragNozzle, false)) m_NozzleView->DragEnd();
}

void SpaCategoryControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_CategoryScroll", m_CategoryScroll)("m_PlantControl", m_PlantControl)("m_NozzleView", m_NozzleView);
}

}  // namespace Game
