#pragma once

#include <string>
#include <vector>

#include "engine/world/Ref.h"

namespace Brisel {

class ZunaRoleDressSceneHolder;

// What chance puts on rivals and passers-by: clothes, hair, and a face that belongs to its body. The clothes are those
// of a shop, or without one any of the catalogue.
std::vector<std::string> StrangersOutfit(const Engine::Ref<ZunaRoleDressSceneHolder>& shop = nullptr);

}  // namespace Brisel
