/*
 * Moves, turns and fades the dark spot under one foot in each frame. `FindFoot` looks for the
 * joints below the girl until it has them and then keeps them; `EachFrame` works in the space of
 * the blob, the spot's parent.
 */
#include "characters/dress/FootShadow.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/render/Renderer.h"

namespace Brisel {

using Engine::Transform;
using Engine::Vector3;

bool FootShadow::FindFoot(const Transform& blob) {
  if (toes_) return true;
  const Transform* girl = blob.Parent();
  if (!girl) return false;
  const auto joint = [&](const char* name) -> Engine::Ref<Transform> {
    const auto found = girl->Object().FindBelow("Bip001 " + side + name);
    return found ? &found->GetTransform() : nullptr;
  };
  heel_ = joint(" Foot");
  // Looked for only after the heel, so toes that are set mean that the heel is set too, which
  // `EachFrame` relies on.
  toes_ = heel_ ? joint(" Toe0") : nullptr;
  if (const auto renderer = GetBelow<Engine::Renderer>(Engine::Include::Inactive)) material_ = renderer->GetMaterial();
  return toes_ != nullptr;
}

void FootShadow::EachFrame() {
  constexpr float Flat = 0.022f, Gone = 0.07f;  // metres between her toes' joint and the floor
  Transform& own = GetTransform();
  const Transform* blob = own.Parent();
  if (!blob || !FindFoot(*blob)) return;
  const Vector3 heel = blob->FromWorld(heel_->Position()), toes = blob->FromWorld(toes_->Position());
  const Vector3 middle = heel * 0.4f + toes * 0.6f, way = toes - heel;
  own.SetLocalPosition({middle.x, -0.004f, middle.z});  // below her soles
  // The angle is counted from the z axis: a foot that points along x gives 90 degrees.
  own.SetLocalAngles({0, std::atan2(way.x, way.z) * 180 / std::numbers::pi_v<float>, 0});
  if (!material_) return;
  // Toes at 0.046 give 0.024 / 0.048 = 0.5, so a strength of 0.6 becomes an alpha of 0.3.
  const float touches = std::clamp((Gone - toes.y) / (Gone - Flat), 0.f, 1.f);
  material_->SetMainColor(material_->MainColor().WithAlpha(strength * touches));
}

void FootShadow::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("side", side)("strength", strength);
}

}  // namespace Brisel
