#pragma once

#include "framework/locks/ZunaLockableStateControl.h"

namespace Game {

struct GoldBuySignal;
struct ReleaseGoldLockSignal;

// The lock on an item's button. Its owner asks it to work when the player wants a locked item: it shows a video, or
// takes the price from the player's gold.
class GameButtonStateControl : public Brisel::ZunaLockableStateControl {
 public:
  std::function<void()> OnReleased = [] {};  // from now on it can be used

  int GetPrice() const { return m_StateData.price; }
  const Engine::Ref<Engine::Transform>& GetGoldTrans() const { return m_GoldTrans; }  // where the coins fly to

  bool IsInReach() const;  // it is the player's, or can be paid: only there does a hand lead

  void Work();
  void InitState(const Brisel::ZunaLockableItemData& data,
                 const Engine::Ref<Brisel::IZunaLockStateModel>& model) override;
  bool Purchase() override;

  void Wire(Engine::Injector& from) override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void Buy();
  void AfterGoldMoveAnim();
  void OnItemRvReleased();
  void PlayReleasedEffect();

  Engine::Ref<ReleaseGoldLockSignal> releaseGoldLockSignal;
  Engine::Ref<GoldBuySignal> goldBuySignal;
  Engine::Ref<Engine::Transform> m_GoldTrans;
};

}  // namespace Game
