#pragma once

#include "engine/wiring/Event.h"
#include "framework/buttons/ZunaUINormalButton.h"

namespace Brisel {

struct ZunaUIButtonClickSignal : Engine::Signal<Engine::Ref<ZunaUINormalButton>> {};
struct ZunaUIButtonTriggerClickSignal : Engine::Signal<ZunaUIButtonIDProperty> {};  // clicks all that are known by it

}  // namespace Brisel
