#pragma once

// Draws the interface: runs of triangles in the order in which they come, and the meshes that hang between them. The
// canvas room fills it; the render room turns it into OpenGL calls.

#include <cstdint>
#include <span>

#include "engine/values/Vector.h"
#include "engine/world/Ref.h"

namespace Engine {

class Camera;
class Material;
class Renderer;
class Texture;

struct UiVertex {
  Vector3 place;  // in the world; on overlays in canvas units from the middle of the screen
  Vector2 texel;
  std::uint32_t color = 0xffffffff;  // bytes red, green, blue, alpha
};

class Painter {
 public:
  virtual ~Painter() = default;

  // No texture is white. No material is the plain interface shader. `opaque` spares the blending.
  virtual void Triangles(const Ref<Texture>& texture, const Ref<Material>& material, std::span<const UiVertex> vertices,
                         std::span<const std::uint32_t> indices, bool opaque = false) = 0;

  // A mesh or particle system below a canvas. It tests depth only against others that come right before or after it,
  // so that the parts of a girl make one girl.
  virtual void Draw(Renderer& renderer) = 0;

  // Nothing outside is drawn until the next call; in pixels of the target from the lower left. None lifts it.
  virtual void Clip(const Rect* pixels) = 0;
};

// Where a canvas lies in the picture of its camera: behind all that stands in the scene, or over it.
enum class CanvasPlace { Behind, InFront };

// Called by the renderer: for each camera and place, and once for what lies over everything.
void SetCanvasDrawer(void (*drawForCamera)(Camera& camera, CanvasPlace place, Painter& painter),
                     void (*drawOverlays)(Painter& painter));

}  // namespace Engine
