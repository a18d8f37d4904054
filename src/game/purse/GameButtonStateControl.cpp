/*
 * A button for an item that is locked, for sale or owned. Work tries to unlock a locked one and
 * buys one that is not yet owned. Buying changes the record at once, then sends goldBuySignal and
 * waits for releaseGoldLockSignal before the button shows its new state. An item released through
 * onTempUnlocked goes through Purchase as well, but no gold is taken.
 */
#include "game/purse/GameButtonStateControl.h"

#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/locks/IZunaLockStateModel.h"
#include "game/profile/CharacterProfileData.h"
#include "game/profile/GameCenterData.h"
#include "game/purse/GoldSignals.h"
#include "game/record/SavedRecord.h"

namespace Game {

void GameButtonStateControl::Wire(Engine::Injector& from) {
  ZunaLockableStateControl::Wire(from);
  from.Into(releaseGoldLockSignal, goldBuySignal);
}

void GameButtonStateControl::RemoveListeners() {
  ZunaLockableStateControl::RemoveListeners();
  // Buy adds this listener, not AddListeners. If the view goes while the coins are still moving,
  // it has to be taken off here.
  releaseGoldLockSignal->Remove(this, &GameButtonStateControl::AfterGoldMoveAnim);
}

void GameButtonStateControl::InitState(const Brisel::ZunaLockableItemData& data,
                                       const Engine::Ref<Brisel::IZunaLockStateModel>& model) {
  ZunaLockableStateControl::InitState(data, model);
  onTempUnlocked = [this] { OnItemRvReleased(); };
}

bool GameButtonStateControl::IsInReach() const {
  const bool isForSale = m_LabelState == LabelState::Price;
  // The exact sum is enough: 100 gold buys what costs 100. An item that is neither owned nor
  // showing a price is out of reach.
  return IsPurchased() || (isForSale && GetPrice() <= CharacterProfileData::Instance().GoldNum());
}

void GameButtonStateControl::Work() {
  if (IsLocked())
    TryUnlock();
  else if (!IsPurchased())
    Buy();
}

// It is owned and paid at once, whatever happens to the coins on their way.
void GameButtonStateControl::Buy() {
  if (!IsInReach()) {
    Brisel::ZunaMainController::ShowPopup("NeedBuyGoldPopup", Quillo::IModalMaskType::NonMasked, ZunaAudioID::None);
    return;
  }
  // Added before the dispatch, in case the answer comes during it, and only by a button that has
  // bought, so the others do not react.
  releaseGoldLockSignal->Add(this, &GameButtonStateControl::AfterGoldMoveAnim);
  // Gold and item change in one step, so the record is not saved with the one and without the
  // other. Purchase can not refuse here: Work has ruled out an owned item, so being in reach means
  // that the price shows.
  SavedRecord()->SaveTogether([&] {
    CharacterProfileData::Instance().AddGold(-GetPrice());
    Purchase();
  });
  goldBuySignal->Dispatch(this);
}

bool GameButtonStateControl::Purchase() {
  if (m_LabelState != LabelState::Price) return false;
  m_StateModel->PurchaseItem(m_StateData.itemId);
  GameCenterData::Instance().SetShopaholicAchievements(m_StateData.itemId);
  return true;
}

void GameButtonStateControl::AfterGoldMoveAnim() {
  // Heard once for each purchase; the next one adds it again.
  releaseGoldLockSignal->Remove(this, &GameButtonStateControl::AfterGoldMoveAnim);
  UpdateState();
  if (IsPurchased()) PlayReleasedEffect();  // another player may have taken over, who did not buy it
}

void GameButtonStateControl::OnItemRvReleased() {
  Purchase();
  PlayReleasedEffect();
}

void GameButtonStateControl::PlayReleasedEffect() {
  // The new state comes first, so OnReleased already finds the button up to date.
  UpdateState();
  Brisel::ZunaLoad::Instantiate("particle_getfree", &GetTransform(), Brisel::ZunaLoad::TransStayOption::Local);
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Button_Click_07, false);
  OnReleased();
}

void GameButtonStateControl::Fields(Engine::Archive& fields) {
  ZunaLockableStateControl::Fields(fields);
  fields("m_GoldTrans", m_GoldTrans);
}

}  // namespace Game
