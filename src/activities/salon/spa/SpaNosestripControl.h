#pragma once

#include "engine/world/Component.h"

namespace Game {

class SpaNosestripButton;
class SpaPlantControl;
class SpaTrayView;

// The fourth step: a strip goes on the nose, and then onto a tray.
class SpaNosestripControl : public Engine::Component {
 public:
  void StopsGuide();
  static void StopHints();  // of the one that is there, if any

  void WhenStarted() override;
  void WhenDestroyed() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine ShowGuide();
  void OnMoveEnd(bool inUsing);

  Engine::Ref<Engine::GameObject> m_Guide;  // blinks on her nose until the strip is taken
  Engine::Ref<Engine::StartedRoutine> m_Hinting;
  Engine::Ref<SpaNosestripButton> m_Strip;
  Engine::Ref<SpaPlantControl> m_PlantControl;
  Engine::Ref<Engine::GameObject> m_TrayPrefab;
  Engine::Ref<SpaTrayView> m_Tray;
};

}  // namespace Game
