#pragma once

// For developers: a small window with the frame rate, which a finger may move. The debug settings switch it on.

#include <string>

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Brisel {

class ZunaHudFPS : public Engine::Component {
 public:
  Engine::Vector2 startPos = {0.01f, 0.01f};    // parts of the screen, from its upper left corner
  Engine::Rect displayRect = {10, 10, 75, 50};  // pixels from there
  bool updateColor = true;                      // green, yellow or red
  bool allowDrag = true;
  float frequency = 0.5f;  // seconds between two numbers
  std::int32_t nbDecimal = 1;

  void WhenStarted() override;
  void EachFrame() override;
  void LateEachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void Place(Engine::Vector2 corner);
  void FollowFinger();
  Engine::Routine FPS();

  float accum = 0;
  std::int32_t frames = 0;
  Engine::Color color;
  std::string sFPS;
  bool m_Dragged = false;
};

}  // namespace Brisel
