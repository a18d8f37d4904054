#pragma once

// Turns the elements of canvases into as few runs of triangles as their order allows, and leaves out what nobody sees.

#include <vector>

#include "engine/canvas/Graphic.h"

namespace Engine {

struct Element;

class CanvasDrawer {
 public:
  void Draw(const Canvas& canvas, Painter& painter);

 private:
  struct Item {
    Graphic* graphic;
    Renderer* renderer;
    Rect bounds;  // what can be seen of it, on the canvas
    Rect clip;
    bool cut;  // reaches beyond its clip
    bool opaque;
  };
  struct Batch {
    bool LiesUnder(const Rect& place) const;

    Ref<Texture> texture;
    Ref<Material> material;
    Renderer* renderer = nullptr;
    bool opaque = false;
    bool cut = false;
    Rect clip;
    Rect bounds;               // around all of
    std::vector<Rect> places;  // its elements
    std::vector<UiVertex> vertices;
    std::vector<std::uint32_t> indices;
  };

  void Collect(const Canvas& canvas);
  void Add(const Element& element, const Matrix4& toCanvas, const Rect& whole);
  void DropCovered();
  void Group();
  Batch& BatchFor(const Item& item);
  Batch& NewBatch(const Item& item);

  std::vector<Item> items_;
  std::vector<Batch> batches_;  // kept with their memory from frame to frame
  std::size_t batchCount_ = 0;
};

// For the renderer.
void DrawCanvases(Camera& camera, CanvasPlace place, Painter& painter);
void DrawOverlays(Painter& painter);

}  // namespace Engine
