#include "activities/salon/nail/NailItemButton.h"

#include "activities/salon/nail/NailGuideControl.h"
#include "activities/salon/nail/NailSignals.h"
#include "activities/salon/nail/QbNailControl.h"
#include "engine/wiring/Injector.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbTool.h"
#include "game/purse/GameButtonStateControl.h"
#include "game/purse/Prices.h"
#include "game/record/NailStateModel.h"

namespace Game {

using Brisel::ZunaLoad;

void NailItemButton::Wire(Engine::Injector& from) {
  ZunaScrollDragButton::Wire(from);
  from.Into(hideStateGuideSingal, nailStateModel);
}

NailItemButton::Self NailItemButton::Create(const NailItemData& data, const Parent& parent) {
  const std::string path = NailCategoryExtensions::GetItemButtonPrefabsName(data.category);
  const Self button = ZunaLoad::Instantiate<NailItemButton>(path, parent);
  button->InitInfo(data);
  return button;
}

NailItemButton::Self NailItemButton::CreateClearButton(const NailItemData& data, const Parent& parent) {
  const Self button = ZunaLoad::Instantiate<NailItemButton>("UI/button/NailClearButton", parent);
  button->InitInfo(data);
  return button;
}

void NailItemButton::InitInfo(const NailItemData& data) {
  m_Data = data;
  Init();
}

void NailItemButton::SetControl(const Engine::Ref<NailGuideControl>& guideControl,
                                const Engine::Ref<QbNailControl>& nailControl) {
  m_GuideContorl = guideControl;
  m_NailControl = nailControl;
  m_ColliderControl = nailControl->ColliderControl();
}

void NailItemButton::Init() { InitButtonState(); }

void NailItemButton::InitButtonState() {
  m_ButtonState = GetBelow<GameButtonStateControl>(Engine::Include::Inactive);
  if (!m_ButtonState) return;
  m_ButtonState->InitState(LockOf(m_Data.key), nailStateModel.As<Brisel::IZunaLockStateModel>());
  m_ButtonState->OnReleased = [this] { ShowWay(); };
}

bool NailItemButton::IsHers() const { return m_ButtonState && m_ButtonState->IsPurchased(); }
bool NailItemButton::IsInReach() const { return m_ButtonState && m_ButtonState->IsInReach(); }

void NailItemButton::ShowWay() { m_GuideContorl->ShowWay(m_Data.category, GetTransform().Position()); }

void NailItemButton::OnClick() {
  ZunaScrollDragButton::OnClick();
  if (!m_ButtonState) return;
  IsHers() ? ShowWay() : m_ButtonState->Work();
}

void NailItemButton::OnStartDarg() {
  ZunaScrollDragButton::OnStartDarg();
  m_IsUsed = false;
  TellThatWorkBegins();
  if (!m_ButtonState || IsHers()) return OnItemDragStart();
  m_ButtonState->Work();
  OnQbDragEnd(nullptr);
}

void NailItemButton::TellThatWorkBegins() {
  m_GuideContorl->Stop();
  hideStateGuideSingal->Dispatch();
  if (m_Data.category == NailCategory::Bracelets)
    m_GuideContorl->ShowGuide(m_Data.category);
  else
    onItemWork(m_Data.category, true);
}

void NailItemButton::OnQbDragMove(Engine::PointerData eventData) {
  ZunaScrollDragButton::OnQbDragMove(eventData);
  if (m_InDrag && CurMoveType == m_DefaultDragType) OnItemDragMove();
}

void NailItemButton::OnQbDragEnd(Engine::PointerData eventData) {
  const bool wasOut = m_InDrag && CurMoveType == m_DefaultDragType;  // else the list was scrolled
  ZunaScrollDragButton::OnQbDragEnd(eventData);
  if (!wasOut) return;
  m_GuideContorl->HideGuide(m_Data.category);
  if (m_IsUsed) onItemFinished(this);
  if (m_Data.category <= NailCategory::Pattern) onItemWork(m_Data.category, false);
  OnItemDragEnd();
}

Engine::Vector3 NailItemButton::OnScreen(const Place& place) {
  return Brisel::QbTool::GetUIToScreenPos(place->Position());
}

Engine::Ref<NailItemTag> NailItemButton::TakePlace(const Engine::Vector3& screenPos) const {
  const auto place = m_ColliderControl->GetTouchCollider(m_Data.category, screenPos);
  if (!place || std::exchange(place->texture_index, m_Data.texture_index) == m_Data.texture_index) return nullptr;
  return place;
}

}  // namespace Game
