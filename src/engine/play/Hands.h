#pragma once

// What a script does with the player's fingers. It goes through the same events as the real ones.

#include <string>

#include "engine/values/Vector.h"
#include "engine/world/Ref.h"

namespace Engine {

class GameObject;

void RegisterHands();

// The pixel of a place as it stands in a script: on a screen of 1366 x 768. On another one it keeps its height and its
// distance from the middle, as what stands in a room does.
Vector2 PlaceOnScreen(Vector2 place);

// Another way to name what is tapped than by its object: `tap key tomap`. Called once for all runs.
void AddTapTarget(const std::string& kind, Ref<GameObject> (*find)(const std::string& word));

// Whether the game takes touches now, for `expect touch on`. The game says when it blocks them.
void SetTouchOpen(bool (*isOpen)());

}  // namespace Engine
