#include "game/shows/Shows.h"

namespace Game {

const Engine::Table<EventType, GameEventItemData>& Shows() {
  static const Engine::Table<EventType, GameEventItemData> shows("tables/shows");
  return shows;
}

}  // namespace Game
