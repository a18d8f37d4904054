/*
 * Picks which of an item's four labels to show, from its price, its lock and what the model says
 * of it. `InitState` stores the lock and the model, fills in the numbers and calls `UpdateState`,
 * which stores the result in `m_LabelState`, shows the matching label and passes the state to the
 * `SetState` hook. Two signals run `UpdateState` again later. `TryUnlock` and `Purchase` go by the
 * state last stored, so a change in the model counts for them only after another update.
 */
#include "framework/locks/ZunaLockableStateControl.h"

#include "engine/canvas/Text.h"
#include "engine/device/Console.h"
#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/ads/AdSignals.h"
#include "framework/ads/ZunaAdsControl.h"
#include "framework/analytics/ZunaFlurry.h"
#include "framework/locks/IZunaLockStateModel.h"

namespace Brisel {
namespace {

void WriteNumber(const Engine::Ref<Engine::GameObject>& label, std::int32_t number) {
  // A number of zero or less leaves the label's text as it was.
  if (!label || number <= 0) return;
  // `InitState` writes the numbers before any label is chosen, so the search must also reach
  // hidden objects.
  label->GetBelow<Engine::Text>(Engine::Include::Inactive)->SetText(std::to_string(number));
}

}  // namespace

void ZunaLockableStateControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(refreshRvSignal, updateStateSignal);
}

void ZunaLockableStateControl::AddListeners() {
  GameView::AddListeners();
  refreshRvSignal->Add(this, &ZunaLockableStateControl::UpdateState);
  updateStateSignal->Add(this, &ZunaLockableStateControl::UpdateState);
}

void ZunaLockableStateControl::RemoveListeners() {
  refreshRvSignal->Remove(this, &ZunaLockableStateControl::UpdateState);
  updateStateSignal->Remove(this, &ZunaLockableStateControl::UpdateState);
  GameView::RemoveListeners();
}

const std::string& ZunaLockableStateControl::FlurryKey() const {
  // The reference points into `m_StateData`, which the next `InitState` overwrites.
  return m_StateData.flurryKey.empty() ? m_StateData.itemId : m_StateData.flurryKey;
}

bool ZunaLockableStateControl::IsLocked() const {
  return m_LabelState != LabelState::None && m_LabelState != LabelState::Price;
}

void ZunaLockableStateControl::InitState(const ZunaLockableItemData& data,
                                         const Engine::Ref<IZunaLockStateModel>& model) {
  m_StateData = data;
  m_StateModel = model;
  // Must be set before `UpdateState`, which does nothing without it. A signal that comes before
  // `InitState` is ignored for the same reason.
  m_IsInited = true;
  InitPriceLabel();
  InitLevelLabel();
  UpdateState();
}

void ZunaLockableStateControl::InitPriceLabel() { WriteNumber(m_PriceLabel, m_StateData.price); }
void ZunaLockableStateControl::InitLevelLabel() {
  if (m_StateData.lockType == ZunaLockType::Level) WriteNumber(m_LevelLabel, m_StateData.level);
}

// The first rule that fits wins, so their order matters. An item with price 500 and a video lock,
// opened by a video with `tempUnlockAsPurchased` false, gives `Price`; once bought it gives
// `None`, because ownership is asked first. Without a model nothing counts as bought or opened,
// and price and lock decide alone.
ZunaLockableStateControl::LabelState ZunaLockableStateControl::GetLabelState() {
  const ZunaLockableItemData& item = m_StateData;
  const LabelState priced = item.price > 0 ? LabelState::Price : LabelState::None;
  if (m_StateModel && m_StateModel->IsItemPurchased(item.itemId)) return LabelState::None;
  if (item.lockType == ZunaLockType::Non) return priced;
  if (m_StateModel && m_StateModel->IsTempUnlocked(item.itemId))
    return item.tempUnlockAsPurchased ? LabelState::None : priced;
  if (item.lockType == ZunaLockType::RV) {
    const bool ready = ZunaMainController::AdsControl()->RVReady();
    // Runs each time the state is worked out for a video lock, so every such update logs one more
    // event.
    ZunaFlurry::LogEvent(ready ? "Video_Available_Impression" : "Video_NOT_Available_Impression", "Impression",
                         FlurryKey());
    return ready ? LabelState::GetFree : LabelState::Lock;
  }
  // Reaching the level is enough: with `item.level` 5, game level 4 gives `Level` and 5 gives
  // `None`. The price plays no part here.
  if (item.lockType == ZunaLockType::Level) return GetGameLevel() < item.level ? LabelState::Level : LabelState::None;
  return LabelState::Lock;
}

void ZunaLockableStateControl::UpdateState() {
  if (!m_IsInited) return;
  m_LabelState = GetLabelState();
  if (m_LabelState == LabelState::Level) {
    SetLevelState();
  } else {
    // Indexed by the value of `LabelState`, so the order must follow the enum: 0 has no label and
    // 3 is the price. `Level` is 4, past the end, and has to be handled before this.
    const Engine::Ref<Engine::GameObject> labels[] = {nullptr, m_GetFreeLabel, m_LockLabel, m_PriceLabel};
    ShowOnly(labels[static_cast<std::size_t>(m_LabelState)]);
  }
  SetState(m_LabelState);
}

void ZunaLockableStateControl::SetLevelState() { ShowOnly(m_LevelLabel); }

void ZunaLockableStateControl::ShowOnly(const Engine::Ref<Engine::GameObject>& label) {
  // An empty `label` equals none of the labels that exist, so all of them are hidden.
  for (const auto& each : {m_GetFreeLabel, m_LockLabel, m_PriceLabel, m_LevelLabel})
    if (each) each->SetActive(each == label);
}

void ZunaLockableStateControl::OnRvReleased() {
  if (!m_StateModel) return;
  m_StateModel->TempUnlockItem(m_StateData.itemId);
  UpdateState();
  // Called last, so that the listener already finds the new state and labels.
  if (onTempUnlocked) onTempUnlocked();
}

bool ZunaLockableStateControl::Purchase() {
  // An item that is locked, or already owned, is refused before the model is touched.
  if (!m_StateModel || m_LabelState != LabelState::Price) return false;
  m_StateModel->PurchaseItem(m_StateData.itemId);
  UpdateState();
  return true;
}

void ZunaLockableStateControl::TryUnlock() {
  const Engine::Ref<ZunaAdsControl> ads = ZunaMainController::AdsControl();
  if (ads->IsRVRequesting()) return;
  Engine::LogError("TryUnlock m_LabelState is : " + Engine::NameOf(m_LabelState));
  if (m_LabelState != LabelState::GetFree) return;
  ZunaFlurry::LogEvent("Video_Available_Clicked", "Clicks", FlurryKey());
  // Nothing is opened yet. The item changes only when `OnRvReleased` is called on this object.
  ads->RequesetRV(Engine::Ref(this));
}

void ZunaLockableStateControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_GetFreeLabel", m_GetFreeLabel)("m_LockLabel", m_LockLabel)("m_PriceLabel", m_PriceLabel);
  fields("m_LevelLabel", m_LevelLabel);
}

}  // namespace Brisel
