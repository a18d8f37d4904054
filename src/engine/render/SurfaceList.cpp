#include "engine/render/SurfaceList.h"

#include <algorithm>

#include "engine/render/Camera.h"
#include "engine/render/FreshRenderer.h"
#include "engine/render/GlDevice.h"
#include "engine/render/Outline.h"
#include "engine/render/SceneLight.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/world/Transform.h"

namespace Engine {
namespace {

constexpr int FirstBlendedQueue = 2451;  // outlines; they lie over all that is solid

// Pixels a metre from which on a girl is drawn in all detail; her head is then 100 pixels high. Up to full HD it is the
// same part of a larger picture: the eye sees no more of her there.
constexpr float Near = 330, NearAtHeight = 768, MostHeight = 1080;

// Over the camera's shoulder, but always from above.
Vector3 LightFor(const Vector3& forward) {
  const Vector3 level = Vector3(forward.x, 0, forward.z).Normalized();
  const Vector3 ahead = level == Vector3() ? Vector3(0, 0, 1) : level;
  return Vector3::Cross({0, 1, 0}, ahead) * 0.40f + Vector3(0, 0.56f, 0) - ahead * 0.73f;
}

Color Lights() { return SceneLight::Current() ? SceneLight::Current()->light : Color(); }
Color Shades() { return SceneLight::Current() ? SceneLight::Current()->shade : Color(); }

std::uint8_t Byte(float part) { return static_cast<std::uint8_t>(std::clamp(part, 0.f, 1.f) * 255 + 0.5f); }

float Power(float base, float exponent) {
  if (base <= 0) return 0;
  return exponent == 3 ? base * base * base : std::pow(base, exponent);
}

// The game's light: a soft key light that wraps round the form, a tinted shade instead of black, a cool light from the
// sky, a thin rim and a soft shine.
struct Lighting {
  float wrap, rim, rimPower, gloss, glossPower;
  Vector3 shade;

  explicit Lighting(const Material& material)
      : wrap(material.GetFloat("_Wrap")),
        rim(material.GetFloat("_Rim")),
        rimPower(material.GetFloat("_RimPower")),
        gloss(material.GetFloat("_Gloss")),
        glossPower(material.GetFloat("_GlossPower")) {
    const Color own = material.GetColor("_Shade") * Shades();
    shade = {own.r, own.g, own.b};
  }

  Color32 At(const Vector3& normal, const Vector3& toEye, const Vector3& toLight) const {
    const float facing = std::clamp((Vector3::Dot(normal, toLight) + wrap) / (1 + wrap), 0.f, 1.f);
    const float lit = facing * (2 - facing);
    const float sky = 0.5f + 0.5f * normal.y;
    const float edge = Power(1 - std::clamp(Vector3::Dot(normal, toEye), 0.f, 1.f), rimPower) * rim;
    const float glow = edge * (0.35f + 0.65f * sky);
    const Vector3 light = Lerp(shade, Vector3(1.03f, 1.01f, 0.98f), lit) + Vector3(0.030f, 0.035f, 0.055f) * sky +
                          Vector3(glow, glow, glow) * 0.65f;
    float added = glow * 0.35f;
    if (gloss > 0) added += Power(Vector3::Dot(normal, (toLight + toEye).Normalized()), glossPower) * gloss;
    return {Byte(light.x / 2), Byte(light.y / 2), Byte(light.z / 2), Byte(added)};
  }
};

// Surfaces that lie on one another share their points unless their textures lie differently.
bool SharePoints(const Material& one, const Material& other) {
  return one.GetShader().lit == other.GetShader().lit && one.GetOffset() == other.GetOffset();
}

// Girls, and what is round in the scenery.
bool HasOutline(const Shader& shader) { return shader.lit || std::string_view(shader.kind) == "PLAIN"; }

}  // namespace

CameraView CameraView::Of(Camera& camera) {
  const Transform& place = camera.GetTransform();
  CameraView view;
  view.camera = &camera;
  view.toScreen = camera.Projection() * camera.WorldToCamera();
  view.eye = place.Position();
  view.turn = place.Rotation();
  view.forward = place.Forward();
  view.orthographic = camera.orthographic;
  view.light = LightFor(view.forward);
  view.size = camera.PixelRect().Size();
  return view;
}

CameraView CameraView::OfScreen(Vector2 size) {
  CameraView view;
  view.toScreen.m[0] = 2 / (768 * size.x / size.y);
  view.toScreen.m[5] = 2 / 768.f;
  view.forward = {0, 0, 1};
  view.light = LightFor(view.forward);
  view.size = size;
  return view;
}

bool CameraView::Sees(const Bounds& bounds) const {
  const Vector3 corners[] = {bounds.min, bounds.max};
  unsigned outside = 31;  // a bit a side: left, right, below, above, behind
  for (int i = 0; i < 8 && outside; ++i) {
    const Vector4 p = toScreen * Vector4{corners[i & 1].x, corners[i >> 1 & 1].y, corners[i >> 2].z, 1};
    outside &= unsigned(p.x < -p.w) | unsigned(p.x > p.w) << 1 | unsigned(p.y < -p.w) << 2 | unsigned(p.y > p.w) << 3 |
               unsigned(p.w < 0) << 4;
  }
  return outside == 0;
}

HiddenRegions::HiddenRegions() {
  for (Renderer* renderer : Renderer::Enabled()) {
    const auto* skinned = dynamic_cast<SkinnedMeshRenderer*>(renderer);
    if (!skinned || !skinned->GetMesh() || skinned->GetMesh()->hides.empty()) continue;
    const Transform* top = skinned->RootBone().Get();
    auto skeleton = std::ranges::find(skeletons_, top, &Skeleton::top);
    if (skeleton == skeletons_.end()) skeleton = skeletons_.insert(skeleton, {top, {}});
    for (const std::string& region : skinned->GetMesh()->hides) skeleton->hidden.push_back(region);
  }
  for (Skeleton& skeleton : skeletons_) std::ranges::sort(skeleton.hidden);
}

bool HiddenRegions::Hides(const Transform* skeleton, std::string_view region) const {
  const auto found = std::ranges::find(skeletons_, skeleton, &Skeleton::top);
  return found != skeletons_.end() && std::ranges::binary_search(found->hidden, region);
}

bool HiddenRegions::Shows(const Transform* skeleton, const Mesh::Region& region) const {
  return !Hides(skeleton, region.name) && (region.insteadOf.empty() || Hides(skeleton, region.insteadOf));
}

const Transform* HiddenRegions::SkeletonOver(const Transform& place) const {
  for (const Transform* each = &place; each; each = each->Parent())
    if (std::ranges::find(skeletons_, each, &Skeleton::top) != skeletons_.end()) return each;
  return nullptr;
}

DrawState SurfaceList::StateOf(const Ref<Material>& material, bool again) const {
  const Shader& shader = material->GetShader();
  const bool cut = std::string_view(shader.kind).ends_with("CUT");
  DrawState state = ground_;
  state.material = material;
  state.tint = shader.lit ? material->MainColor() * Lights() : material->MainColor();
  state.blending = again ? Blending::Over : shader.blending;
  if (const float factor = material->GetFloat("_DstBlend"); factor >= 0 && !again)
    state.blending = factor == 0 ? Blending::None : factor == 1 ? Blending::Added : Blending::Over;
  state.testsDepth = true;
  state.writesDepth = !again && (state.blending == Blending::None || cut);
  if (const float writes = material->GetFloat("_ZWrite"); writes >= 0) state.writesDepth = writes > 0;
  state.twoSided = material->IsTwoSided();
  state.smaller = true;
  return state;
}

void SurfaceList::Add(Renderer& renderer) {
  if (renderer.beforeDrawn && view_.camera) renderer.beforeDrawn(*view_.camera);
  if (auto* fresh = dynamic_cast<FreshRenderer*>(&renderer)) return AddFresh(*fresh);
  Ref<Mesh> mesh = renderer.GetMesh();
  if (!mesh || mesh->points.empty()) return;
  if (mesh->lighter && !IsNear(renderer)) mesh = mesh->lighter;

  const Material* before = nullptr;
  std::uint32_t firstPoint = 0;
  const std::vector<Ref<Material>>& materials = renderer.SharedMaterials();
  for (std::size_t i = 0; i < materials.size(); ++i) {
    const Material* material = materials[i].Get();
    if (!material) continue;
    if (!before) {
      renderer.Placement(placement_);
      Pose(*mesh, placement_, posed_);
    }
    if (!before || !SharePoints(*before, *material)) firstPoint = AddPoints(*mesh, *material);
    before = material;
    AddSurface(renderer, *mesh, i, firstPoint);
  }
}

void SurfaceList::AddSurface(const Renderer& renderer, const Mesh& mesh, std::size_t slot, std::uint32_t firstPoint) {
  const auto* skinned = dynamic_cast<const SkinnedMeshRenderer*>(&renderer);
  const Ref<Material>& material = renderer.SharedMaterials()[slot];
  const bool again = slot >= mesh.PartCount();
  Item item;
  item.state = StateOf(material, again);
  item.state.copy = CopyFor(renderer, mesh, *material);
  item.queue = std::max(material->RenderQueue(), again ? FirstBlendedQueue : 0);
  item.blends = item.queue >= FirstBlendedQueue;
  item.distance = DistanceTo(renderer);
  item.firstPoint = firstPoint;
  item.mesh = &mesh;
  if (skinned)
    item.skeleton = skinned->RootBone().Get();
  else  // a ring hangs on a bone, and goes below gloves like all else
    item.skeleton = mesh.regions.empty() ? nullptr : hidden_.SkeletonOver(renderer.GetTransform());
  item.part = mesh.GetPart(slot);
  const bool mirrored = view_.camera && view_.camera->invertCulling;
  if (item.state.blending == Blending::None && HasOutline(material->GetShader()) && !mirrored) AddOutlineOf(item);
  items_.push_back(std::move(item));
}

float SurfaceList::DistanceTo(const Renderer& renderer) const {
  return Vector3::Dot(renderer.WorldBounds().Center() - view_.eye, view_.forward);
}

float SurfaceList::PixelsPerMetreAt(const Vector3& place) const {
  const Vector3 up = view_.turn * Vector3(0, 1, 0);
  const float high = (view_.toScreen * Vector4{up.x, up.y, up.z, 0}).y;
  return high * view_.size.y / 2 / std::max((view_.toScreen * Vector4{place.x, place.y, place.z, 1}).w, 0.01f);
}

bool SurfaceList::IsNear(const Renderer& renderer) const {
  const float larger = std::clamp(view_.size.y, NearAtHeight, MostHeight) / NearAtHeight;
  return PixelsPerMetreAt(renderer.WorldBounds().Center()) >= Near * larger;
}

// What lies large on the picture needs no smaller copies. Of a girl, the camera sees all of a surface at about the same
// size, so one copy of its texture will do; paint on a small face needs another one than her skin.
int SurfaceList::CopyFor(const Renderer& renderer, const Mesh& mesh, const Material& material) const {
  const Ref<Texture> texture = material.GetTexture();
  if (!texture || texture->IsRepeating()) return -1;
  const bool isLit = material.GetShader().lit;
  const float texels = mesh.TextureAlongMetre() * texture->Size().x;  // along a metre
  const float halvings = std::log2(texels / PixelsPerMetreAt(renderer.WorldBounds().Center()));
  const float spare = isLit ? 0.8f : -0.5f;  // clothes are rather too sharp than blurred; scenery reaches far back
  if (halvings <= spare) return 0;
  const bool isNear = IsNear(renderer);
  if (!isLit || (!isNear && HasLayers(material))) return -1;
  const float sharper = isNear ? spare : 0.1f;  // far away it would flicker
  return static_cast<int>(std::min<float>(halvings - sharper, SmallerCopies));
}

void SurfaceList::AddFresh(FreshRenderer& renderer) {
  const Ref<Material> material = renderer.SharedMaterial();
  if (!material) return;
  std::vector<UiVertex> vertices;
  Item item;
  renderer.Fill(view_.turn, vertices, item.indices);
  if (item.indices.empty()) return;
  item.state = StateOf(material, false);
  item.state.twoSided = true;
  item.queue = material->RenderQueue();
  item.blends = item.queue >= FirstBlendedQueue;
  item.distance = DistanceTo(renderer);
  item.firstPoint = batch_.PointCount();
  item.mesh = nullptr;
  item.skeleton = nullptr;
  for (const UiVertex& vertex : vertices) {
    const Vector4 place = view_.toScreen * Vector4{vertex.place.x, vertex.place.y, vertex.place.z, 1};
    batch_.points.push_back({place, vertex.texel, {}, std::bit_cast<Color32>(vertex.color)});
  }
  items_.push_back(std::move(item));
}

void SurfaceList::AddOutlineOf(const Item& surface) {
  const Mesh& mesh = *surface.mesh;
  std::vector<char> shown(mesh.indices.size() / 3);
  const auto show = [&](std::uint32_t first, std::uint32_t count) {
    std::fill_n(shown.begin() + first / 3, count / 3, true);
  };
  if (mesh.regions.empty()) show(surface.part.first, surface.part.count);
  for (const Mesh::Region& region : mesh.regions)
    if (IsShown(surface, region)) show(region.first, region.count);

  Item item = surface;
  AddOutline(mesh, surface.firstPoint, shown, surface.state.twoSided, surface.state.material->GetShader().lit,
             HasLayers(*surface.state.material), Vector2{2 / view_.size.x, 2 / view_.size.y}, batch_, item.indices);
  if (item.indices.empty()) return;
  item.mesh = nullptr;
  item.state.outline = item.state.twoSided = true;
  item.state.blending = Blending::Over;
  item.state.writesDepth = false;
  item.queue = FirstBlendedQueue;
  item.blends = true;
  items_.push_back(std::move(item));
}

std::uint32_t SurfaceList::AddPoints(const Mesh& mesh, const Material& material) {
  const std::uint32_t first = batch_.PointCount();
  batch_.points.resize(first + posed_.points.size());
  const Vector2 offset = material.GetOffset();
  for (std::size_t i = 0; i < posed_.points.size(); ++i) {
    ScreenPoint& point = batch_.points[first + i];
    const Vector3& p = posed_.points[i];
    point.place = view_.toScreen * Vector4{p.x, p.y, p.z, 1};
    point.texel = mesh.texels.empty() ? Vector2() : mesh.texels[i] + offset;
    point.texel2 = mesh.texels2.empty() ? point.texel : mesh.texels2[i];
    point.light = mesh.colors.empty() ? Color32{255, 255, 255, 255} : mesh.colors[i];
  }
  if (!mesh.behind.empty()) SinkPoints(mesh, first);
  if (material.GetShader().lit) LightPoints(material, first);
  return first;
}

// Only their depth changes: they stay at the same place of the picture.
void SurfaceList::SinkPoints(const Mesh& mesh, std::uint32_t first) {
  const Vector4 metre = view_.toScreen * Vector4{view_.forward.x, view_.forward.y, view_.forward.z, 0};
  for (std::size_t i = 0; i < mesh.behind.size(); ++i) {
    Vector4& place = batch_.points[first + i].place;
    place.z = (place.z + metre.z * mesh.behind[i]) / (place.w + metre.w * mesh.behind[i]) * place.w;
  }
}

void SurfaceList::LightPoints(const Material& material, std::uint32_t first) {
  const Lighting lighting(material);
  for (std::size_t i = 0; i < posed_.points.size(); ++i) {
    const Vector3 toEye = view_.orthographic ? -view_.forward : (view_.eye - posed_.points[i]).Normalized();
    Vector3 normal = posed_.normals.empty() ? toEye : posed_.normals[i].Normalized();
    // Of a point that turns away only the inside can be seen, in hair or below a hem.
    if (material.IsTwoSided() && Vector3::Dot(normal, toEye) < -0.25f) normal = -normal;
    batch_.points[first + i].light = lighting.At(normal, toEye, view_.light);
  }
}

void SurfaceList::AddTriangles(const Item& item, Mesh::Part part) {
  for (std::uint32_t i = part.first; i < part.first + part.count; ++i)
    batch_.indices.push_back(item.firstPoint + item.mesh->indices[i]);
}

void SurfaceList::Draw(bool blended) {
  std::vector<const Item*> order;
  for (const Item& item : items_)
    if (item.blends == blended) order.push_back(&item);
  std::ranges::stable_sort(order, [&](const Item* a, const Item* b) {
    if (a->queue != b->queue) return a->queue < b->queue;
    return blended ? a->distance > b->distance : a->distance < b->distance;
  });
  for (const Item* item : order) {
    batch_.Begin(item->state);
    if (!item->mesh)
      for (const std::uint32_t index : item->indices) batch_.indices.push_back(item->firstPoint + index);
    else if (item->mesh->regions.empty())
      AddTriangles(*item, item->part);
    else
      for (const Mesh::Region& region : item->mesh->regions)
        if (IsShown(*item, region)) AddTriangles(*item, {region.first, region.count});
  }
}

}  // namespace Engine
