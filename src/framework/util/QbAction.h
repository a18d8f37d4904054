#pragma once

// Animated changes of scene objects, one line each:
//
//   QbAction::MoveLocalY(panel, 0, 0.3f, Ease::Linear);
//
// The routines have to be started on an object of the caller's, but for `MoveCameraRectXByPixels`.

#include <functional>
#include <vector>

#include "engine/motion/Tween.h"

namespace Engine {
class Camera;
class Image;
}  // namespace Engine

namespace Brisel {

class QbAction {
 public:
  using Object = Engine::Ref<Engine::GameObject>;
  using Action = std::function<void()>;  // may be none
  using Ease = Engine::Ease;
  using Vector3 = Engine::Vector3;

  // Ends all that moves the object; what would have followed does not.
  static void Stop(const Object& obj);

  // Bézier curves, four points each.
  static Engine::Tween Move(const Object& obj, const std::vector<Vector3>& paths, float duration, Ease easetype);
  static Engine::Tween Move(const Object& obj, const Vector3& endPos, float duration, Ease easetype);
  static Engine::Tween MoveX(const Object& obj, float endPos, float duration, Ease easetype);
  static Engine::Tween MoveY(const Object& obj, float endPos, float duration, Ease easetype);
  static Engine::Tween MoveZ(const Object& obj, float endPos, float duration, Ease easetype);
  static Engine::Tween MoveLocal(const Object& obj, const Vector3& endPos, float duration, Ease easetype);
  static Engine::Tween MoveLocalX(const Object& obj, float endPos, float duration, Ease easetype);
  static Engine::Tween MoveLocalY(const Object& obj, float endPos, float duration, Ease easetype);
  static Engine::Tween MoveLocalZ(const Object& obj, float endPos, float duration, Ease easetype);

  static Engine::Tween ScaleTo(const Object& obj, const Vector3& endScale, float duration, Ease easetype);
  static void ScalePingPongTo(const Object& obj, const Vector3& endScale, float duration, Ease easetype);  // for ever

  static Engine::Tween RotateTo(const Object& obj, const Vector3& endAngle, float duration, Ease easetype);
  static Engine::Tween RotateToX(const Object& obj, float x, float duration, Ease easetype);
  static Engine::Tween RotateToY(const Object& obj, float y, float duration, Ease easetype);
  static Engine::Tween RotateToZ(const Object& obj, float z, float duration, Ease easetype);

  static Engine::Tween Color(const Object& obj, const Engine::Color& color, float duration, Ease easetype);

  // Goes on while the game is paused.
  static Engine::Routine MoveImageAlpha(Engine::Ref<Engine::Image> pImg, float pAlpha, float pTime);

  // Slides the part of the screen that a camera draws on. By pixels: of a screen 768 high.
  static Engine::Routine MoveCameraRectX(Engine::Ref<Engine::Camera> pCamera, float pValue, float pTime);
  static void MoveCameraRectXByPixels(const Engine::Ref<Engine::Camera>& pCamera, float pPixels, float pTime,
                                      bool pMoveLeft);

  // Moves and turns together.
  static Engine::Routine MoveGameobject(Object obj, Vector3 pos, Vector3 eulerAngles, float time, Ease easeType,
                                        Action onComplete);
  static Engine::Routine MoveGameobject(const Object& obj, const Engine::Ref<Engine::Transform>& followTrans,
                                        float time, Ease easeType, Action onComplete);
  static Engine::Routine MoveGameobject(Object obj, Vector3 pos, float time);
};

}  // namespace Brisel
