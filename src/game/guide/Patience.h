#pragma once

#include "engine/canvas/PointerInput.h"
#include "engine/world/World.h"

namespace Game {

// Ends when nobody has touched the screen for a while, and begins anew.
class Patience {
 public:
  bool IsOver() {  // asked once a frame
    m_Idle = Engine::ThePointers().IsDown() ? 0 : m_Idle + Engine::TheWorld().FrameTime();
    if (m_Idle < Longest) return false;
    m_Idle = 0;
    return true;
  }

 private:
  static constexpr float Longest = 6;  // seconds
  float m_Idle = 0;
};

}  // namespace Game
