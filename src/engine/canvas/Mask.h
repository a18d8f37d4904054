#pragma once

// Nothing below its object shows, or is touched, outside its rectangle. The rectangle must not be turned.

#include "engine/world/Component.h"

namespace Engine {

class Mask : public Component {};

}  // namespace Engine
