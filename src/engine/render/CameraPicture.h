#pragma once

// Draws what one camera sees, and what lies over everything.

#include <memory>

#include "engine/values/Vector.h"

namespace Engine {

class Camera;

void DrawCamera(Camera& camera);
void DrawOverlays();

}  // namespace Engine
