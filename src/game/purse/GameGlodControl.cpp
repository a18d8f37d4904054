#include "game/purse/GameGlodControl.h"

#include <algorithm>

#include "engine/canvas/InputField.h"
#include "engine/canvas/Text.h"
#include "engine/device/Device.h"
#include "engine/values/Numbers.h"
#include "engine/wiring/Injector.h"
#include "framework/TouchLock.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbAction.h"
#include "game/profile/CharacterProfileData.h"
#include "game/purse/GameButtonStateControl.h"
#include "game/purse/GoldSignals.h"
#include "game/purse/InFlight.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::QbAction;
using Brisel::QbFlurry;
using Engine::Ease;
using Engine::Routine;

namespace {

constexpr int CoinsAStep = 20;

CharacterProfileData& Profile() { return CharacterProfileData::Instance(); }

}  // namespace

void GameGlodControl::Wire(Engine::Injector& from) {
  GameCounterView::Wire(from);
  from.Into(goldBuySignal, releaseSignal, mGoldUpdateSignal, GlobalData);
}

void GameGlodControl::AddListeners() {
  GameCounterView::AddListeners();
  mGoldUpdateSignal->Add(this, &GameGlodControl::UpdateCoin);
  goldBuySignal->Add(this, &GameGlodControl::readyToMoveGold);
}

void GameGlodControl::RemoveListeners() {
  mGoldUpdateSignal->Remove(this, &GameGlodControl::UpdateCoin);
  goldBuySignal->Remove(this, &GameGlodControl::readyToMoveGold);
  GameCounterView::RemoveListeners();
}

// Whoever works on the game can have gold for a key.
void GameGlodControl::EachFrame() {
  if (!Engine::TheDevice().debugBuild || Engine::KeysForGame().find('a') == std::string::npos) return;
  Profile().AddGold(100);
  UpdateCount(true);
}

void GameGlodControl::UpdateCount(bool playAudio) {
  if (playAudio) Brisel::ZunaAudio::PlayCoin(ZunaAudioID::Coins_Bling);
  SetCoinText(Arrived());
}

int GameGlodControl::Arrived() { return Profile().GoldNum() - InFlight::gold; }

void GameGlodControl::SetCoinText(int gold) { m_Count->SetText(std::to_string(gold)); }

void GameGlodControl::AddGlod(int addCount) {
  Profile().AddGold(addCount);
  ShowAdded(addCount);
}

void GameGlodControl::ShowAdded(int count) {
  GameCounterView::ShowAdded(count);
  Brisel::ZunaAudio::PlayCoin(ZunaAudioID::Coins_Bling);
}

void GameGlodControl::LogCoins(const char* event, const std::string& where) const {
  QbFlurry::LogEvent(event, {{"Scene", QbFlurry::GetFlurrySceneName(GlobalData->CurSceneID()) + where},
                             {"Coins_Balance", QbFlurry::GetCoinsBallance(Profile().GoldNum())}});
}

void GameGlodControl::readyToMoveGold(Engine::Ref<GameButtonStateControl> stateControl) {
  itemPrice = stateControl->GetPrice();
  targetTrans = stateControl->GetGoldTrans();
  if (!targetTrans) targetTrans = &stateControl->GetTransform();
  StartRoutine(Pay());
}

// Only what is shown: whoever sold it has taken the price.
Routine GameGlodControl::Pay() {
  Brisel::TouchLock lock;
  InFlight price(-itemPrice, false);
  for (int left = itemPrice; left > 0;) {
    const int coins = std::min(left, CoinsAStep);
    price.Land(-coins);
    ShowAdded(-coins);
    left -= coins;
    if (left == 0) {
      co_await FlyCoin();
    } else {
      StartRoutine(FlyCoin());
      co_await Engine::Seconds(0.25f);
    }
  }
  lock.Open();
  releaseSignal->Dispatch();
  LogCoins("Coins_Spent", "");
}

Routine GameGlodControl::FlyCoin() {
  constexpr float Time = 0.8f;
  const auto coin = Brisel::ZunaLoad::Instantiate("Gold_Prefab", &GetTransform());
  coin->GetTransform().SetPosition(m_Icon->GetTransform().Position());
  coin->GetTransform().SetLocalScale({0.8f, 0.8f, 0.8f});
  // The list that held the item may be gone by now.
  if (targetTrans) QbAction::Move(coin, targetTrans->Position(), Time, Ease::InCubic);
  QbAction::ScaleTo(coin, {0.3f, 0.3f, 0.3f}, Time, Ease::InCubic);
  co_await Engine::Seconds(Time);
  coin->Destroy();
}

void GameGlodControl::UpdateCoin(int num, bool repairGold) {
  StopCountUp();
  if (num != 0 || !repairGold) {
    addNumAnim = StartRoutine(CountUp());
    return;
  }
  UpdateCount(true);
  SetCoinText(Profile().GoldNum());  // the gifts go, and with them what still flies
  LogEarned("_DailyReward");
}

void GameGlodControl::StopCountUp() {
  if (addNumAnim) StopRoutine(addNumAnim);
  addNumAnim = nullptr;
}

// Always to all that has arrived: the coins of several gifts come in between one another.
Routine GameGlodControl::CountUp() {
  const int target = Arrived();
  for (int count = Engine::ParseInt(m_Count->GetText()).value_or(target); count < target;) {
    count = std::min(count + CoinsAStep, target);
    SetCoinText(count);
    co_await Engine::NextFrame();
  }
  SetCoinText(target);
}

}  // namespace Game
