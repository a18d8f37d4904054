#pragma once

#include "engine/world/Transform.h"

namespace Game {

// A recorded flight of the scene's camera. Its clip moves two objects below it: where the camera is, and what it looks
// at.
class GameCameraAniControl : public Engine::Component {
 public:
  float Length() const { return m_length; }

  Engine::Routine Play(std::string aniName);  // the clip of that name; the default one without a name
  void PlayAnimation();                       // the default one, from its first moment
  void Stop();

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  float LensFor(float aspect) const;

  Engine::Ref<Engine::Transform> m_MoveTrans;
  Engine::Ref<Engine::Transform> m_LookTrans;
  float m_Lens = 0;  // degrees from the lower to the upper edge; without them the camera keeps its own
  float m_length = 0;
  Engine::Ref<Engine::StartedRoutine> m_Playing;
};

}  // namespace Game
