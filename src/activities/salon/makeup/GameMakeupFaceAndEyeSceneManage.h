#pragma once

// Both makeup rooms, that for the face and that for the eyes. The girls stand side by side; the one who is chosen comes
// near, and is painted with the tools from the drawer. The way on leads from the eyes to the face, and then to the
// contest.

#include "activities/salon/MakeupAnimationData.h"
#include "activities/salon/makeup/MakeupSignals.h"
#include "engine/physics/Collider.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "game/shell/GameLineUpSceneBase.h"

namespace Brisel {
class ZunaMakeupControl;
}

namespace Game {

class MakeupGestureControl;
class MakeupGuideControl;

class GameMakeupFaceAndEyeSceneManage : public GameLineUpSceneBase {
 public:
  void initCharacter() override;
  void initScene() override;
  void OnLoadingFinished() override;
  void PlayEnd() override;
  void OnGirlChosen(int index) override;
  void OnReturnToLineUp() override;
  void OnButtonClickWithButtonName(const Button& button, const std::string& pButtonName) override;

  // What a tool does to her as it is taken, and laid down.
  void CameraCharacter(bool zoomIn);
  void PlayCharacterAnimation(Brisel::ZunaMakeupCategory category, bool OnStart);
  void StopGuide();

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Object = Engine::Ref<Engine::GameObject>;
  using Transform = Engine::Ref<Engine::Transform>;

  void Clean(const Role& role) const;
  Engine::Routine BringForward(std::size_t index);
  Engine::Routine BackEffect();
  void BeginMakeup();
  void BakeClosedEyes();
  void ShowSelectionButtons(bool show);
  void SetSwitching(bool enable);  // of all girls

  void MakeCharacterFaceToCamera();
  void ZoomCameraToCharacter(bool zoomIn);

  void EndHint();
  void OnSceneDown(Engine::FingerEvent finger);
  void OnSceneDrag(Engine::DragGesture gesture);
  void OnScenePinch(Engine::PinchGesture gesture);
  void OnMakeupCategoryClick(Engine::Ref<Brisel::ZunaMakeupCategoryButton> button);
  void OnMakeupItemStartDrag(Engine::Ref<Brisel::ZunaMakeupItemButton> button);
  void OnItemEndDrag(Brisel::ZunaMakeupCategory pCategory);

  Engine::Ref<Brisel::DownEventSignal> m_DownSingal;
  Engine::Ref<Brisel::DragGestureSignal> dragGestureSignal;
  Engine::Ref<Brisel::PinchGestureSignal> pinchGestureSignal;
  Engine::Ref<Brisel::ZunaMakeupCategoryBtnClickSignal> makeupCategoryBtnClickSignal;
  Engine::Ref<Brisel::ZunaMakeupItemBtnStartDragSignal> makeupItemBtnStartDragSignal;
  Engine::Ref<Brisel::ZunaMakeupPaintEndSignal> zunaMakePaintEndSignal;

  // Places of the camera: before all girls, near a face, and a little further away beside the drawer.
  Engine::Vector3 CameraPosChar = {0, 1.6f, 2.15f};
  Engine::Vector3 m_CameraNearPos = {-0.067f, 1.56f, 0.626f};
  Engine::Vector3 m_CameraFarPos = {-0.096f, 1.56f, 0.81f};

  Engine::Ref<Brisel::ZunaMakeupControl> m_MakeupControl;
  std::vector<Engine::Ref<Engine::SkinnedMeshRenderer>> HideArray;  // glasses
  std::vector<Engine::Ref<MakeupAnimationData>> curAniDataList;     // as the girls
  Engine::Ref<MakeupAnimationData> curAniData;
  Engine::Ref<Engine::Texture> m_HeadDetailLayer, m_HeadUV2;  // without any paint
  Engine::Ref<Engine::Collider> m_UICollider;                 // of the drawer
  Transform UIItem, UINormalPos, UIHidePos;                   // the drawer, and where it lies
  Transform m_NameUI;                                         // what takes the taps on the girls
  Button m_BackUI, m_VButton;
  Engine::Ref<MakeupGuideControl> m_Controller;
  Engine::Ref<MakeupGestureControl> gesture;
  Brisel::ZunaMakeupCategory category = Brisel::ZunaMakeupCategory::None;
  bool isVeneerTouched = false;  // the finger went down on the drawer
  bool close = false;            // her eyes are
  bool CanRotate = false;
  bool DonotMove = false;
  bool IsDes = false;  // the hint goes with the next touch
};

}  // namespace Game
