#include "activities/salon/nail/NailUIControl.h"

#include <algorithm>

#include "activities/salon/nail/NailCategoryButton.h"
#include "activities/salon/nail/NailGuideControl.h"
#include "activities/salon/nail/NailSignals.h"
#include "activities/salon/nail/QbNailControl.h"
#include "engine/canvas/Aim.h"
#include "engine/motion/Tween.h"
#include "engine/render/Camera.h"
#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/gestures/GestureSignals.h"
#include "game/guide/Patience.h"
#include "game/profile/GameCenterData.h"

namespace Game {

using Brisel::QbFlurry;
using Brisel::ZunaMainController;
using Engine::Ease;
using Engine::Tween;

namespace {

constexpr float In = 0, Out = 450;
constexpr NailCategory Tabs[] = {NailCategory::Shape,    NailCategory::Polish,     NailCategory::Sticker,
                                 NailCategory::Pattern,  NailCategory::Rhinestone, NailCategory::Ring,
                                 NailCategory::Bracelets};

bool IsForNails(NailCategory category) { return category != NailCategory::Ring && category != NailCategory::Bracelets; }

}  // namespace

void NailUIControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(tapGestureSignal, hideStateGuideSingal);
}

void NailUIControl::WhenStarted() {
  GameView::WhenStarted();
  m_StateButton->onStateClick = [this] { OnStateClick(); };
}

void NailUIControl::AddListeners() {
  GameView::AddListeners();
  tapGestureSignal->Add(this, &NailUIControl::OnTapGesture);
  hideStateGuideSingal->Add(this, &NailUIControl::HideHandGuide);
}

void NailUIControl::RemoveListeners() {
  tapGestureSignal->Remove(this, &NailUIControl::OnTapGesture);
  hideStateGuideSingal->Remove(this, &NailUIControl::HideHandGuide);
  GameView::RemoveListeners();
}

void NailUIControl::Show() {
  Tween::Cancel(m_RightRoot);
  Tween::MoveLocalX(m_RightRoot, In, SlideTime);
  ShowStateButton(true);
  m_UICollider->SetActive(false);
}

void NailUIControl::Hide() {
  for (const auto& item : m_ItemScroll->GetAllBelow<NailItemButton>())
    item->OnQbDragEnd(nullptr);  // none stays in hand
  m_CameraInMove = false;
  m_TapEnable = false;
  Tween::Cancel(m_RightRoot);
  Tween::MoveLocalX(m_RightRoot, Out, SlideTime);
  ShowStateButton(false);
  m_GuideControl->Stop();
  m_UICollider->SetActive(true);
  StopAllRoutines();
}

void NailUIControl::Init(const Engine::Ref<Brisel::ZunaRoleEntity>& role,
                         const Engine::Ref<QbNailControl>& nailControl) {
  m_GuideControl = GetBelow<NailGuideControl>();
  m_UsedHistory.clear();
  m_Role = role;
  m_NailControl = nailControl;
  m_State = NailButtonState::Hand;
  m_CameraState = m_CameraNear;
  m_HandState = NailHandState::Close;
  m_NailControl->SetHandState(m_HandState);
  StopAllRoutines();
  StartRoutine(LoadCategory());
}

Engine::Routine NailUIControl::LoadCategory() {
  m_CategoryScroll->Clear();
  m_ItemScroll->Clear();
  m_SelectedCategoryButton = nullptr;
  co_await Engine::EndOfFrame();
  for (const NailCategory category : Tabs) {
    const Tab tab = NailCategoryButton::Create(category, &m_CategoryScroll->GridGroup()->GetTransform());
    tab->onCategoryClick = [this](const Tab& button) { OnCategoryClick(button); };
    if (!m_SelectedCategoryButton) OnCategoryClick(tab);
  }
  m_CategoryScroll->InitSize();
}

void NailUIControl::OnCategoryClick(Tab button) {
  if (button == m_SelectedCategoryButton) return;
  if (m_SelectedCategoryButton) {
    m_GuideControl->HideGuide(m_SelectedCategoryButton->category());
    m_SelectedCategoryButton->SetSelected(false);
  }
  button->SetSelected(true);
  m_SelectedCategoryButton = button;
  StopRoutine(m_Loading);
  m_Loading = StartRoutine(UpdateItemList(button->category()));
  MoveCamera(button->category(), {});
}

Engine::Routine NailUIControl::UpdateItemList(NailCategory category) {
  m_GuideControl->Stop();
  co_await m_ItemScroll->FillAnew([this, category] { LoadItems(category); });
  const auto showWay = [this, category] {
    if (const Item start = GuideStart()) m_GuideControl->ShowCategoryGuide(category, start->GetTransform().Position());
  };
  while (m_CameraInMove) co_await Engine::NextFrame();  // until then nothing can be taken
  showWay();
  for (Patience patience; m_UsedHistory.empty(); co_await Engine::NextFrame())
    if (patience.IsOver() && m_State == NailButtonState::Hand) showWay();
}

// The first thing in sight that is hers, else the first one that she can pay. May be none.
NailUIControl::Item NailUIControl::GuideStart() const {
  Item affordable;
  for (const Item& item : m_ItemScroll->GetAllBelow<NailItemButton>()) {
    if (!item->IsInReach() || !Engine::AimAt(item->Object()).obstacle.empty()) continue;
    if (item->IsHers()) return item;
    if (!affordable) affordable = item;
  }
  return affordable;
}

void NailUIControl::LoadItems(NailCategory category) {
  Brisel::QbGridExtensions::SetInfo(*m_ItemScroll->GridGroup(), NailCategoryExtensions::GetGridInfo(category));
  for (const NailItemData& data : NailItemData::ListOf(category)) AddItemButton(data);
  const NailItemData bare(category, category == NailCategory::Shape ? 1 : 0, 1);
  const Item eraser = NailItemButton::CreateClearButton(bare, &m_ItemScroll->GridGroup()->GetTransform());
  eraser->onItemWork = [this](NailCategory kind, bool inWork) { OnItemWork(kind, inWork); };
  eraser->SetControl(m_GuideControl, m_NailControl);
  m_ItemScroll->InitSize();
  m_ItemScroll->SetGridEnable(true);
}

void NailUIControl::AddItemButton(const NailItemData& data) {
  const Item button = NailItemButton::Create(data, &m_ItemScroll->GridGroup()->GetTransform());
  button->onItemFinished = [this](const Item& used) { OnItemFinished(used); };
  button->onItemWork = [this](NailCategory kind, bool inWork) { OnItemWork(kind, inWork); };
  button->SetControl(m_GuideControl, m_NailControl);
  button->Object().SetName(data.key);
}

void NailUIControl::OnItemFinished(const Item& button) {
  const std::string& key = button->Data().key;
  if (std::ranges::find(m_UsedHistory, key) != m_UsedHistory.end()) return;
  m_UsedHistory.push_back(key);
  GameCenterData::Instance().SetNailFreakAchievements(key);
}

void NailUIControl::MoveTo(const Pose& pose, float seconds, std::function<void()> onFinish) {
  m_CameraState = pose;
  const auto camera = ZunaMainController::MainCamera();
  Tween::Cancel(camera);
  Tween::Rotate(camera, pose->Angles(), seconds);
  Tween::Move(camera, pose->Position(), seconds).Then(std::move(onFinish));
}

void NailUIControl::TravelTo(const Pose& pose, float seconds, std::function<void()> onFinish) {
  m_CameraInMove = true;
  m_UICollider->SetActive(true);
  MoveTo(pose, seconds, [this, onFinish = std::move(onFinish)] {
    m_CameraInMove = false;
    m_UICollider->SetActive(false);
    if (onFinish) onFinish();
  });
}

void NailUIControl::SetHand(NailHandState state) {
  if (state == std::exchange(m_HandState, state)) return;
  m_Role->Animation()->Play(state == NailHandState::Open ? "hand_open" : "hand_close");
  m_NailControl->SetHandState(state);
}

void NailUIControl::ShowStateButton(bool show) {
  m_StateButton->Object().SetActive(show);
  m_StateButton->SetState(NailButtonState::Finger);
}

void NailUIControl::MoveCamera(NailCategory category, std::function<void()> onFinish) {
  if (IsForNails(category) && m_State == NailButtonState::Finger) return;
  m_State = NailButtonState::Hand;
  ShowStateButton(IsForNails(m_SelectedCategoryButton->category()));  // for a photo the tab stays
  SetHand(NailHandState::Close);
  m_GuideControl->HideShapeGuide();

  const bool isAtWrist = category == NailCategory::Bracelets;
  const Pose& target = isAtWrist ? m_CameraFar : m_CameraNear;
  if (target == m_CameraState) {
    if (onFinish) onFinish();
    return;
  }
  TravelTo(target, 1.2f, [this, isAtWrist, onFinish = std::move(onFinish)] {
    if (isAtWrist) m_GuideControl->InitAccessoryPosition();
    if (onFinish) onFinish();
  });
}

void NailUIControl::OnItemWork(NailCategory category, bool inWork) {
  if (m_State == NailButtonState::Finger) return;
  if (category == NailCategory::Ring && !inWork) return;
  const bool isAtHand = !inWork || category == NailCategory::Ring;
  MoveTo(isAtHand ? m_CameraNear : m_CameraWork, 0.3f, [this, category, inWork] {
    if (inWork && m_ItemScroll->InDrag) m_GuideControl->ShowGuide(category);  // the finger may be gone already
  });
}

void NailUIControl::OnStateClick() {
  if (m_CameraInMove) return;
  m_GuideControl->Stop();
  m_TapEnable = false;
  if (m_State == NailButtonState::Finger) {
    TravelTo(m_CameraNear, 1, {});
    m_State = NailButtonState::Hand;
    m_StateButton->SetState(NailButtonState::Finger);
    SetHand(NailHandState::Close);
  } else if (m_State == NailButtonState::Guide) {
    m_State = NailButtonState::Hand;
  } else {
    m_State = NailButtonState::Guide;
    m_TapEnable = true;
    m_GuideControl->ShowStateGuide();
  }
  QbFlurry::LogEvent("Nail_Salon_Finger_Button_Clicked");
}

void NailUIControl::OnTapGesture(Engine::TapGesture tap) {
  if (!m_TapEnable || ZunaMainController::Instance->IsPointerOverUIObject(tap.position)) return;
  if (!IsForNails(m_SelectedCategoryButton->category())) return;  // rings have no place in that view, nor a way back
  const auto nail =
      m_NailControl->ColliderControl()->GetTouchCollider(NailCategory::Shape, {tap.position.x, tap.position.y, 0});
  if (!nail) return;
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Button_Click_01, false);
  TravelTo(m_FingerNearTrans[static_cast<std::size_t>(nail->index) - 1], 1, {});
  m_TapEnable = false;
  m_State = NailButtonState::Finger;
  m_StateButton->SetState(NailButtonState::Hand);
  m_GuideControl->HideShapeGuide();
  SetHand(NailHandState::Open);
  QbFlurry::LogEvent("Nail_Salon_Finger_ZoomIn", {{"Count_per_Scene_Entry", ++m_MoveInCount}});
}

void NailUIControl::HideHandGuide() {
  if (m_State == NailButtonState::Guide) m_State = NailButtonState::Hand;
  if (m_SelectedCategoryButton) m_StateButton->Object().SetActive(IsForNails(m_SelectedCategoryButton->category()));
}

void NailUIControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_RightRoot", m_RightRoot)("m_UICollider", m_UICollider)("m_CategoryScroll", m_CategoryScroll);
  fields("m_ItemScroll", m_ItemScroll)("m_CameraFar", m_CameraFar)("m_CameraNear", m_CameraNear);
  fields("m_CameraWork", m_CameraWork)("m_FingerNearTrans", m_FingerNearTrans)("m_StateButton", m_StateButton);
}

}  // namespace Game
