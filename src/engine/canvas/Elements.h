#pragma once

// Walks the elements of a canvas in the order in which they lie over each other, with what their groups and masks make
// of them. Drawing and touching both go by it.

#include "engine/values/FunctionRef.h"
#include "engine/values/Vector.h"

namespace Engine {

class Canvas;
class Graphic;
class RectTransform;
class Renderer;

struct ElementPlace {
  float alpha = 1;  // of the groups above
  bool hits = true;
  Rect clip;  // on the canvas: what masks and the screen leave to see
};

struct Element {
  Graphic* graphic = nullptr;  // or
  Renderer* renderer = nullptr;
  const ElementPlace& place;
};

void WalkElements(const Canvas& canvas, FunctionRef<const Element&> visit);

Rect Overlap(const Rect& one, const Rect& other);

// On the canvas, of an element or a mask.
Rect BoundsOn(const Canvas& canvas, const RectTransform& rectangle);

}  // namespace Engine
