#pragma once

#include "engine/world/Table.h"
#include "game/shows/GameEventItemData.h"

namespace Game {

// The shows of the contest. All that the game knows of one stands in its row of content/resources/tables/shows.yaml,
// where the columns are told.
const Engine::Table<EventType, GameEventItemData>& Shows();

}  // namespace Game
