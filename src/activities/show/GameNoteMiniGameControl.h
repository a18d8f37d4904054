#pragma once

#include "ui/views/GameView.h"

namespace Game {

class GameNoteMiniGameData;

// Brings the buttons of the dance. Its routines go on until the contest stops them; buttons that are out then finish
// their own life.
class GameNoteMiniGameControl : public Quillo::GameView {
 public:
  static constexpr const char* Contest_Catwalk_Button_Heart = "Catwalk_Button_Heart";
  static constexpr const char* Contest_Catwalk_Button_One = "Catwalk_Button_One";
  static constexpr const char* Contest_Catwalk_Button_Double = "Catwalk_Button_Double";
  static constexpr const char* Contest_Catwalk_Button_Camera = "Catwalk_Button_Photo";

  Engine::Routine ShowWalkButton();
  Engine::Routine ShowCameraButton();  // three at most

  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 private:
  void ShowOne();

  Engine::Ref<GameNoteMiniGameData> NoteMiniGameData;
  Engine::Ref<Engine::Transform> m_GoldTrans, m_FansTrans;  // the counters
};

}  // namespace Game
