#pragma once

// Photos of the girls, and round portraits with a white rim made from them: for the rank list and the contest's prize.

#include "engine/values/Vector.h"
#include "engine/world/Ref.h"

namespace Brisel {
class ZunaRoleEntity;
}
namespace Engine {
class Sprite;
class Texture;
}  // namespace Engine

namespace Game {

// Nobody wants a photo on which she blinks. A wink stays.
void OpenEyes(Brisel::ZunaRoleEntity& girl);

// Of one who has smiled or called: small and earnest.
void CloseMouth(Brisel::ZunaRoleEntity& girl);

// `size` pixels wide and high.
Engine::Ref<Engine::Sprite> Portrait(const Engine::Texture& photo, const Engine::Color& ground, int size);

}  // namespace Game
