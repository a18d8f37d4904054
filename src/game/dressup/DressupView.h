#pragma once

// What the player's fingers do to the view of a girl who is dressed: a drag across turns her, one up or down moves the
// camera, two fingers bring it nearer. A kind of clothes also brings the camera to where it is worn.

#include "characters/dress/ZunaRoleEntity.h"
#include "framework/gestures/GestureSignals.h"

namespace Engine {
class Collider;
}

namespace Game {

class DressupView : public Quillo::GameView {
 public:
  using Role = Engine::Ref<Brisel::ZunaRoleEntity>;
  using Vector3 = Engine::Vector3;

  // What the fingers may do now.
  bool canDrag = true;
  bool canPinch = false;
  bool canDragUP = false;

  // The camera stands where it shows the chosen girl whole.
  void NoteOrigin();

  // She faces the camera again, which goes to where that kind of clothes is seen.
  void ResetCameraAndCharaceter(const Role& girl, const std::string& categoryId);
  void NoteCategory(const std::string& categoryId) { m_CurCategory = categoryId; }

  // The arrows on the floor, until she was turned.
  void ShowTurnHint();
  void HideTurnHint();

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void OnSceneDrag(Engine::DragGesture gesture);
  void OnScenePinch(Engine::PinchGesture gesture);
  void StartDrag(const Engine::DragGesture& gesture);
  void Turn(float way);
  void Lift(float way);
  void Zoom(float way);
  void CheckCameraPosY();
  bool TouchesPanel(Engine::Vector2 position) const;
  Vector3 NearEnd() const { return m_CurCategory == "shoes" ? m_Camera_Pos_Shoes : m_CameraNearPos; }

  Engine::Ref<Brisel::DragGestureSignal> dragSignal;
  Engine::Ref<Brisel::PinchGestureSignal> pinchSignal;

  Engine::Ref<Engine::Collider> m_UICollider;  // as large as the panel
  Vector3 m_CameraFarPos = {-0.421f, 1.44f, 3.61f};
  Vector3 m_CameraNearPos = {-0.162f, 1.56f, 1.79f};
  Vector3 m_Camera_Pos_Shoes = {-0.24f, 0.61f, 1.79f};
  Vector3 m_Camera_Pos_Acessory = {-0.162f, 1.56f, 1.79f};
  float Drag_Max_Y = 1.56f, Drag_Min_Y = 0.61f;  // of the camera, when it is near
  Vector3 m_CameraOriginPos, m_CameraOriginAngles;

  std::string m_CurCategory;  // of the last tab
  Engine::Ref<Engine::GameObject> dressGuide;
  bool isVeneerTouched = false;  // the gesture began on the panel
  bool m_IsDragRotating = false;
  Role targetRole;  // where the drag began
};

}  // namespace Game
