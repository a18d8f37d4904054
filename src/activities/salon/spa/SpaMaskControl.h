#pragma once

#include <vector>

#include "engine/world/Component.h"

namespace Game {

class SpaPasteButton;
class SpaPlantControl;
class SpaTrayView;

// The second step: cream all over, a slice on each eye, and both off again before the shower comes.
class SpaMaskControl : public Engine::Component {
 public:
  void CheckFaceFinished();

  // The slices on her face.
  void AddCucumber() { ++m_Cucumbercount; }
  void RemoveCucumber() { --m_Cucumbercount; }
  bool IsCucumberAddFinished() const { return m_Cucumbercount > 1; }
  bool IsCucumberRemoveFinished() const { return m_Cucumbercount <= 0; }

  // What lies on the shelf.
  void HideMask();
  void HideCucumber();

  void WhenStarted() override;
  void WhenDestroyed() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void ShowWhatIsMissing() const;
  void TakeSlicesOff();
  void RememberNextSlice() const;
  void SliceIsOff();
  void ShowNozzel();

  Engine::Ref<SpaPlantControl> m_PlantControl;
  Engine::Ref<Engine::GameObject> m_TrayPrefab;
  Engine::Ref<SpaTrayView> m_Tray;
  std::vector<Engine::Ref<SpaPasteButton>> m_Cucumbers;
  bool m_finisehd = false;
  int m_Cucumbercount = 0;
  Engine::Ref<Engine::GameObject> m_MaskParent;
  Engine::Ref<Engine::GameObject> m_CucumberParent;
};

}  // namespace Game
