#pragma once

// The surfaces that one camera sees, in the order in which they are best drawn: solid ones from near to far, so that
// hidden pixels cost nothing, then what lets light through from far to near.

#include <string_view>
#include <vector>

#include "engine/render/Batch.h"
#include "engine/render/Posing.h"
#include "engine/render/Renderer.h"

namespace Engine {

// How points of the world get onto a picture.
struct CameraView {
  Matrix4 toScreen;
  Camera* camera = nullptr;  // none for what lies over everything
  Vector3 eye;
  Quaternion turn;
  Vector3 forward;
  bool orthographic = true;
  Vector3 light;  // towards it
  Vector2 size;   // of the picture

  static CameraView Of(Camera& camera);
  static CameraView OfScreen(Vector2 size);  // canvas units, 768 from the lower to the upper edge
  bool Sees(const Bounds& bounds) const;
};

// What the clothes on each skeleton hide.
class HiddenRegions {
 public:
  HiddenRegions();
  bool Shows(const Transform* skeleton, const Mesh::Region& region) const;
  const Transform* SkeletonOver(const Transform& place) const;  // none when nothing is hidden there

 private:
  struct Skeleton {
    const Transform* top;
    std::vector<std::string_view> hidden;
  };
  bool Hides(const Transform* skeleton, std::string_view region) const;

  std::vector<Skeleton> skeletons_;
};

class SurfaceList {
 public:
  // `ground` tells what part of the picture may be drawn.
  SurfaceList(const CameraView& view, const HiddenRegions& hidden, Batch& batch, const DrawState& ground = {})
      : view_(view), hidden_(hidden), batch_(batch), ground_(ground) {}

  // Its points go into the batch at once, its triangles in their turn.
  void Add(Renderer& renderer);

  void DrawSolid() { Draw(false); }
  void DrawBlended() { Draw(true); }

 private:
  struct Item {
    DrawState state;
    int queue;
    bool blends;
    float distance;
    std::uint32_t firstPoint;
    const Mesh* mesh;
    const Transform* skeleton;
    Mesh::Part part;
    std::vector<std::uint32_t> indices;  // of what has no mesh
  };

  void AddSurface(const Renderer& renderer, const Mesh& mesh, std::size_t slot, std::uint32_t firstPoint);
  float DistanceTo(const Renderer& renderer) const;
  float PixelsPerMetreAt(const Vector3& place) const;
  bool IsNear(const Renderer& renderer) const;
  int CopyFor(const Renderer& renderer, const Mesh& mesh, const Material& material) const;
  void AddFresh(class FreshRenderer& renderer);
  void AddOutlineOf(const Item& item);
  DrawState StateOf(const Ref<Material>& material, bool again) const;
  std::uint32_t AddPoints(const Mesh& mesh, const Material& material);
  void SinkPoints(const Mesh& mesh, std::uint32_t first);
  void LightPoints(const Material& material, std::uint32_t first);
  bool IsShown(const Item& item, const Mesh::Region& region) const { return hidden_.Shows(item.skeleton, region); }
  void AddTriangles(const Item& item, Mesh::Part part);
  void Draw(bool blended);

  const CameraView& view_;
  const HiddenRegions& hidden_;
  Batch& batch_;
  DrawState ground_;
  std::vector<Item> items_;
  std::vector<Matrix4> placement_;
  PosedPoints posed_;
};

}  // namespace Engine
