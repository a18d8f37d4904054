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
struct ZunaDressupItemBtnClickSignal : Engine::Signal<Engine::Ref<ZunaDressupItemButton>> {};  // her outfit has changed
struct CameraFinishSignal : Engine::Signal<Engine::Ref<Brisel::ZunaRoleEntity>> {
};                                              // the girl stands before the camera
struct NeedCameraSignal : Engine::Signal<> {};  // all three shall be seen again

}  // namespace Game
