#pragma once

// How the tools of a makeup scene tell what the finger does with them.

#include "activities/salon/makeup/ZunaMakeupData.h"
#include "engine/wiring/Event.h"

namespace Brisel {

class ZunaMakeupCategoryButton;
class ZunaMakeupItemButton;

struct ZunaMakeupCategoryBtnClickSignal : Engine::Signal<Engine::Ref<ZunaMakeupCategoryButton>> {};
struct ZunaMakeupItemBtnStartDragSignal : Engine::Signal<Engine::Ref<ZunaMakeupItemButton>> {};
struct ZunaMakeupPaintSignal : Engine::Signal<Engine::Vector2, ZunaMakeupCategory> {};  // the tool's tip in pixels
struct ZunaMakeupPaintEndSignal : Engine::Signal<ZunaMakeupCategory> {};
struct MakeupClearSignal : Engine::Signal<ZunaMakeupCategory> {};  // the eraser is over her face

}  // namespace Brisel
