#pragma once

#include "engine/wiring/Event.h"

namespace Quillo {

struct RankUpSignal : Engine::Signal<std::int32_t> {};    // the new rank's index
struct TopScoreSignal : Engine::Signal<std::int32_t> {};  // the new best score

}  // namespace Quillo
