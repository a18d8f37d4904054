#include "game/dressup/ZunaDressupItemButton.h"

#include "characters/dress/ZunaDressStateModel.h"
#include "characters/dress/ZunaRoleControl.h"
#include "characters/dress/ZunaSkinnedMeshEffect.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/load/ZunaLoad.h"
#include "game/dressup/DressupSignals.h"
#include "game/profile/GameCenterData.h"
#include "game/purse/GameButtonStateControl.h"

namespace Game {

void SparkleOn(const Brisel::ZunaDressItemModelSet& worn) {
  for (const auto& renderer : worn.ItemRenderers) {
    Brisel::ZunaSkinnedMeshEffect::Create(renderer);
    Brisel::ZunaAudio::PlaySound(ZunaAudioID::Button_Click_07, false);
  }
}

Engine::Ref<ZunaDressupItemButton> ZunaDressupItemButton::Create(const std::string& templatePath, const Entry& entry,
                                                                 const Engine::Ref<Engine::Transform>& parent) {
  const Item button = Brisel::ZunaLoad::Instantiate<ZunaDressupItemButton>(templatePath, parent);
  button->InitInfo(entry);
  return button;
}

void ZunaDressupItemButton::Wire(Engine::Injector& from) {
  ZunaScrollDragButton::Wire(from);
  from.Into(roleControl, itemBtnClickSignal, dressStateModel);
}

void ZunaDressupItemButton::AddListeners() {
  ZunaScrollDragButton::AddListeners();
  itemBtnClickSignal->Add(this, &ZunaDressupItemButton::OnItemBtnClick);
  dressStateModel->onReplaced.Add(this, &ZunaDressupItemButton::ChangeStatus);
}

void ZunaDressupItemButton::RemoveListeners() {
  itemBtnClickSignal->Remove(this, &ZunaDressupItemButton::OnItemBtnClick);
  dressStateModel->onReplaced.Remove(this, &ZunaDressupItemButton::ChangeStatus);
  ZunaScrollDragButton::RemoveListeners();
}

void ZunaDressupItemButton::InitInfo(const Entry& entry) {
  m_Entry = entry;
  Object().SetName(entry->id);
  Init();
}

void ZunaDressupItemButton::Init() {
  m_Entry->LinkedDressItemHolder()->LoadIconImage(m_Icon, false);
  ChangeStatus();
  InitStateControl();
}

bool ZunaDressupItemButton::IsWorn() const { return roleControl->CurRole->Dress()->ItemIsDressed(m_Entry->id); }

void ZunaDressupItemButton::ChangeStatus() { m_SelectGo->SetActive(IsWorn()); }

void ZunaDressupItemButton::FillGap(float below) {
  m_Card->SetOffsetMin(m_Card->OffsetMin() - Engine::Vector2{0, below});
}

void ZunaDressupItemButton::InitStateControl() {
  m_StateControl = GetBelow<GameButtonStateControl>(Engine::Include::Inactive);
  if (!m_StateControl) return;
  Brisel::ZunaLockableItemData lock;
  lock.itemId = m_Entry->id;
  lock.price = m_Entry->price;
  lock.lockType = m_Entry->lockType;
  lock.flurryKey = Engine::Format("{0}_{1}_{2:D3}", m_Entry->ParentHolder()->id, CategoryId(), m_Entry->order + 1);
  m_StateControl->InitState(lock, dressStateModel);
  m_StateControl->OnReleased = [this] { OnClick(); };
}

void ZunaDressupItemButton::OnClick() {
  if (m_StateControl && !m_StateControl->IsPurchased()) return m_StateControl->Work();
  const auto& dress = roleControl->CurRole->Dress();
  const std::string itemId = m_Entry->id;
  if (m_SelectGo->IsActiveSelf()) return dress->RemoveDressItem(itemId, [this] { itemBtnClickSignal->Dispatch(this); });
  dress->AddDressItem(itemId, [this](const auto&) { itemBtnClickSignal->Dispatch(this); });
  PlayEffect(itemId);
}

void ZunaDressupItemButton::PlayEffect(const std::string& itemId) {
  const auto worn = roleControl->CurRole->Dress()->GetDressItem(itemId);
  if (!worn) return;
  SparkleOn(*worn);
  GameCenterData::Instance().SetFashionDesignerAchievements(itemId);
}

void ZunaDressupItemButton::Fields(Engine::Archive& fields) {
  ZunaScrollDragButton::Fields(fields);
  fields("m_Card", m_Card)("m_Icon", m_Icon)("m_SelectGo", m_SelectGo);
}

}  // namespace Game
