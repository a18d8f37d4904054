#pragma once

#include "activities/salon/makeup/ZunaMakeupData.h"
#include "engine/world/Component.h"

namespace Game {

class QbGuideManager;

// Blinks where the tool in hand belongs, and shows who only taps one that it wants to be carried there.
class MakeupGuideControl : public Engine::Component {
 public:
  using Guide = Engine::Ref<Engine::GameObject>;

  void PlayPosGuide(Brisel::ZunaMakeupCategory category, int index);  // the eraser has the index -1
  void ShowWay(const Engine::Vector3& tool);
  void Stop();

  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine Blink(Guide guide);

  Guide m_EyeShadow, m_EyeLine, m_EyeLash, m_EyeBrow, m_Lip, m_Cheek;
  Guide m_Patting, m_Patting1;  // for face paintings; the second one for the first of them
  Guide m_GuideTarget;
  Engine::Ref<QbGuideManager> m_Hints;
  Engine::Ref<Engine::Transform> m_Face;
};

}  // namespace Game
