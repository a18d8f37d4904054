#pragma once

// What the parts of a shop tell each other.

#include "engine/wiring/Event.h"
#include "engine/world/Ref.h"

namespace Brisel {
class ZunaRoleEntity;
}

namespace Game {

class ZunaDressupCategoryButton;
class ZunaDressupItemButton;

struct ZunaDressupCategoryBtnClickSignal : Engine::Signal<Engine::Ref<ZunaDressupCategoryButton>> {};
// Her outfit has changed.
struct ZunaDressupItemBtnClickSignal : Engine::Signal<Engine::Ref<ZunaDressupItemButton>> {};
// The girl stands before the camera.
struct CameraFinishSignal : Engine::Signal<Engine::Ref<Brisel::ZunaRoleEntity>> {};
// All three shall be seen again.
struct NeedCameraSignal : Engine::Signal<> {};

}  // namespace Game
