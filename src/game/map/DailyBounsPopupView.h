#pragma once

// The daily gifts: five days in a row, and boxes of which one is opened, a second one for a video, and all of them on
// the fifth day. The gold counter of the town comes up above the dark meanwhile.

#include <optional>

#include "framework/TouchLock.h"
#include "framework/popups/ZunaGenericPopupBase.h"

namespace Quillo {
class IRewardedAds;
struct GameElementData;
struct RequestRewardedAdsSignal;
struct RewardedAdResultSignal;
}  // namespace Quillo
namespace Brisel {
struct UpdateRvStatusSignal;
}
namespace Engine {
class RectTransform;
class Text;
}  // namespace Engine

namespace Game {

class DailyBounsData;
class DailyRewardItemView;
class GameGlodControl;
struct ControlRewardItem;
struct DailyProgressSignal;
struct DailyProgressStateUpdateSignal;
struct GenerCoinGroundSignal;
struct GoldUpdateSignal;

class DailyBounsPopupView : public Brisel::ZunaGenericPopupBase {
 public:
  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void WhenDisabled() override;
  void OnRegister() override;
  void OnUnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Init() override;
  void Clean() override;
  void ShowPopup() override;
  void CloseBtnClick() override;
  void ClosePopup() override;
  void OnButtonClickWithButtonName(const std::string& buttonName) override;
  virtual void RewardResultEvent(bool result, const Quillo::GameElementData& data);
  void Fields(Engine::Archive& fields) override;

 private:
  using GameObject = Engine::Ref<Engine::GameObject>;
  using Box = Engine::Ref<DailyRewardItemView>;

  void InitGiftItems();
  Engine::Routine WaitForGift();
  void StartHops();
  void StopHops();
  Engine::Routine GiftAnim();
  void UpdateHelpText(const std::string& key);
  void ShowWhen();

  void OnGiftButtonClick();
  void KeepDay();
  void UpdateButton();
  void OfferVideo();
  static void Pop(const GameObject& button);
  static void Hide(const GameObject& button);
  void InitRv();
  void ShowRV();
  void GenerCoinReward(Engine::Ref<Engine::Transform> box, int coins);

  // Each way out begins here; only the first one counts.
  void Leave(Engine::Routine (DailyBounsPopupView::*way)());
  Engine::Routine CloseAfterPause();
  Engine::Routine OpenAll();
  Engine::Routine Reveal();
  void CloseAnim();

  bool AllOpen() const;
  void LockBoxes();
  void LiftCounter();
  void ReturnCounter();

  Engine::Ref<Brisel::UpdateRvStatusSignal> updateRvStatusSignal;
  Engine::Ref<Quillo::IRewardedAds> rewardedAds;
  Engine::Ref<Quillo::RequestRewardedAdsSignal> requestRewardedAdsSignal;
  Engine::Ref<Quillo::RewardedAdResultSignal> rewardedAdResultSignal;
  Engine::Ref<GoldUpdateSignal> goldUpdateSignal;
  Engine::Ref<DailyProgressSignal> dailyProgressSignal;
  Engine::Ref<DailyProgressStateUpdateSignal> dailyProgressStateUpdateSignal;
  Engine::Ref<ControlRewardItem> controlRewardItem;
  Engine::Ref<GenerCoinGroundSignal> generCoinGroundSignal;

  Engine::Ref<Engine::RectTransform> m_HelpPanel;
  Engine::Ref<Engine::RectTransform> m_Clock;  // tells when, while there is none
  Engine::Ref<Engine::Text> m_HelpText;
  GameObject m_MoreAward;  // the buttons with what carries them
  GameObject m_HaveDone;
  GameObject m_OpenAllItem;
  std::vector<Box> m_GiftItems;
  GameObject m_CloseBtn;
  Engine::Ref<Engine::Transform> m_Anchor;  // where the panel comes from
  GameObject mainPanel;

  bool haveSelectGift = false;
  bool AfterSelectGift = false;  // another gift may be offered
  bool canOpenAll = false;
  bool IsRvReady = false;
  bool m_VideoIsOn = false;
  bool m_IsLeaving = false;
  std::optional<Brisel::TouchLock> m_Touch;  // held on the way out
  int curDailyBonusProgress = 0;
  int ClickRvCount = 0;
  Engine::Ref<Engine::StartedRoutine> m_Hops;

  Engine::Ref<GameGlodControl> m_Counter;  // with its place in the town
  Engine::Ref<Engine::Transform> m_CounterParent;
  int m_CounterPlace = 0;
};

}  // namespace Game
