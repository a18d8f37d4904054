#pragma once

// Round portraits with a white rim, made from photos of the girls' heads: for the rank list and for the contest's prize.

#include "engine/values/Vector.h"
#include "engine/world/Ref.h"

namespace Engine {
class Sprite;
class Texture;
}  // namespace Engine

namespace Game {

// `size` pixels wide and high.
Engine::Ref<Engine::Sprite> Portrait(const Engine::Texture& photo, const Engine::Color& ground, int size);

}  // namespace Game
