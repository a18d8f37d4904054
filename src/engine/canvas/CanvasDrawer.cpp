#include "engine/canvas/CanvasDrawer.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Elements.h"
#include "engine/canvas/Fonts.h"
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/Overlay.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"

namespace Engine {
namespace {

constexpr float LeastCover = 100 * 100;  // smaller elements hide too little to look for what they hide
constexpr std::size_t LookBack = 24;     // batches that an element may join

CanvasDrawer drawer;

Rect Around(const Rect& one, const Rect& other) {
  const float left = std::min(one.x, other.x), bottom = std::min(one.y, other.y);
  return {left, bottom, std::max(one.Max().x, other.Max().x) - left, std::max(one.Max().y, other.Max().y) - bottom};
}
bool Holds(const Rect& outer, const Rect& inner) {
  return inner.x >= outer.x && inner.y >= outer.y && inner.Max().x <= outer.Max().x && inner.Max().y <= outer.Max().y;
}

}  // namespace

void CanvasDrawer::Draw(const Canvas& canvas, Painter& painter) {
  // New letters may move the old ones to other places in their texture, which were handed out already.
  for (int again = 0; again < 3; ++again) {
    const std::uint32_t glyphs = Fonts::Generation();
    Collect(canvas);
    if (glyphs == Fonts::Generation()) break;
  }
  DropCovered();
  Group();

  bool clipped = false;
  const Matrix4& matrix = canvas.GetTransform().Matrix();
  for (std::size_t i = 0; i < batchCount_; ++i) {
    const Batch& batch = batches_[i];
    if (batch.cut) {
      const Vector2 low = canvas.ToPixel(matrix.Point(batch.clip.Min()));
      const Vector2 high = canvas.ToPixel(matrix.Point(batch.clip.Max()));
      const Rect pixels = {low.x, low.y, high.x - low.x, high.y - low.y};
      painter.Clip(&pixels);
    } else if (clipped) {
      painter.Clip(nullptr);
    }
    clipped = batch.cut;
    if (batch.renderer)
      painter.Draw(*batch.renderer);
    else
      painter.Triangles(batch.texture, batch.material, batch.vertices, batch.indices, batch.opaque);
  }
  if (clipped) painter.Clip(nullptr);
}

void CanvasDrawer::Collect(const Canvas& canvas) {
  items_.clear();
  const Matrix4 toCanvas = canvas.GetTransform().Matrix().Inverse();
  const Rect whole = canvas.Rectangle().GetRect();
  WalkElements(canvas, [&](const Element& element) { Add(element, toCanvas, whole); });
}

void CanvasDrawer::Add(const Element& element, const Matrix4& toCanvas, const Rect& whole) {
  const Rect& clip = element.place.clip;
  if (element.renderer) {
    if (element.place.alpha > Graphic::LeastAlpha)
      items_.push_back({nullptr, element.renderer, clip, clip, clip != whole, false});
    return;
  }
  Graphic& graphic = *element.graphic;
  Color tint = graphic.Tint();
  tint.a *= element.place.alpha;
  if (tint.a <= Graphic::LeastAlpha) return;
  if (graphic.Settle(tint)) graphic.Measure(toCanvas);
  const Rect seen = Overlap(clip, graphic.bounds_);
  if (seen.width <= 0 || seen.height <= 0) return;
  items_.push_back({&graphic, nullptr, seen, clip, !Holds(clip, graphic.bounds_),
                    tint.a >= 1 && graphic.straight_ && graphic.IsOpaque()});
}

// From the front to the back: what lies wholly behind an opaque element goes.
void CanvasDrawer::DropCovered() {
  std::vector<Rect> covers;
  for (std::size_t i = items_.size(); i-- > 0;) {
    Item& item = items_[i];
    if (!item.graphic) continue;
    const auto hides = [&](const Rect& cover) { return Holds(cover, item.bounds); };
    if (std::ranges::any_of(covers, hides))
      item.graphic = nullptr;
    else if (item.opaque && item.bounds.width * item.bounds.height >= LeastCover)
      covers.push_back(item.bounds);
  }
  std::erase_if(items_, [](const Item& item) { return !item.graphic && !item.renderer; });
}

void CanvasDrawer::Group() {
  batchCount_ = 0;
  for (const Item& item : items_) {
    Batch& batch = BatchFor(item);
    batch.bounds = batch.places.empty() ? item.bounds : Around(batch.bounds, item.bounds);
    batch.places.push_back(item.bounds);
    if (item.renderer) continue;
    const auto first = static_cast<std::uint32_t>(batch.vertices.size());
    const std::vector<UiVertex>& placed = item.graphic->placed_;
    batch.vertices.insert(batch.vertices.end(), placed.begin(), placed.end());
    for (const std::uint32_t index : item.graphic->shape_.indices) batch.indices.push_back(first + index);
  }
}

bool CanvasDrawer::Batch::LiesUnder(const Rect& place) const {
  return bounds.Overlaps(place) && std::ranges::any_of(places, [&](const Rect& each) { return each.Overlaps(place); });
}

// An element may join an earlier batch of its kind when nothing that came since lies between them.
CanvasDrawer::Batch& CanvasDrawer::BatchFor(const Item& item) {
  if (item.renderer) return NewBatch(item);
  const Ref<Texture> texture = item.graphic->GetTexture();
  const Ref<Material>& material = item.graphic->GetMaterial();
  for (std::size_t i = batchCount_, last = i > LookBack ? i - LookBack : 0; i-- > last;) {
    Batch& batch = batches_[i];
    if (batch.renderer) break;
    if (batch.texture == texture && batch.material == material && batch.opaque == item.opaque &&
        batch.cut == item.cut && (!item.cut || batch.clip == item.clip))
      return batch;
    if (batch.LiesUnder(item.bounds)) break;
  }
  return NewBatch(item);
}

CanvasDrawer::Batch& CanvasDrawer::NewBatch(const Item& item) {
  if (batchCount_ == batches_.size()) batches_.emplace_back();
  Batch& batch = batches_[batchCount_++];
  batch.texture = item.graphic ? item.graphic->GetTexture() : nullptr;
  batch.material = item.graphic ? item.graphic->GetMaterial() : nullptr;
  batch.renderer = item.renderer;
  batch.opaque = item.opaque;
  batch.cut = item.cut;
  batch.clip = item.clip;
  batch.places.clear();
  batch.vertices.clear();
  batch.indices.clear();
  return batch;
}

void DrawCanvases(Camera& camera, CanvasPlace place, Painter& painter) {
  if (place == CanvasPlace::Behind) ApplyLayouts();  // it may be a capture in the middle of a frame
  const Camera& owner = camera.original ? *camera.original : camera;
  for (const Canvas* canvas : Canvases())
    if (canvas->GetCamera().Get() == &owner && canvas->IsBehind() == (place == CanvasPlace::Behind))
      drawer.Draw(*canvas, painter);
}

void DrawOverlays(Painter& painter) {
  for (const Canvas* canvas : Canvases())
    if (!canvas->GetCamera()) drawer.Draw(*canvas, painter);
  Overlay::Draw(painter);
}

}  // namespace Engine
