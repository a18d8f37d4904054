#pragma once

// An eye in the scene. Cameras draw one over another, lower depths first. Pixels and points of the view count from the
// lower left; their z is the distance from the camera.

#include <functional>
#include <optional>
#include <vector>

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Engine {

class RenderTexture;

enum class ClearFlags { SolidColor, Depth, Nothing };  // Depth: draws over what is there, never behind it
std::span<const EnumName> NamesOf(ClearFlags);

class Camera final : public Component {
 public:
  // Set freely; they count from the next picture on.
  ClearFlags clearFlags = ClearFlags::SolidColor;
  Color backgroundColor = {0, 0, 0, 1};
  bool orthographic = false;
  float orthographicSize = 3.84f;  // half the view's height in the world
  float fieldOfView = 60;          // degrees from the lower to the upper edge
  float nearClipPlane = 0.1f;
  float farClipPlane = 100;
  float depth = 0;
  std::uint32_t cullingMask = ~0u;  // a bit a layer
  Rect viewport = {0, 0, 1, 1};     // the part of the target it draws on
  bool invertCulling = false;       // draws faces from behind: reflections
  Ref<Camera> original;             // whose canvases it draws: a copy has none of its own

  // The enabled one whose object has the tag "MainCamera".
  static Ref<Camera> Main();
  static std::vector<Ref<Camera>> All();  // enabled ones, in the order in which they draw

  // None is the screen. With a target it draws there in every frame, before those of the screen.
  const Ref<RenderTexture>& TargetTexture() const { return target_; }
  void SetTargetTexture(const Ref<RenderTexture>& target);

  // Draws at once, also when it is disabled, whatever was changed before in the same call.
  void Render();

  // In pixels of its target.
  Rect PixelRect() const;
  int PixelWidth() const { return static_cast<int>(PixelRect().width); }
  int PixelHeight() const { return static_cast<int>(PixelRect().height); }
  float Aspect() const;  // width by height; follows the target unless it is set
  void SetAspect(float aspect) { aspect_ = aspect; }

  Vector3 WorldToScreen(const Vector3& point) const;
  Vector3 ScreenToWorld(const Vector3& point) const;
  Vector3 WorldToViewport(const Vector3& point) const;
  Vector3 ViewportToWorld(const Vector3& point) const;
  Vector3 ScreenToViewport(const Vector3& point) const;
  Vector3 ViewportToScreen(const Vector3& point) const;
  Ray ScreenToRay(Vector2 pixel) const;
  Ray ViewportToRay(Vector2 point) const;

  // From the world to the camera, whose z axis points backwards, and from there to the picture (-1 to 1). They follow
  // the transform and the fields above until they are set.
  Matrix4 WorldToCamera() const;
  Matrix4 Projection() const;
  void SetWorldToCamera(const Matrix4& matrix);
  void SetProjection(const Matrix4& matrix);
  void ResetMatrices();

  // All settings of another one.
  void CopyFrom(const Camera& other);

  // Called with the finished picture of this camera, to lay it onto its target (none: the screen) in another way.
  std::function<void(const Ref<RenderTexture>& picture, const Ref<RenderTexture>& target)> onPicture;

  void WhenEnabled() override;
  void WhenDisabled() override;
  void Fields(Archive& fields) override;

 private:
  Ref<RenderTexture> target_;
  float aspect_ = 0;
  std::optional<Matrix4> worldToCamera_;
  std::optional<Matrix4> projection_;
};

}  // namespace Engine
