#pragma once

// A dress-up shop. Three girls stand side by side; whoever is tapped comes forward, the shelves slide in, and she can
// be dressed until she goes back to the others. All five shops are this one with other things on offer.

#include "game/shell/GameLineUpSceneBase.h"

namespace Engine {
class Image;
}

namespace Game {

class DressupView;
class GameThreeGirlCameraControl;
class QbGuideManager;
class ZunaDressupCategoryButton;
class ZunaDressupData;
class ZunaDressupItemButton;
struct CameraFinishSignal;
struct NeedCameraSignal;
struct ZunaDressupCategoryBtnClickSignal;
struct ZunaDressupItemBtnClickSignal;

class GameDressupSceneManage : public GameLineUpSceneBase {
 public:
  const Engine::Ref<DressupView>& View() const { return m_View; }
  void ShowCrossPromo(bool show);

  // A new outfit for each of the three, from what the player owns.
  void AddRandomDress();

  void initScene() override;
  void initCharacter() override;
  void initUI() override;
  void PlayStart() override;
  void Answer(int index) override;
  bool Hears(int index) const override;  // on her turntable, too
  void OnGirlChosen(int index) override;
  void OnReturnToLineUp() override;
  void OnButtonClickWithButtonId(const Button& button, Brisel::ZunaUIButtonID buttonID) override;
  void OnButtonClickWithButtonName(const Button& button, const std::string& pButtonName) override;

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Object = Engine::Ref<Engine::GameObject>;

  void SetUpGirl(std::size_t index);
  void OnFinishMoveCamera(Role girl);
  Engine::Routine SlideShelvesIn();
  Engine::Routine SendBack();
  void OnCategoryBtnClick(Engine::Ref<ZunaDressupCategoryButton> tab);
  void OnItemBtnClick(Engine::Ref<ZunaDressupItemButton> item);
  void React(const std::string& categoryId);
  void ShowItemHint();
  void HideItemHint();
  void DressAtRandom(const Role& girl);
  void GoOn();

  Engine::Ref<ZunaDressupData> dressupData;
  Engine::Ref<ZunaDressupCategoryBtnClickSignal> categoryBtnClickSignal;
  Engine::Ref<ZunaDressupItemBtnClickSignal> itemBtnClickSignal;
  Engine::Ref<CameraFinishSignal> cameraFinishSignal;
  Engine::Ref<NeedCameraSignal> needCameraSignal;

  Object CrossPromoBtn;
  Object m_RightScorllBg;  // the panel with the shelves
  Engine::Ref<Engine::Image> m_BackButtonImage;
  Engine::Ref<DressupView> m_View;
  Engine::Ref<GameThreeGirlCameraControl> m_CameraControl;
  Engine::Ref<QbGuideManager> guideManage;  // the hand on the first thing of the shelf
  bool firstPlay = true;                    // it was not shown yet
};

}  // namespace Game
