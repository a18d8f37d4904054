#pragma once

// The town: a street of houses that scrolls sideways, each the door to an activity. It also leads new players from
// house to house and offers the daily gift.

#include "game/shell/GameGenericSceneBase.h"

namespace Engine {
class RectTransform;
class ScrollView;
}  // namespace Engine

namespace Game {

class GuideManager;
class MapHouseButton;
class RankPopupControl;

class GameMapSceneManage : public GameGenericSceneBase {
 public:
  void initScene() override;
  void initCharacter() override;
  void initUI() override;
  void cleanUI() override;
  void OnLoadingFinished() override;
  void OnButtonClickWithButtonName(const Button& button, const std::string& pButtonName) override;

  void WhenCreated() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Object = Engine::Ref<Engine::GameObject>;
  using House = Engine::Ref<MapHouseButton>;

  Engine::Routine TakeHeadPictures();
  Engine::Routine ScrollStreetIn();
  float StreetEnd() const;
  void AfterAnimOver();
  void OnScrollValueChange(Engine::Vector2 position);

  void OnHouseBtnClick(const House& pBtn);
  Engine::Routine ZoomIn(House house);

  void OnPopupClose(std::string key);
  void AfterDailyGift();
  void AfterInvitation();
  void AfterRankList();

  Object HouseOf(Brisel::ZunaSceneID scene) const;
  Object GuideTarget() const;  // none when the guide is over or has nothing to show here
  House GuideHouse() const;
  void ShowGuide();
  void HideGuide();
  void OnGuideSkipped();
  void OnRecordReplaced();

  void InitDailyBounsButton();
  Engine::Routine WaitForDailyBouns();
  void ShowCrossPromo(bool show);

  Engine::Ref<Engine::RectTransform> m_UIRoot;       // of the street, with its scroll view
  Engine::Ref<Engine::RectTransform> viewPointTran;  // the scroll view's frame
  Engine::Ref<Engine::Transform> mapStartPos;
  Object DailyBounsButton;
  Engine::Ref<GuideManager> guideManager;
  std::vector<Object> mGuideTargets;  // a house or another button, by the step of the guide
  Object CrossPromoBtn;
  Engine::Ref<RankPopupControl> m_RankPop;

  Engine::Ref<Engine::ScrollView> mScrollRect;
  Engine::Ref<Engine::RectTransform> mScrollRectContentRT;
  Engine::Vector3 lastScorllPos;
  Engine::Ref<Engine::StartedRoutine> waitforDailyBounsCoroutine;
};

}  // namespace Game
