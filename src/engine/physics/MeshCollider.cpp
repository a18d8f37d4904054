/*
 * Finds the nearest front-facing triangle of a mesh that a ray crosses. Meet brings the ray into
 * the mesh's own space, has MayMeet turn down rays that miss a ball round the mesh, then tries
 * each triangle with Cross and blends the texels with Mix whenever one is nearer. The bounds are
 * kept between calls and taken anew when the mesh or its version changes.
 */
#include "engine/physics/MeshCollider.h"

#include <algorithm>
#include <cmath>

#include "engine/render/Renderer.h"

namespace Engine {
namespace {

struct Crossing {
  float distance;
  // The first corner has the rest: 0.25 and 0.25 leave it 0.5.
  float second, third;  // how near it is to these corners
};

// Front faces are clockwise in a left-handed world.
std::optional<Crossing> Cross(const Ray& ray, const Vector3& a, const Vector3& b, const Vector3& c) {
  const Vector3 ab = b - a, ac = c - a;
  const Vector3 across = Vector3::Cross(ray.direction, ac);
  const float facing = Vector3::Dot(ab, across);
  // Zero is a ray along the plane or a triangle without area, less is one from behind. From here
  // on facing is positive, so the range tests can do without a division until a hit is certain.
  if (facing <= 0) return std::nullopt;
  const Vector3 from = ray.origin - a;
  const float second = Vector3::Dot(from, across);
  if (second < 0 || second > facing) return std::nullopt;
  const Vector3 side = Vector3::Cross(from, ab);
  const float third = Vector3::Dot(ray.direction, side);
  if (third < 0 || second + third > facing) return std::nullopt;
  const float distance = Vector3::Dot(ac, side);
  if (distance < 0) return std::nullopt;
  return Crossing{distance / facing, second / facing, third / facing};
}

Vector2 Mix(const std::vector<Vector2>& texels, const std::uint32_t* corners, const Crossing& at) {
  if (texels.empty()) return {};
  return texels[corners[0]] * (1 - at.second - at.third) + texels[corners[1]] * at.second +
         texels[corners[2]] * at.third;
}

}  // namespace

void MeshCollider::WhenCreated() {
  Collider::WhenCreated();
  if (mesh_) return;
  if (const Ref<Renderer> renderer = Get<Renderer>()) mesh_ = renderer->GetMesh();
}

bool MeshCollider::MayMeet(const Ray& ray, float length) const {
  if (measured_ != mesh_.Get() || measuredVersion_ != mesh_->Version()) {
    measured_ = mesh_.Get();
    measuredVersion_ = mesh_->Version();
    bounds_ = mesh_->GetBounds();
  }
  // Against the ball round the box: cheap, and flat boxes need no care.
  const Vector3 from = bounds_.Center() - ray.origin;
  const float radius = bounds_.Size().Length() / 2 * 1.001f;
  // The direction need not have a length of one here: under a scale of 2 it is 0.5 long, and
  // dividing by its square, 0.25, gives a distance of the world that can be held against length.
  const float square = Vector3::Dot(ray.direction, ray.direction);
  const float along = std::clamp(Vector3::Dot(from, ray.direction) / square, 0.0f, length);
  return (from - ray.direction * along).Length() <= radius;
}

std::optional<Collider::Touch> MeshCollider::Meet(const Ray& ray, float length) const {
  if (!mesh_ || mesh_->points.empty()) return std::nullopt;
  const Vector3 scale = Size();
  // With a zero on one axis the matrix has no inverse.
  if (scale.x * scale.y * scale.z == 0) return std::nullopt;
  const Matrix4 inverse = GetTransform().Matrix().Inverse();
  const Ray local = {inverse.Point(ray.origin), inverse.Direction(ray.direction)};  // distances stay those of the world
  if (!MayMeet(local, length)) return std::nullopt;

  std::optional<Touch> nearest;
  const std::vector<std::uint32_t>& indices = mesh_->indices;
  for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
    const std::uint32_t* corners = &indices[i];
    const auto at = Cross(local, mesh_->points[corners[0]], mesh_->points[corners[1]], mesh_->points[corners[2]]);
    if (at && (!nearest || at->distance < nearest->distance))
      nearest = Touch{at->distance, Mix(mesh_->texels, corners, *at), Mix(mesh_->texels2, corners, *at)};
  }
  return nearest;
}

void MeshCollider::Fields(Archive& fields) {
  Collider::Fields(fields);
  fields("mesh", mesh_);
}

}  // namespace Engine
