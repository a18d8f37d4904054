#pragma once

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Game {

// A ring that widens and fades, again and again, for as long as it is on.
class GuideCircle : public Engine::Component {
 public:
  void WhenEnabled() override;
  void WhenDisabled() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine Play();

  Engine::Vector3 StartScale = {1, 1, 1};
  Engine::Vector3 EndScale = {1, 1, 1};
  float m_time = 0.5f;
  float m_delaytime = 0;
  Engine::Color m_StartColor = {1, 1, 1, 1};
  Engine::Color m_EndAlpha = {0, 0, 0, 0};  // its alpha alone counts
  Engine::Ref<Engine::StartedRoutine> m_Playing;
};

}  // namespace Game
