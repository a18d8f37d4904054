#pragma once

// The interface: canvases with their elements, pointer events, gestures.

namespace Engine {

void RegisterCanvas();

}  // namespace Engine
