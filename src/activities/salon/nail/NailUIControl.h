#pragma once

// The panel of the nail salon: tabs, what lies behind them, and the camera that follows the work on her hand, from the
// wrist to a single finger.

#include "activities/salon/nail/NailItemButton.h"
#include "activities/salon/nail/NailStateButton.h"
#include "characters/dress/ZunaRoleEntity.h"
#include "engine/canvas/Gestures.h"

namespace Brisel {
struct TapGestureSignal;
}

namespace Game {

class NailCategoryButton;
enum class NailHandState : std::int32_t;

class NailUIControl : public Quillo::GameView {
 public:
  static constexpr float SlideTime = 0.5f;
  void Show();
  void Hide();
  void Init(const Engine::Ref<Brisel::ZunaRoleEntity>& role, const Engine::Ref<QbNailControl>& nailControl);

  // To where that kind of things is worked with. Near a single finger it stays, and nothing follows.
  void MoveCamera(NailCategory category, std::function<void()> onFinish);

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Pose = Engine::Ref<Engine::Transform>;
  using Tab = Engine::Ref<NailCategoryButton>;
  using Item = Engine::Ref<NailItemButton>;

  Engine::Routine LoadCategory();
  void OnCategoryClick(Tab button);
  Engine::Routine UpdateItemList(NailCategory category);
  void LoadItems(NailCategory category);
  void AddItemButton(const NailItemData& data);
  Item GuideStart() const;
  void OnItemWork(NailCategory category, bool inWork);
  void OnItemFinished(const Item& button);

  void OnStateClick();
  void OnTapGesture(Engine::TapGesture tap);
  void HideHandGuide();
  void SetHand(NailHandState state);
  void ShowStateButton(bool show);

  void MoveTo(const Pose& pose, float seconds, std::function<void()> onFinish);
  void TravelTo(const Pose& pose, float seconds, std::function<void()> onFinish);  // the panel takes no touch meanwhile

  Engine::Ref<Engine::Transform> m_RightRoot;
  Engine::Ref<Engine::GameObject> m_UICollider;  // lies over the panel when that takes no touch
  Engine::Ref<Brisel::ZunaScrollControl> m_CategoryScroll, m_ItemScroll;
  Pose m_CameraFar, m_CameraNear, m_CameraWork;  // wrist, whole hand, and the hand beside a tool
  std::vector<Pose> m_FingerNearTrans;           // from the thumb
  Engine::Ref<NailStateButton> m_StateButton;

  Tab m_SelectedCategoryButton;
  Engine::Ref<NailGuideControl> m_GuideControl;
  std::vector<std::string> m_UsedHistory;  // what was used on this girl
  Engine::Ref<Brisel::ZunaRoleEntity> m_Role;
  Engine::Ref<QbNailControl> m_NailControl;
  NailButtonState m_State = NailButtonState::Hand;
  bool m_TapEnable = false;  // a tap on a nail leads to that finger
  bool m_CameraInMove = false;
  Pose m_CameraState;  // where the camera is, or is going
  Engine::Ref<Brisel::TapGestureSignal> tapGestureSignal;
  Engine::Ref<NailHideStateGuideSingal> hideStateGuideSingal;
  NailHandState m_HandState{};
  int m_MoveInCount = 0;
  Engine::Ref<Engine::StartedRoutine> m_Loading;
};

}  // namespace Game
