#include "activities/salon/makeup/MakeupDragButton.h"

#include "characters/dress/ZunaDressStateModel.h"
#include "engine/wiring/Injector.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "game/purse/GameButtonStateControl.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::ZunaLockType;
using Engine::PointerData;
using Category = Brisel::ZunaMakeupCategory;

namespace {

// Every third tool costs gold, the next one a video, and the one after it nothing.
Brisel::ZunaLockableItemData LockOf(const Brisel::ZunaMakeupItemData& item, const std::string& id, bool isEyeScene) {
  Brisel::ZunaLockableItemData lock;
  lock.itemId = id;
  const bool isFree = item.m_Index == 0 && (item.Category == Category::Eyebrow || item.Category == Category::Eyecolor ||
                                            item.Category == Category::Eyelash);
  if (isFree || item.m_Index % 3 == 2) return lock;
  const bool isForVideo = item.m_Index % 3 == 1;
  lock.price = isForVideo ? 40 : isEyeScene ? 50 : 60;
  lock.lockType = isForVideo ? ZunaLockType::RV : ZunaLockType::Non;
  return lock;
}

}  // namespace

void MakeupDragButton::Wire(Engine::Injector& from) {
  ZunaMakeupItemButton::Wire(from);
  from.Into(dressStateModel, GlobalData);
}

void MakeupDragButton::Init() {
  ZunaMakeupItemButton::Init();
  m_StateControl = GetBelow<GameButtonStateControl>();
  if (!m_StateControl) return;
  const bool isEyeScene = GlobalData->CurSceneID() == Brisel::ZunaSceneID::MakeupEyes;
  m_StateControl->InitState(LockOf(*MakeupItemData(), ObjectName(), isEyeScene), dressStateModel);
  m_StateControl->OnReleased = [this] { OnClick(); };
}

bool MakeupDragButton::IsHers() const { return !m_StateControl || m_StateControl->IsPurchased(); }

void MakeupDragButton::OnClick() {
  if (!IsHers()) m_StateControl->Work();
}

void MakeupDragButton::OnStartDarg() {
  if (IsHers()) {
    Brisel::ZunaAudio::PlaySound(ZunaAudioID::Button_Click_03, false);
    ZunaMakeupItemButton::OnStartDarg();
  } else {
    m_StateControl->Work();
    OnQbDragEnd(nullptr);
  }
}

// It paints where its tip was seen last, and follows the finger then.
void MakeupDragButton::OnQbDragMove(PointerData eventData) {
  PaintHere();
  ZunaScrollDragButton::OnQbDragMove(eventData);
  if (!IsInHand() || !m_OffsetTrans) return;
  m_DragTrans->SetPosition(m_DragTrans->Position() * 2 - m_OffsetTrans->Position());
}

// A quick finger leaves before the place where it has come is painted.
void MakeupDragButton::OnQbDragEnd(PointerData eventData) {
  const bool isLaidDown = eventData && !eventData->cancelled;
  if (isLaidDown && IsInHand()) PaintHere();
  ZunaMakeupItemButton::OnQbDragEnd(eventData);
}

void MakeupDragButton::Fields(Engine::Archive& fields) {
  ZunaMakeupItemButton::Fields(fields);
  fields("m_OffsetTrans", m_OffsetTrans);
}

}  // namespace Game
