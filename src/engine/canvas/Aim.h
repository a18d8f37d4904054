#pragma once

// Where a finger reaches an object, and what keeps it from doing so. Scripts tap by it.

#include <string>

#include "engine/canvas/PointerEvent.h"

namespace Engine {

struct Aim {
  Vector2 pixel;         // the object's middle, or another place where it is free
  std::string obstacle;  // none when a finger there reaches it
};
Aim AimAt(const GameObject& object);

// For messages: "Canvas/Panel/Ok".
std::string PathOf(const GameObject& object);

}  // namespace Engine
