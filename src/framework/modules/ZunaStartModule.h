#pragma once

// Plugs a game into the framework: its scene table, its data and its further modules. The game's own start module
// derives from it.

#include "engine/routine/Routine.h"
#include "engine/values/OrderedMap.h"
#include "framework/modules/ZunaModuleBase.h"
#include "framework/modules/ZunaSceneModuleData.h"

namespace Brisel {

class ZunaSceneModuleBase;

class ZunaStartModule : public ZunaModuleBase {
 public:
  static constexpr const char* EMPTY_SCENE_NAME = "Empty";  // lies between two scenes

  void InitSignals() override;
  void CleanSignals() override;
  void InitDatas() override;
  void InitSubModules() override;
  void CleanSubModules() override;

  // Fills the scene table. Its first row is the scene that the game opens with.
  virtual void InitSceneModuleDatas() = 0;
  virtual void StartGame();

  // Throws when the id has a row.
  void AddSceneModuleData(const ZunaSceneModuleData& moduleData);
  const ZunaSceneModuleData* GetSceneModuleData(ZunaSceneID sceneId) const;  // none without a row
  bool GetSceneWaitInit(ZunaSceneID sceneId) const;

  // Whether it has a row and a scene file; if not, the log says so.
  bool CanEnter(ZunaSceneID sceneId) const;

  bool LoadSceneModule(ZunaSceneID sceneId);
  bool UnloadCurrSceneModule();
  void LoadScene(ZunaSceneID sceneId);
  Engine::Routine LoadSceneAsync(ZunaSceneID sceneId);
  void UnloadCurrScene();
  Engine::Routine UnloadCurrSceneAsync();
  Engine::Routine ClearCurrSceneAsync();

 private:
  void LoadFirstSceneModule();
  bool LogMissing(ZunaSceneID sceneId) const;  // answers false

  Engine::OrderedMap<ZunaSceneID, ZunaSceneModuleData> m_ConfigDataDic;
  Engine::Ref<ZunaSceneModuleBase> m_CurrSceneModule;
};

}  // namespace Brisel
