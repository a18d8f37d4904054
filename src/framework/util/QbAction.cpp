/*
 * Starts engine tweens that move, scale, turn or colour an object, with the easing already set,
 * and adds routines for image alpha, a camera's viewport and timed moves with a callback. The
 * tween calls mostly hand back the Tween, so that a caller can chain more onto it. The two
 * stepping routines change their value once a frame, while the timed moves start tweens and then
 * merely wait.
 */
#include "framework/util/QbAction.h"

#include <algorithm>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/render/Camera.h"
#include "engine/world/World.h"
#include "framework/ZunaMainController.h"

namespace Brisel {

using Engine::Ref;
using Engine::Routine;
using Engine::Tween;

void QbAction::Stop(const Object& obj) { Tween::Cancel(obj); }

Tween QbAction::Move(const Object& obj, const std::vector<Vector3>& paths, float duration, Ease easetype) {
  return Tween::MoveAlong(obj, paths, duration).Ease(easetype);
}
Tween QbAction::Move(const Object& obj, const Vector3& endPos, float duration, Ease easetype) {
  return Tween::Move(obj, endPos, duration).Ease(easetype);
}
Tween QbAction::MoveX(const Object& obj, float endPos, float duration, Ease easetype) {
  return Tween::MoveX(obj, endPos, duration).Ease(easetype);
}
Tween QbAction::MoveY(const Object& obj, float endPos, float duration, Ease easetype) {
  return Tween::MoveY(obj, endPos, duration).Ease(easetype);
}
Tween QbAction::MoveZ(const Object& obj, float endPos, float duration, Ease easetype) {
  return Tween::MoveZ(obj, endPos, duration).Ease(easetype);
}
Tween QbAction::MoveLocal(const Object& obj, const Vector3& endPos, float duration, Ease easetype) {
  return Tween::MoveLocal(obj, endPos, duration).Ease(easetype);
}
Tween QbAction::MoveLocalX(const Object& obj, float endPos, float duration, Ease easetype) {
  return Tween::MoveLocalX(obj, endPos, duration).Ease(easetype);
}
Tween QbAction::MoveLocalY(const Object& obj, float endPos, float duration, Ease easetype) {
  return Tween::MoveLocalY(obj, endPos, duration).Ease(easetype);
}
Tween QbAction::MoveLocalZ(const Object& obj, float endPos, float duration, Ease easetype) {
  return Tween::MoveLocalZ(obj, endPos, duration).Ease(easetype);
}

Tween QbAction::ScaleTo(const Object& obj, const Vector3& endScale, float duration, Ease easetype) {
  return Tween::Scale(obj, endScale, duration).Ease(easetype);
}
// Hands back no Tween; Stop on the object ends the swinging.
void QbAction::ScalePingPongTo(const Object& obj, const Vector3& endScale, float duration, Ease easetype) {
  ScaleTo(obj, endScale, duration, easetype).PingPong();
}

Tween QbAction::RotateTo(const Object& obj, const Vector3& endAngle, float duration, Ease easetype) {
  return Tween::Rotate(obj, endAngle, duration).Ease(easetype);
}
Tween QbAction::RotateToX(const Object& obj, float x, float duration, Ease easetype) {
  return Tween::RotateX(obj, x, duration).Ease(easetype);
}
Tween QbAction::RotateToY(const Object& obj, float y, float duration, Ease easetype) {
  return Tween::RotateY(obj, y, duration).Ease(easetype);
}
Tween QbAction::RotateToZ(const Object& obj, float z, float duration, Ease easetype) {
  return Tween::RotateZ(obj, z, duration).Ease(easetype);
}

Tween QbAction::Color(const Object& obj, const Engine::Color& color, float duration, Ease easetype) {
  return Tween::Color(obj, color, duration).Ease(easetype);
}

Routine QbAction::MoveImageAlpha(Ref<Engine::Image> pImg, float pAlpha, float pTime) {
  if (!pImg || pTime < 0) co_return;
  const float start = pImg->Alpha(), end = std::clamp(pAlpha, 0.0f, 1.0f);
  for (float progress = 0; progress < 1 && pImg;) {
    progress = pTime > 0 ? std::min(progress + Engine::TheWorld().UnscaledFrameTime() / pTime, 1.0f) : 1;
    pImg->SetAlpha(Engine::Lerp(start, end, progress));
    co_await Engine::EndOfFrame();
  }
}

Routine QbAction::MoveCameraRectX(Ref<Engine::Camera> pCamera, float pValue, float pTime) {
  if (!pCamera) co_return;
  const float origin = pCamera->viewport.x, start = Engine::TheWorld().Time();
  for (float progress = 0; progress < 1 && pCamera;) {
    progress = pTime > 0 ? std::min((Engine::TheWorld().Time() - start) / pTime, 1.0f) : 1;
    pCamera->viewport.x = Engine::Lerp(origin, pValue, progress);
    co_await Engine::EndOfFrame();
  }
}

void QbAction::MoveCameraRectXByPixels(const Ref<Engine::Camera>& pCamera, float pPixels, float pTime, bool pMoveLeft) {
  if (!pCamera) return;
  const Engine::Vector2 screen = Engine::ScreenSize();
  // Turns canvas pixels into a share of the canvas width. With a canvas 768 high, a 2048 by 1536
  // screen is 1024 canvas pixels wide, so 256 pixels give 0.25. The routine runs on the main
  // controller, so the caller needs no object of its own for it.
  const float x = pPixels / (screen.x * Engine::Canvas::Height / screen.y);
  ZunaMainController::Instance->StartRoutine(MoveCameraRectX(pCamera, pMoveLeft ? -x : x, pTime));
}

// Both tweens run by themselves; the wait of the same length is there to time onComplete. The
// arguments are taken by value because the routine still needs them after the caller has returned.
Routine QbAction::MoveGameobject(Object obj, Vector3 pos, Vector3 eulerAngles, float time, Ease easeType,
                                 Action onComplete) {
  Move(obj, pos, time, easeType);
  RotateTo(obj, eulerAngles, time, easeType);
  co_await Engine::Seconds(time);
  if (onComplete) onComplete();
}

Routine QbAction::MoveGameobject(const Object& obj, const Ref<Engine::Transform>& followTrans, float time,
                                 Ease easeType, Action onComplete) {
  // Position and angles are read once, here, so later movement of followTrans has no effect. This
  // is a plain function that passes copies on, which is why its reference parameters need not
  // outlive the call. followTrans must be set.
  return MoveGameobject(obj, followTrans->Position(), followTrans->Angles(), time, easeType, std::move(onComplete));
}

Routine QbAction::MoveGameobject(Object obj, Vector3 pos, float time) {
  // The goal is a local position here, unlike in the two overloads above.
  MoveLocal(obj, pos, time, Ease::Linear);
  co_await Engine::Seconds(time);
}

}  // namespace Brisel
