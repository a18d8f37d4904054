#pragma once

// The ground of a part of the interface: 768 units high, as wide as the screen. A camera draws it at some distance, or
// it lies over everything and needs none.

#include "engine/canvas/RectTransform.h"

namespace Engine {

class Camera;

class Canvas : public Component {
 public:
  static constexpr float Height = 768;

  // None on one that lies over everything.
  Ref<Camera> GetCamera() const { return camera_; }
  void SetCamera(const Ref<Camera>& camera);
  void SetPlaneDistance(float distance);

  // Behind what stands in the camera's scene, instead of over it.
  bool IsBehind() const { return behind_; }

  // Among the canvases of one camera, or among those over everything, the higher one is nearer to the player.
  int Order() const { return order_; }

  Vector2 Size() const;  // in canvas units

  // Where a pixel of the screen lies on the canvas's plane, in the world.
  Vector3 ToWorld(Vector2 pixel) const;
  Vector2 ToPixel(const Vector3& world) const;

  RectTransform& Rectangle() const;

  // Below another one it is a part of that.
  bool IsPart() const;

  // Fits the rectangle to the screen and its camera. The canvas room does it, for what reads places at any time.
  void Fit();

  void WhenCreated() override;
  void WhenDestroyed() override;
  void Fields(Archive& fields) override;

 private:
  Ref<Camera> camera_;
  float distance_ = 10;
  int order_ = 0;
  bool behind_ = false;
};

// All that are switched on, from the back to the front.
std::vector<Canvas*> Canvases();
void FitCanvases();

// Of the screen, in pixels, and how many of them are one canvas unit.
Vector2 ScreenSize();
float PixelsPerUnit();

}  // namespace Engine
