#pragma once

// What the parts of the cover shoot tell one another.

#include "engine/wiring/Event.h"

namespace Game {

struct CSCoverShowSingal : Engine::Signal<bool> {};           // a photo is taken: the cover belongs behind the girls
struct CSStartSelectedSingal : Engine::Signal<int, bool> {};  // the theme, and whether it was behind a video
struct CSHideCharacterSignal : Engine::Signal<bool> {};
struct SaveEditSignal : Engine::Signal<> {};  // the finished cover was handed to the album

}  // namespace Game
