#pragma once

#include "engine/device/Native.h"

namespace Quillo {

// The classes that the game asks for; none when the device is without them.
Engine::Ref<Engine::NativeObject> MakeStandInKit();
Engine::Ref<Engine::NativeObject> MakeStandInMakerPlugin();
Engine::Ref<Engine::NativeObject> MakeStandInDevice();

}  // namespace Quillo
