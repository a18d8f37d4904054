/*
 * Puts the question of purchase before a makeup tool. Init looks for a state control below the
 * button, and a tool without one is free to use. While it is not bought, taps and drags go to the
 * control's Work; afterwards a tap shows the way to her face and a drag paints.
 */
#include "activities/salon/makeup/MakeupDragButton.h"

#include "activities/salon/makeup/MakeupGuideControl.h"
#include "characters/dress/ZunaDressStateModel.h"
#include "engine/wiring/Injector.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "game/purse/GameButtonStateControl.h"
#include "game/purse/Prices.h"

namespace Game {

using Engine::PointerData;

void MakeupDragButton::Wire(Engine::Injector& from) {
  ZunaMakeupItemButton::Wire(from);
  from.Into(dressStateModel);
}

void MakeupDragButton::Init() {
  ZunaMakeupItemButton::Init();
  m_StateControl = GetBelow<GameButtonStateControl>();
  if (!m_StateControl) return;
  m_StateControl->InitState(LockOf(ObjectName()), dressStateModel);
  // Comes back through OnClick, so a release passes the same test as a tap.
  m_StateControl->OnReleased = [this] { OnClick(); };
}

bool MakeupDragButton::IsHers() const { return !m_StateControl || m_StateControl->IsPurchased(); }

void MakeupDragButton::OnClick() {
  if (!IsHers())
    m_StateControl->Work();
  else if (const auto guide = GetAbove<MakeupGuideControl>())
    guide->ShowWay(GetTransform().Position());
}

void MakeupDragButton::OnStartDarg() {
  if (IsHers()) {
    Brisel::ZunaAudio::PlaySound(ZunaAudioID::Button_Click_03, false);
    ZunaMakeupItemButton::OnStartDarg();
  } else {
    m_StateControl->Work();
    // Ends the drag at once. The null event counts as not laid down, so nothing is painted.
    OnQbDragEnd(nullptr);
  }
}

// It paints where its tip was seen last, and follows the finger then.
void MakeupDragButton::OnQbDragMove(PointerData eventData) {
  PaintHere();
  ZunaScrollDragButton::OnQbDragMove(eventData);
  if (!IsInHand() || !m_OffsetTrans) return;
  // Shifts the tool by the distance from grip to middle, so the grip lands where the middle was.
  // With the middle at x = 10 and the grip at 7, the tool goes to 13 and the grip, moving along,
  // to 10.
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
