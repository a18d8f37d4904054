#pragma once

#include "framework/modules/ZunaStartModule.h"

namespace Game {

// Brings the game into the framework: its scenes, its data and the modules that live as long as the run.
class GameStartModule : public Brisel::ZunaStartModule {
 public:
  void InitSignals() override;
  void CleanSignals() override;
  void InitDatas() override;
  void CleanDatas() override;
  void InitSubModules() override;
  void CleanSubModules() override;
  void InitSceneModuleDatas() override;
  void StartGame() override;
};

}  // namespace Game
