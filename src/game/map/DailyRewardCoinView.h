#pragma once

#include <optional>

#include "game/purse/InFlight.h"
#include "ui/views/GameView.h"

namespace Game {

struct GoldUpdateSignal;

// The coins of a gift on their way to the gold counter. They are in the purse already: the flight only moves the
// number.
class DailyRewardCoinView : public Quillo::GameView {
 public:
  void InitUi(const Engine::Ref<Engine::Transform>& target, int coins);

  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Coin = Engine::Ref<Engine::GameObject>;

  Engine::Routine Fly();
  void Send(const Coin& coin, int amount, bool isLast);

  Engine::Ref<GoldUpdateSignal> goldUpdateSignal;
  std::vector<Coin> Allcoins;
  Engine::Ref<Engine::Transform> moveTarget;
  int CoinNum = 0;
  std::optional<InFlight> m_InFlight;
};

}  // namespace Game
