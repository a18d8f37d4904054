#include "activities/salon/nail/QbNailControl.h"

#include <algorithm>

#include "characters/dress/ZunaRoleDress.h"
#include "characters/paint/ZunaPaintKit.h"
#include "framework/assets/ResourceManager.h"
#include "framework/util/QbCollider.h"

namespace Game {

using Brisel::ZunaMakeupPattern;
using Engine::Color32;
using Engine::Make;
using Engine::Material;
using Engine::Ref;
using Engine::Texture;

namespace {

constexpr int Fingers = 5;

// How large the brush is and how close its marks lie, on a nail whose picture is 24 texels wide: two wipes fill it.
struct BrushSize {
  float size, spacing;
};
constexpr BrushSize FirstBrush = {60, 30}, WholeHandBrush = {30, 15}, OneFingerBrush = {15, 7};
constexpr float PictureWidth = 24;

void SetBrush(Brisel::ZunaPaintKit& kit, const BrushSize& brush) {
  if (!kit.TargetTexture()) return;
  const float scale = static_cast<float>(kit.TargetTexture()->Width()) / PictureWidth;
  kit.CurrentBrush->SetSize(brush.size * scale);
  kit.CurrentBrush->SetPointMaxSpacing({brush.spacing * scale, brush.spacing * scale});
}

Ref<Texture> TextureOf(NailCategory category, int texture) {
  return Brisel::ResourceManager::Load<Texture>(NailCategoryExtensions::GetTexturePath(category, texture));
}

// Polish has a soft edge, and round a sticker the nail shows as it was.
Color32 LayOver(Color32 nail, std::uint8_t, std::uint8_t brush, Color32, Color32 paint) {
  const int amount = std::min(paint.a, brush);
  const auto mix = [amount](int a, int b) {
    return static_cast<std::uint8_t>((a * amount + b * (255 - amount)) / 255);
  };
  return {mix(paint.r, nail.r), mix(paint.g, nail.g), mix(paint.b, nail.b), nail.a};
}

}  // namespace

void QbNailControl::WhenCreated() {
  Component::WhenCreated();
  for (const Tag& tag : GetAllBelow<NailItemTag>()) AddItem(tag);
}

void QbNailControl::InitCharacter(const Ref<Brisel::ZunaRoleDress>& dress) {
  m_Dress = dress;
  for (int finger = 1; finger <= Fingers; ++finger) {
    SetShape(finger, 1, false);
    RemovePattern(finger);
    RemoveRhinestone(finger);
    RemoveRing(finger);
  }
  RemoveItem(NailCategory::Bracelets, 1);
  m_Modified = false;
}

void QbNailControl::InitCollider(const Ref<Engine::Transform>& boneRoot) {
  m_ColliderControl = Get<NailColliderControl>();
  if (!m_ColliderControl) m_ColliderControl = Object().Add<NailColliderControl>();
  m_ColliderControl->SetNailControl(this, boneRoot);
}

void QbNailControl::InitPaintDict() {
  ClearPaintData();
  const auto tip = Brisel::ResourceManager::Load<Texture>("nail_brush");
  for (const Tag& nail : GetItems(NailCategory::Shape)) {
    const auto renderer = NailRenderer(nail->index);
    if (!renderer) continue;
    // From here on the material is handed on from nail to nail. Asked for its own one, a new nail would get a copy that
    // nobody paints.
    const auto kit = Make<Brisel::ZunaPaintKit>(renderer->GetMaterial(), "_MainTex");
    kit->CurrentBrush = Make<Brisel::ZunaMakeupBrush>(tip);
    kit->CurrentPaintMask = Make<Brisel::ZunaMakeupMask>(Texture::White());
    kit->PaintPixelFunc = LayOver;
    SetBrush(*kit, FirstBrush);
    m_PaintDict[nail->index] = kit;
  }
}

void QbNailControl::ClearPaintData() { m_PaintDict.clear(); }

QbNailControl::PaintKit QbNailControl::GetPaintKit(int finger) const {
  const auto found = m_PaintDict.find(finger);
  return found == m_PaintDict.end() ? nullptr : found->second;
}

void QbNailControl::SetHandState(NailHandState state) {
  m_HandState = state;
  for (const auto& [finger, kit] : m_PaintDict)
    SetBrush(*kit, state == NailHandState::Open ? OneFingerBrush : WholeHandBrush);
}

void QbNailControl::SetPaintPattern(NailCategory category, int texture_index) {
  m_Parttern = Make<ZunaMakeupPattern>(TextureOf(category, texture_index), ZunaMakeupPattern::FillMode::CanvasArea);
}

Engine::RayHit QbNailControl::HitNail(const NailItemTag& nail, const Vector3& screenPos) const {
  const auto& shape = m_HandState == NailHandState::Open ? nail.ItemMeshCollider_01() : nail.ItemMeshCollider_02();
  return shape ? Brisel::QbCollider::GetColliderHit(shape, screenPos) : Engine::RayHit();
}

void QbNailControl::Paint(const Vector3& screenPos, const std::function<void(int)>& onPaint) {
  for (const Tag& nail : GetItems(NailCategory::Shape)) {
    const PaintKit kit = GetPaintKit(nail->index);
    if (!kit || !kit->TargetTexture()) continue;
    const Engine::RayHit hit = HitNail(*nail, screenPos);
    if (!hit) {
      kit->PaintEnd();
      continue;
    }
    kit->IsEraseMode = false;
    kit->CurrentPattern = m_Parttern;
    kit->Paint(hit.texel);
    nail->IsPatterned = true;
    m_Modified = true;
    onPaint(nail->index);
  }
}

void QbNailControl::RemovePolish(const Vector3& screenPos, const std::function<void(int)>& onRemove) {
  for (const Tag& nail : GetItems(NailCategory::Shape)) {
    if (!nail->IsPatterned || !HitNail(*nail, screenPos)) continue;
    RemoveItemPolish(nail);
    onRemove(nail->index);
  }
}

void QbNailControl::RemoveItemPolish(const Tag& item) {
  if (!item->IsPatterned) return;
  item->IsPatterned = false;
  const auto renderer = NailRenderer(item->index);
  const PaintKit kit = GetPaintKit(item->index);
  if (renderer && kit) kit->ResetTexture(renderer->SharedMaterial(), TextureOf(NailCategory::Polish, 1));
}

Ref<Engine::SkinnedMeshRenderer> QbNailControl::NailRenderer(int finger) const {
  const Tag nail = GetItem(NailCategory::Shape, finger);
  return nail ? nail->GetBelow<Engine::SkinnedMeshRenderer>(Engine::Include::Inactive) : nullptr;
}

void QbNailControl::SetShape(int finger, int texture, bool copyMat) {
  const Tag nail = NailItemTag::CreateItemTag(NailCategory::Shape, finger, texture, &GetTransform());
  const Tag old = GetItem(NailCategory::Shape, finger);
  const auto renderer = nail->GetBelow<Engine::SkinnedMeshRenderer>(Engine::Include::Inactive);
  if (copyMat && old) {
    nail->IsPatterned = old->IsPatterned;
    if (const auto worn = NailRenderer(finger); worn && renderer) renderer->SetSharedMaterials(worn->SharedMaterials());
  }
  m_Dress->RebindModelBone(&nail->Object());
  AddItem(nail);
  m_Modified = true;
}

void QbNailControl::SetLayer(int finger, Layer layer, const Ref<Material>& material) {
  const auto renderer = NailRenderer(finger);
  if (!renderer) return;
  std::vector<Ref<Material>> materials = renderer->SharedMaterials();
  if (materials.size() <= layer) {
    if (!material) return;
    materials.resize(layer + 1);
  }
  materials[layer] = material;
  renderer->SetSharedMaterials(std::move(materials));
}

// Like the nail below it, but for its picture, and that lets through what it does not cover.
Ref<Material> QbNailControl::Overlay(int finger, NailCategory category, int texture) const {
  const auto renderer = NailRenderer(finger);
  if (!renderer) return nullptr;
  const Ref<Material> overlay = renderer->SharedMaterial()->Copy();
  overlay->SetShader("Character Sheer");
  overlay->SetMainTexture(TextureOf(category, texture));
  return overlay;
}

void QbNailControl::SetPattern(int finger, int texture) {
  m_ColliderControl->ClearNailTextureIndex(NailCategory::Rhinestone, finger);
  RemoveRhinestone(finger);
  AddItem(NailItemTag::CreatePattern(finger, texture, &GetTransform()));
  SetLayer(finger, PatternLayer, Overlay(finger, NailCategory::Pattern, texture));
  m_Modified = true;
}

void QbNailControl::SetRhinestone(int finger, int texture) {
  m_ColliderControl->ClearNailTextureIndex(NailCategory::Pattern, finger);
  RemovePattern(finger);
  AddItem(NailItemTag::CreateItemTag(NailCategory::Rhinestone, finger, texture, &GetTransform()));
  SetLayer(finger, RhinestoneLayer, Overlay(finger, NailCategory::Rhinestone, texture));
  m_Modified = true;
}

void QbNailControl::RemovePattern(int finger) {
  RemoveItem(NailCategory::Pattern, finger);
  SetLayer(finger, PatternLayer, nullptr);
}

void QbNailControl::RemoveRhinestone(int finger) {
  RemoveItem(NailCategory::Rhinestone, finger);
  SetLayer(finger, RhinestoneLayer, nullptr);
}

void QbNailControl::SetRing(int finger, int texture) {
  for (const int place : {finger, finger + Fingers})
    if (const auto bone = m_ColliderControl->GetRingRoot(place))
      AddItem(NailItemTag::CreateItemTag(NailCategory::Ring, place, texture, bone));
  m_Modified = true;
}

void QbNailControl::RemoveRing(int finger) {
  RemoveItem(NailCategory::Ring, finger);
  RemoveItem(NailCategory::Ring, finger + Fingers);
}

void QbNailControl::SetAccessory(int finger, int texture) {
  const Tag bracelet = NailItemTag::CreateItemTag(NailCategory::Bracelets, finger, texture, &GetTransform());
  AddItem(bracelet);
  m_Dress->RebindModelBone(&bracelet->Object());
  m_Modified = true;
}

void QbNailControl::AddItem(const Tag& tag) {
  RemoveItem(tag->category, tag->index);
  m_NailTagDict[tag->category].push_back(tag);
}

void QbNailControl::RemoveItem(NailCategory category, int finger) {
  const Tag item = GetItem(category, finger);
  if (!item) return;
  std::erase(m_NailTagDict[category], item);
  item->Object().Destroy();
}

QbNailControl::Tag QbNailControl::GetItem(NailCategory category, int finger) const {
  for (const Tag& item : GetItems(category))
    if (item && item->index == finger) return item;
  return nullptr;
}

std::vector<QbNailControl::Tag> QbNailControl::GetItems(NailCategory category) const {
  const auto found = m_NailTagDict.find(category);
  return found == m_NailTagDict.end() ? std::vector<Tag>() : found->second;
}

}  // namespace Game
