#pragma once

#include "game/purse/GameCounterView.h"

namespace Game {

class GameButtonStateControl;
class GameGlobalData;
struct GoldBuySignal;
struct GoldUpdateSignal;
struct ReleaseGoldLockSignal;

// Shows the player's gold. Coins for what is bought fly from here.
class GameGlodControl : public GameCounterView {
 public:
  void UpdateCount(bool playAudio);
  void AddGlod(int addCount);
  void UpdateCoin(int num, bool repairGold);
  void ShowAdded(int count) override;  // with a sound
  // For analytics: `where` completes the scene's name.
  void LogEarned(const std::string& where) const { LogCoins("Coins_Earned", where); }

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void EachFrame() override;

 protected:
  void ShowStored() override { UpdateCount(false); }

 private:
  void LogCoins(const char* event, const std::string& where) const;
  void readyToMoveGold(Engine::Ref<GameButtonStateControl> stateControl);
  Engine::Routine Pay();
  Engine::Routine FlyCoin();
  Engine::Routine CountUp();
  void StopCountUp();
  void SetCoinText(int gold);
  static int Arrived();  // the player's gold without what flies

  Engine::Ref<GoldBuySignal> goldBuySignal;
  Engine::Ref<ReleaseGoldLockSignal> releaseSignal;
  Engine::Ref<GoldUpdateSignal> mGoldUpdateSignal;
  Engine::Ref<GameGlobalData> GlobalData;

  int itemPrice = 0;
  Engine::Ref<Engine::Transform> targetTrans;  // where the coins fly to
  Engine::Ref<Engine::StartedRoutine> addNumAnim;
};

}  // namespace Game
