#include "game/profile/Portrait.h"

#include <algorithm>
#include <cmath>

#include "characters/dress/ZunaRoleEntity.h"
#include "engine/render/Sprite.h"

namespace Game {

using Engine::Color;

void OpenEyes(Brisel::ZunaRoleEntity& girl) {
  constexpr float Shut = 15;  // degrees
  const Engine::Ref<Engine::Transform> lids[] = {girl.Dress()->GetBone("Face L UpperLid"),
                                                 girl.Dress()->GetBone("Face R UpperLid")};
  const auto isShut = [](const auto& lid) { return lid && std::remainder(lid->LocalAngles().x, 360.0f) > Shut; };
  if (std::ranges::all_of(lids, isShut))
    for (const auto& lid : lids) lid->SetLocalAngles({});
}

void CloseMouth(Brisel::ZunaRoleEntity& girl) {
  constexpr float Narrower = 0.8f, Lower = 0.007f;  // metres
  if (const auto jaw = girl.Dress()->GetBone("Face Jaw")) jaw->SetLocalAngles({});
  for (const char* corner : {"Face L Mouth", "Face R Mouth"}) {
    const auto bone = girl.Dress()->GetBone(corner);
    if (!bone) continue;
    const Engine::Vector3 smile = bone->LocalPosition();
    bone->SetLocalPosition({smile.x * Narrower, smile.y - Lower, smile.z});
  }
}

Engine::Ref<Engine::Sprite> Portrait(const Engine::Texture& photo, const Color& ground, int size) {
  constexpr Color White = {1, 1, 1, 1};
  constexpr int Samples = 3;  // a side
  const float width = static_cast<float>(size), middle = width / 2, rim = middle - 2, face = rim * 10 / 11;
  const auto round = Engine::Texture::Create(size, size, White.WithAlpha(0));
  const auto part = [](float distance, float radius) { return std::clamp(radius + 0.5f - distance, 0.f, 1.f); };
  for (int y = 0; y < size; ++y) {
    for (int x = 0; x < size; ++x) {
      const float left = static_cast<float>(x) + 0.5f, up = static_cast<float>(y) + 0.5f;
      const float distance = std::hypot(left - middle, up - middle);
      if (distance > rim + 1) continue;
      Color sum = {0, 0, 0, 0};
      for (int i = 0; i < Samples * Samples; ++i) {
        const Engine::Vector2 inside = {(static_cast<float>(i % Samples) + 0.5f) / Samples - 0.5f,
                                        (static_cast<float>(i / Samples) + 0.5f) / Samples - 0.5f};
        const Color seen = photo.GetColor({(left + inside.x) / width, (up + inside.y) / width});
        sum = {sum.r + seen.r * seen.a, sum.g + seen.g * seen.a, sum.b + seen.b * seen.a, sum.a + seen.a};
      }
      const float alpha = sum.a / (Samples * Samples);
      const Color girl = sum.a > 0 ? Color{sum.r / sum.a, sum.g / sum.a, sum.b / sum.a, 1} : ground;
      const Color seen = Lerp(ground, girl, alpha);
      round->SetPixel(x, y,
                      Engine::Color32::From(Lerp(White, seen, part(distance, face)).WithAlpha(part(distance, rim))));
    }
  }
  round->Apply();
  return Engine::Sprite::Create(round);
}

}  // namespace Game
