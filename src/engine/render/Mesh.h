#pragma once

// Points and triangles of a surface. Colliders and paint tools read the same points that are drawn.

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/values/Color32.h"
#include "engine/world/Resources.h"

namespace Engine {

struct Bounds {
  Vector3 min, max;
  Vector3 Center() const { return (min + max) * 0.5f; }
  Vector3 Size() const { return max - min; }
  void Include(const Vector3& point);
};

// An edge between two triangles, or at the border of one.
struct MeshEdge {
  static constexpr std::uint32_t None = ~0u;
  std::uint32_t from, to;      // points
  std::uint32_t one, another;  // triangles
};

class Mesh final : public Asset {
 public:
  struct Influence {  // up to four bones hold a point
    std::array<std::uint8_t, 4> bones{};
    std::array<float, 4> weights{};

    bool operator==(const Influence&) const = default;
  };
  struct Part {                          // a submesh, drawn with the material of the same number
    std::uint32_t first = 0, count = 0;  // of the indices
  };
  struct Region {  // triangles that clothes can hide
    std::string name;
    std::uint32_t first = 0, count = 0;
    std::string insteadOf;  // drawn only while that one is hidden
  };

  // Lists are as long as `points`, or empty.
  std::vector<Vector3> points;
  std::vector<Vector3> normals;
  std::vector<Vector2> texels;
  std::vector<Vector2> texels2;
  std::vector<Color32> colors;
  std::vector<float> behind;  // metres that a point gives way to what lies at the same place, as skin does to cloth
  std::vector<Influence> influences;
  std::vector<std::uint32_t> indices;  // seen from the front they run clockwise: cross(b - a, c - a) points out
  std::vector<Part> parts;             // none: one part with all

  std::vector<Matrix4> binds;  // from the mesh to each bone, at rest
  std::vector<std::string> boneNames;

  std::vector<Region> regions;     // empty when nothing of it can be hidden
  std::vector<std::string> hides;  // regions of whatever the same girl wears, that nobody can see under this

  // What is drawn instead where it is small in the picture: fewer triangles over the first of these points.
  Ref<Mesh> lighter;

  std::size_t PartCount() const { return parts.empty() ? 1 : parts.size(); }
  Part GetPart(std::size_t index) const;
  Bounds GetBounds() const;

  // How far points lie from the bone that holds them most, for each bone.
  const std::vector<float>& Reaches() const;

  const std::vector<MeshEdge>& Edges() const;

  // How much of the texture's width lies along a metre, on average.
  float TextureAlongMetre() const;

  // Call it after a change of lists that were drawn or hit before.
  void Changed() { ++version_; }
  unsigned Version() const { return version_; }

 private:
  unsigned version_ = 1;
  mutable unsigned reachesOf_ = 0;
  mutable std::vector<float> reaches_;
  mutable unsigned edgesOf_ = 0;
  mutable std::vector<MeshEdge> edges_;
  mutable unsigned alongMetreOf_ = 0;
  mutable float alongMetre_ = 0;
};

}  // namespace Engine
