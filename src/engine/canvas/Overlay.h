#pragma once

// Draws over everything, canvases included, for one frame: transitions and debug displays call it in each frame, in a
// late hook. Places are pixels from the upper left corner of the screen. What comes later lies above.

#include <string>

#include "engine/canvas/Text.h"

namespace Engine {

namespace Overlay {

Rect Screen();

void Box(const Rect& place, const Color& color = {0, 0, 0, 0.6f});
void Picture(const Rect& place, const Ref<Texture>& texture, const Color& color = {});
void Words(const Rect& place, const std::string& text, const Color& color = {}, float size = 20,
           Align align = Align::Left, VerticalAlign vertical = VerticalAlign::Top);

// For the canvas room.
void Begin();  // a new frame
void Draw(Painter& painter);

}  // namespace Overlay

}  // namespace Engine
