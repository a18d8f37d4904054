#pragma once

#include <vector>

#include "engine/world/Transform.h"
#include "game/guide/Patience.h"

namespace Game {

class QbGuideManager;

// While a new player is led, a hand shows the way out of a room when nothing was touched for a while and no other
// hint tells what to do.
class WayOutHint : public Engine::Component {
 public:
  void LateEachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Place = Engine::Ref<Engine::Transform>;

  void Hide();
  Place WayInSight() const;
  bool IsLedElsewhere() const;

  std::vector<Place> m_Ways;                   // the first one in sight counts
  Engine::Ref<Engine::GameObject> m_RoomHint;  // of the room, if it has one of another kind
  Place m_Shown;
  Engine::Ref<QbGuideManager> m_Hint;
  Patience m_Patience;
};

}  // namespace Game
