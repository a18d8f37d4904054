#include "activities/salon/hair/HairSalonUIControl.h"

#include "activities/salon/hair/HairSalonCategoryButton.h"
#include "activities/salon/hair/HairSalonData.h"
#include "activities/salon/hair/HairSalonRoleControl.h"
#include "activities/salon/hair/HairSalonRotateControl.h"
#include "engine/motion/Tween.h"
#include "engine/render/Camera.h"
#include "framework/ZunaMainController.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/util/QbTool.h"
#include "game/guide/QbGuideManager.h"

namespace Game {

using Brisel::QbTool;
using Engine::Tween;

namespace {
constexpr float In = 0, Out = 324, SlideTime = 0.5f;
}

void HairSalonUIControl::WhenStarted() {
  GameView::WhenStarted();
  for (const auto& tab : GetAllBelow<HairSalonCategoryButton>(Engine::Include::Inactive))
    tab->onCategoryClick = [this](const Tab& button) { OnCategoryClick(button); };
}

void HairSalonUIControl::Show() {
  m_ItemScroll->Clear();
  m_SelectedCategoryButton = nullptr;
  for (const auto& tab : GetAllBelow<HairSalonCategoryButton>()) tab->SetUnSeclected();
  Tween::Cancel(*this);
  Tween::MoveLocalX(*this, In, SlideTime).Then([this] { OnArrived(); });
}

void HairSalonUIControl::OnArrived() {
  HairSalonData::Instance().canDrag = true;
  m_RotateControl->SetRotateEnable(true);
  LookAtHair();
  if (const Tab first = GetBelow<HairSalonCategoryButton>()) OnCategoryClick(first);
}

void HairSalonUIControl::Hide() {
  HairSalonData::Instance().canDrag = false;
  m_RotateControl->SetRotateEnable(false);
  Tween::Cancel(*this);
  Tween::MoveLocalX(*this, Out, SlideTime);
}

void HairSalonUIControl::OnCategoryClick(Tab button) {
  if (m_SelectedCategoryButton) m_SelectedCategoryButton->SetUnSeclected();
  button->SetSelected();
  m_SelectedCategoryButton = button;
  UpdateList();
}

void HairSalonUIControl::UpdateList() {
  StopRoutine(m_Loading);
  m_Loading = StartRoutine(m_ItemScroll->FillAnew([this] { LoadItemList(); }));
}

void HairSalonUIControl::LoadItemList() {
  const HairsalonCategory category = m_SelectedCategoryButton->Category();
  const HairSalonRoleEntity& girl = *m_RoleControl->CurRole();
  m_ButtonList.clear();
  m_SelectedItemButton = nullptr;
  Brisel::QbGridExtensions::SetInfo(*m_ItemScroll->GridGroup(), HairsalonCategoryExtensions::GetGridInfo(category));
  const int worn = category == HairsalonCategory::HairColor ? girl.color_index : girl.shape_index;
  for (int i = 1; i <= HairsalonCategoryExtensions::GetCount(category); ++i) {
    const Item button =
        HairSalonItemButton::Create(&m_ItemScroll->GridGroup()->GetTransform(), category, i, girl.IsHers(category, i));
    button->SetUnSelected();
    button->onHairItemClick = [this](const Item& clicked) { OnItemButtonClick(clicked); };
    m_ButtonList.push_back(button);
    if (i != worn) continue;
    button->SetSelected();
    m_SelectedItemButton = button;
  }
  m_ItemScroll->InitSize();
  m_ItemScroll->SetGridEnable(true);
  for (const Item& button : m_ButtonList)
    if (!m_SceneGuided && button != m_SelectedItemButton && button->IsInReach()) Guide(button);
}

void HairSalonUIControl::Guide(const Item& button) {
  m_SceneGuided = true;
  m_Guide = QbGuideManager::Create(&button->GetTransform());
  if (!m_Guide) return;
  m_Guide->GetTransform().SetLocalAngles({0, 0, 90});  // from beside, so that the price stays in sight
  m_Guide->ShowHandClick(button->GetTransform().Position());
}

void HairSalonUIControl::OnItemButtonClick(Item button) {
  if (button == m_SelectedItemButton) return;
  if (m_SelectedItemButton) m_SelectedItemButton->SetUnSelected();
  button->SetSelected();
  m_SelectedItemButton = button;
  if (m_SelectedCategoryButton->Category() == HairsalonCategory::HairDress)
    ChooseShape(button->IconIndex());
  else
    m_RoleControl->CurRole()->SetHairColor(button->IconIndex());
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Hair_Salon_Changing_Color, false);
  m_RoleControl->PlayFinishedEffect();
  QbTool::DestroyGameObject(m_Guide);
}

void HairSalonUIControl::ChooseShape(int shape) {
  const auto& girl = m_RoleControl->CurRole();
  if (girl->m_CurShapeIndex != shape) girl->SetHair(shape, girl->color_index, true);
  LookAtHair();
}

void HairSalonUIControl::LookAtHair() {
  const bool isHigh = m_RoleControl->CurRole()->m_CurShapeIndex == 4;
  const auto camera = Brisel::ZunaMainController::MainCamera();
  Tween::Cancel(camera);
  Tween::MoveLocal(camera, {0.07f, isHigh ? 1.08f : 1.01f, -0.94f}, 0.3f);
}

void HairSalonUIControl::SetColorselected(const Engine::Color& pColor) {
  for (const Item& button : m_ButtonList) {
    const Engine::Color& dye = button->HairColor();
    const float r = dye.r - pColor.r, g = dye.g - pColor.g, b = dye.b - pColor.b, a = dye.a - pColor.a;
    const float distance = r * r + g * g + b * b + a * a;
    distance < 1e-10f ? button->SetSelected() : button->SetUnSelected();
  }
}

void HairSalonUIControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_ItemScroll", m_ItemScroll)("m_RoleControl", m_RoleControl)("m_RotateControl", m_RotateControl);
}

}  // namespace Game
