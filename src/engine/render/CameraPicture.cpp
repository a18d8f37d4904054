#include "engine/render/CameraPicture.h"

#include <epoxy/gl.h>

#include "engine/canvas/RectTransform.h"
#include "engine/device/Window.h"
#include "engine/render/Camera.h"
#include "engine/render/CanvasPainter.h"
#include "engine/render/GlDevice.h"

namespace Engine {
namespace {

void (*drawCanvases)(Camera&, CanvasPlace, Painter&) = [](Camera&, CanvasPlace, Painter&) {};
void (*drawOverlays)(Painter&) = [](Painter&) {};

// What hangs below a canvas is drawn in its turn there.
bool IsBelowCanvas(const Renderer& renderer) {
  for (const Transform* place = &renderer.GetTransform(); place; place = place->Parent())
    if (typeid(*place) == typeid(RectTransform)) return true;
  return false;
}

void AddCanvases(Camera& camera, CanvasPlace place, const CameraView& view, const HiddenRegions& hidden, Batch& batch) {
  CanvasPainter painter(view, hidden, batch, place);
  drawCanvases(camera, place, painter);
  painter.End();
}

void CollectPicture(Camera& camera, Batch& batch) {
  const CameraView flat = CameraView::Of(camera);  // canvases find their depth themselves
  CameraView deep = flat;
  deep.toScreen = DepthBetween(SceneNear, SceneFar) * flat.toScreen;
  const HiddenRegions hidden;
  SurfaceList surfaces(deep, hidden, batch);
  const std::vector<Renderer*> renderers = Renderer::Enabled();  // a mirror may draw meanwhile
  for (Renderer* renderer : renderers)
    if ((camera.cullingMask >> renderer->Object().Layer() & 1) && !IsBelowCanvas(*renderer) &&
        deep.Sees(renderer->WorldBounds()))
      surfaces.Add(*renderer);
  surfaces.DrawSolid();
  AddCanvases(camera, CanvasPlace::Behind, flat, hidden, batch);
  surfaces.DrawBlended();
  AddCanvases(camera, CanvasPlace::InFront, flat, hidden, batch);
}

void Clear(const Camera& camera, const Rect& pixels) {
  if (camera.clearFlags == ClearFlags::Nothing) return;
  GlDevice::CutOff(pixels);
  glDepthMask(true);
  const Color& ground = camera.backgroundColor;
  glClearColor(ground.r * ground.a, ground.g * ground.a, ground.b * ground.a, ground.a);
  glClear(GL_DEPTH_BUFFER_BIT | (camera.clearFlags == ClearFlags::SolidColor ? GL_COLOR_BUFFER_BIT : 0u));
  glDisable(GL_SCISSOR_TEST);
}

void DrawInto(RenderTexture* target, Camera& camera) {
  Batch batch;
  CollectPicture(camera, batch);
  const Rect pixels = camera.PixelRect();
  GlDevice::DrawOnto(target, pixels);
  Clear(camera, pixels);
  batch.Draw(pixels.Size(), camera.invertCulling);
}

}  // namespace

void SetCanvasDrawer(void (*drawForCamera)(Camera& camera, CanvasPlace place, Painter& painter),
                     void (*overlays)(Painter& painter)) {
  drawCanvases = drawForCamera;
  drawOverlays = overlays;
}

void DrawCamera(Camera& camera) {
  const Ref<RenderTexture> target = camera.TargetTexture();
  if (!camera.onPicture) return DrawInto(target.Get(), camera);
  const Vector2 size = target ? target->Size() : Window::Size();
  const Ref<RenderTexture> picture = RenderTexture::Create(static_cast<int>(size.x), static_cast<int>(size.y));
  DrawInto(picture.Get(), camera);
  camera.onPicture(picture, target);
}

void DrawOverlays() {
  const CameraView view = CameraView::OfScreen(Window::Size());
  Batch batch;
  const HiddenRegions hidden;
  CanvasPainter painter(view, hidden, batch, CanvasPlace::InFront);
  drawOverlays(painter);
  GlDevice::DrawOnto(nullptr, {0, 0, view.size.x, view.size.y});
  batch.Draw(view.size);
}

void Blit(const Ref<Texture>& source, const Ref<RenderTexture>& target, const Ref<Material>& material) {
  Batch batch;
  for (const Vector2 corner : {Vector2{0, 0}, {1, 0}, {0, 1}, {1, 1}})
    batch.points.push_back({{corner.x * 2 - 1, corner.y * 2 - 1, 0, 1}, corner, corner, {255, 255, 255, 255}});
  // Over: a camera that draws over others leaves the rest of its picture clear.
  batch.Begin({.texture = source, .material = material, .tint = {}, .blending = Blending::Over, .clip = {}});
  for (const std::uint32_t index : {0, 1, 2, 2, 1, 3}) batch.indices.push_back(index);
  const Vector2 size = target ? target->Size() : Window::Size();
  GlDevice::DrawOnto(target.Get(), {0, 0, size.x, size.y});
  batch.Draw(size);
}

}  // namespace Engine
