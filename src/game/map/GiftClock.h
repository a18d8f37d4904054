#pragma once

#include "engine/world/Transform.h"

namespace Game {

// Its hands stand where they will stand when the next daily gift comes.
class GiftClock : public Engine::Component {
 public:
  void WhenEnabled() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<Engine::Transform> m_HourHand, m_MinuteHand;  // they point up at zero
};

}  // namespace Game
