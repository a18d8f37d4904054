#include "game/map/DailyRewardCoinView.h"

#include "engine/values/Random.h"
#include "engine/wiring/Injector.h"
#include "engine/world/Transform.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/util/QbAction.h"
#include "game/purse/GoldSignals.h"

namespace Game {

void DailyRewardCoinView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(goldUpdateSignal);
}

void DailyRewardCoinView::InitUi(const Engine::Ref<Engine::Transform>& target, int coins) {
  moveTarget = target;
  CoinNum = coins;
  m_InFlight.emplace(coins, false);
  StartRoutine(Fly());
}

Engine::Routine DailyRewardCoinView::Fly() {
  if (moveTarget) {
    Brisel::ZunaAudio::PlayCoin(ZunaAudioID::Coins_Bling);
    int left = CoinNum;
    const int share = CoinNum / static_cast<int>(Allcoins.size());
    for (const Coin& coin : Allcoins) {
      const bool isLast = coin == Allcoins.back();
      const int amount = isLast ? left : Engine::Random::Shared().Range(5, share);
      left -= amount;
      Send(coin, amount, isLast);
      co_await Engine::Seconds(0.1f);
    }
    co_await Engine::Seconds(0.3f);
  }
  Object().Destroy();
}

void DailyRewardCoinView::Send(const Coin& coin, int amount, bool isLast) {
  Engine::Tween::Move(coin, moveTarget->Position(), 0.3f).Then([this, coin, amount, isLast] {
    coin->SetActive(false);
    m_InFlight->Land(amount);
    goldUpdateSignal->Dispatch(amount, isLast);
  });
}

void DailyRewardCoinView::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("Allcoins", Allcoins);
}

}  // namespace Game
