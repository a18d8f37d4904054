#include "engine/render/Mesh.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <unordered_map>

namespace Engine {
namespace {

struct Place {
  Vector3 at;
  Mesh::Influence influence;

  bool operator==(const Place&) const = default;
};

struct PlaceHash {
  std::size_t operator()(const Place& place) const {
    std::uint32_t bits[3];
    std::memcpy(bits, &place.at, sizeof bits);
    return (bits[0] * 73856093u) ^ (bits[1] * 19349663u) ^ (bits[2] * 83492791u);
  }
};

// Which region each triangle belongs to, counted from 1.
std::vector<std::uint32_t> RegionsOfTriangles(const Mesh& mesh) {
  std::vector<std::uint32_t> regions(mesh.indices.size() / 3);
  std::uint32_t number = 0;
  for (const Mesh::Region& region : mesh.regions)
    std::fill_n(regions.begin() + region.first / 3, region.count / 3, ++number);
  return regions;
}

// Of these only one is ever seen, so they are no neighbours.
bool AreAlternatives(const Mesh& mesh, std::uint32_t one, std::uint32_t another) {
  if (one == another || one == 0 || another == 0) return false;
  const Mesh::Region &a = mesh.regions[one - 1], &b = mesh.regions[another - 1];
  return a.insteadOf == b.name || b.insteadOf == a.name;
}

// Points that lie in one place and move together count as one, so that seams of the texture are no borders. Lips are.
std::vector<MeshEdge> FindEdges(const Mesh& mesh) {
  std::unordered_map<Place, std::uint32_t, PlaceHash> places;
  places.reserve(mesh.points.size());
  std::vector<std::uint32_t> place(mesh.points.size());
  for (std::uint32_t i = 0; i < place.size(); ++i) {
    const Place own{mesh.points[i], mesh.influences.empty() ? Mesh::Influence() : mesh.influences[i]};
    place[i] = places.emplace(own, i).first->second;
  }

  const std::vector<std::uint32_t> regions = RegionsOfTriangles(mesh);
  std::vector<MeshEdge> edges;
  // Those that have one triangle yet hang in a chain on the lower of their places.
  std::vector<std::uint32_t> chains(mesh.points.size(), MeshEdge::None), next;
  for (std::uint32_t i = 0; i + 2 < mesh.indices.size(); i += 3)
    for (std::uint32_t corner = 0; corner < 3; ++corner) {
      const std::uint32_t from = mesh.indices[i + corner], to = mesh.indices[i + (corner + 1) % 3];
      const std::uint32_t low = std::min(place[from], place[to]), high = std::max(place[from], place[to]);
      const auto fits = [&](const MeshEdge& edge) {
        return std::max(place[edge.from], place[edge.to]) == high &&
               !AreAlternatives(mesh, regions[edge.one], regions[i / 3]);
      };
      std::uint32_t* found = &chains[low];
      while (*found != MeshEdge::None && !fits(edges[*found])) found = &next[*found];
      if (*found == MeshEdge::None) {
        *found = static_cast<std::uint32_t>(edges.size());
        edges.push_back({from, to, i / 3, MeshEdge::None});
        next.push_back(MeshEdge::None);
      } else {
        edges[*found].another = i / 3;
        *found = next[*found];
      }
    }
  return edges;
}

}  // namespace

void Bounds::Include(const Vector3& p) {
  min = {std::min(min.x, p.x), std::min(min.y, p.y), std::min(min.z, p.z)};
  max = {std::max(max.x, p.x), std::max(max.y, p.y), std::max(max.z, p.z)};
}

Mesh::Part Mesh::GetPart(std::size_t index) const {
  return parts.empty() ? Part{0, static_cast<std::uint32_t>(indices.size())} : parts[std::min(index, parts.size() - 1)];
}

Bounds Mesh::GetBounds() const {
  if (points.empty()) return {};
  Bounds bounds = {points.front(), points.front()};
  for (const Vector3& point : points) bounds.Include(point);
  return bounds;
}

const std::vector<float>& Mesh::Reaches() const {
  if (std::exchange(reachesOf_, version_) == version_) return reaches_;
  reaches_.assign(binds.size(), -1);  // holds nothing
  for (std::size_t i = 0; i < influences.size(); ++i)
    for (int k = 0; k < 4; ++k) {
      const std::size_t bone = influences[i].bones[static_cast<std::size_t>(k)];
      if (influences[i].weights[static_cast<std::size_t>(k)] < 0.25f || bone >= binds.size()) continue;
      reaches_[bone] = std::max(reaches_[bone], binds[bone].Point(points[i]).Length());
    }
  return reaches_;
}

const std::vector<MeshEdge>& Mesh::Edges() const {
  if (std::exchange(edgesOf_, version_) != version_) edges_ = FindEdges(*this);
  return edges_;
}

float Mesh::TextureAlongMetre() const {
  if (std::exchange(alongMetreOf_, version_) == version_) return alongMetre_;
  float onTexture = 0, onSurface = 0;
  for (std::size_t i = 0; !texels.empty() && i + 2 < indices.size(); i += 3) {
    const std::uint32_t a = indices[i], b = indices[i + 1], c = indices[i + 2];
    const Vector2 one = texels[b] - texels[a], other = texels[c] - texels[a];
    onTexture += std::abs(one.x * other.y - one.y * other.x);
    onSurface += Vector3::Cross(points[b] - points[a], points[c] - points[a]).Length();
  }
  return alongMetre_ = onSurface > 0 ? std::sqrt(onTexture / onSurface) : 0;
}

}  // namespace Engine
