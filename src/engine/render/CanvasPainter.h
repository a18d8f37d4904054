#pragma once

// Puts the interface into the batch of one picture, in the order in which it comes.

#include <optional>

#include "engine/render/Painter.h"
#include "engine/render/SurfaceList.h"

namespace Engine {

class CanvasPainter final : public Painter {
 public:
  CanvasPainter(const CameraView& view, const HiddenRegions& hidden, Batch& batch, CanvasPlace place);

  void Triangles(const Ref<Texture>& texture, const Ref<Material>& material, std::span<const UiVertex> vertices,
                 std::span<const std::uint32_t> indices, bool opaque) override;
  void Draw(Renderer& renderer) override;
  void Clip(const Rect* pixels) override;

  // After the last call.
  void End();

 private:
  const CameraView& view_;
  const HiddenRegions& hidden_;
  Batch& batch_;
  CanvasPlace place_;
  DrawState clip_;
  float depth_;                       // where the next thing lies: everything comes nearer than what was before
  std::optional<SurfaceList> group_;  // meshes that follow one another
  std::uint32_t groupStart_ = 0;
};

// How deep the things of a scene, its canvases and what lies over everything are in a picture, from 1 (far) to -1.
constexpr float BehindScene = 1, SceneFar = 0.9f, SceneNear = -0.5f, CanvasesNear = -0.75f;

// Squeezes depths between two others.
Matrix4 DepthBetween(float near, float far);

}  // namespace Engine
