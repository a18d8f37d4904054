#pragma once

// Collects triangles that are ready for the screen and hands them to OpenGL in few calls. Everything that is drawn goes
// through here: girls, scenery, the interface.

#include <cstdint>
#include <vector>

#include "engine/render/Material.h"
#include "engine/render/Shaders.h"

namespace Engine {

struct ScreenPoint {
  Vector4 place;  // before the division by w
  Vector2 texel;
  Vector2 texel2;
  Color32 light;  // for lit surfaces half the light, and in alpha what the light adds
};

// What triangles have in common that can be drawn in one call.
struct DrawState {
  Ref<Texture> texture;    // instead of the material's main texture
  Ref<Material> material;  // none: the interface shader
  Color tint;
  Blending blending;
  bool testsDepth = false;
  bool writesDepth = false;
  bool twoSided = true;
  bool smaller = false;  // textures are shown smaller than they are
  int copy = -1;         // which of their smaller copies is best everywhere, if one is; 0 is the texture itself
  bool exact = false;    // each pixel shows one texel: there is nothing to mix between
  bool outline = false;  // strips that fade out (Outline.h)
  bool clips = false;
  Rect clip;  // pixels of the target

  bool operator==(const DrawState&) const = default;
};

// Whether paint lies over its texture.
bool HasLayers(const Material& material);

class Batch {
 public:
  Batch();
  ~Batch();

  std::uint32_t PointCount() const { return static_cast<std::uint32_t>(points.size()); }

  // The indices that are added from here on are drawn this way.
  void Begin(const DrawState& state);

  // `mirrored`: front faces run the other way round.
  void Draw(Vector2 targetSize, bool mirrored = false);

  std::vector<ScreenPoint> points;
  std::vector<std::uint32_t> indices;

  static int drawCalls;  // since the frame began

 private:
  struct Run {
    DrawState state;
    std::size_t first;
  };
  std::vector<Run> runs_;
};

}  // namespace Engine
