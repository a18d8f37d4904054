/*
 * Keeps the table of scenes and changes scenes together with their modules. On entering,
 * `LoadSceneModule` adds the module first and only then is the scene loaded, so the module's
 * bindings are there for it. On leaving, the empty scene is loaded first and the module is removed
 * after. `m_CurrSceneModule` holds the module that is on, and the table must be filled before
 * `StartGame`.
 */
#include "framework/modules/ZunaStartModule.h"

#include <algorithm>
#include <stdexcept>

#include "engine/device/Console.h"
#include "engine/play/Program.h"
#include "engine/values/Format.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "framework/ZunaMainController.h"
#include "framework/audio/ZunaAudioMuteCommand.h"
#include "framework/language/ZunaLocalizationModule.h"
#include "framework/modules/ZunaSceneModuleBase.h"
#include "framework/popups/PopupSignals.h"
#include "framework/scenes/SceneSignals.h"
#include "framework/scenes/ZunaGenericSceneBase.h"
#include "services/PublishingSignals.h"

namespace Brisel {
namespace {

// What goes wrong in a scene that is left must not keep the player from the next one.
void Clear(ZunaGenericSceneBase& scene) {
  try {
    scene.Clear();
  } catch (...) {
    Engine::LogCaught(typeid(scene));
  }
}

Engine::Scenes& Scenes() { return Engine::TheWorld().GetScenes(); }

}  // namespace

void ZunaStartModule::InitSignals() {
  Bind<ZunaPopupShowSignal>();
  Bind<ZunaPopupClosedSignal>();
  Bind<ZunaRemovePopupSignal>();
  Bind<ZunaSceneLoadingFinishSignal>();
  Bind<ZunaSceneInitFinishSignal>();
  Bind<ZunaSceneLoadingStartSignal>();
  BindCommand<Quillo::PauseGameMusicSignal, ZunaAudioMuteCommand>();
}

// Mirrors the `Bind` calls above; a signal added there needs its `Unbind` here, under the same
// module id.
void ZunaStartModule::CleanSignals() {
  Unbind<ZunaPopupShowSignal>();
  Unbind<ZunaPopupClosedSignal>();
  Unbind<ZunaRemovePopupSignal>();
  Unbind<ZunaSceneLoadingFinishSignal>();
  Unbind<ZunaSceneInitFinishSignal>();
  Unbind<ZunaSceneLoadingStartSignal>();
}

void ZunaStartModule::InitDatas() { InitSceneModuleDatas(); }

void ZunaStartModule::InitSubModules() { BindSubModule<ZunaLocalizationModule>(""); }
void ZunaStartModule::CleanSubModules() { UnbindSubModule<ZunaLocalizationModule>(); }

void ZunaStartModule::StartGame() { LoadFirstSceneModule(); }

void ZunaStartModule::AddSceneModuleData(const ZunaSceneModuleData& moduleData) {
  // `try_emplace` leaves an existing row untouched and reports false. If this throws during
  // `InitDatas`, `Run` logs the error and goes on with the next phase, so rows that were still to
  // be added are left out.
  if (!m_ConfigDataDic.try_emplace(moduleData.sceneId, moduleData).second)
    throw std::invalid_argument("the scene table has already a row for " + Engine::NameOf(moduleData.sceneId));
}

const ZunaSceneModuleData* ZunaStartModule::GetSceneModuleData(ZunaSceneID sceneId) const {
  const auto row = m_ConfigDataDic.find(sceneId);
  // Points into the table rather than at a copy; an unknown scene gives null, which callers must
  // check.
  return row == m_ConfigDataDic.end() ? nullptr : &row->second;
}

bool ZunaStartModule::GetSceneWaitInit(ZunaSceneID sceneId) const {
  const ZunaSceneModuleData* row = GetSceneModuleData(sceneId);
  return row && row->waitInit;
}

bool ZunaStartModule::CanEnter(ZunaSceneID sceneId) const {
  const ZunaSceneModuleData* row = GetSceneModuleData(sceneId);
  // A scene without a row and one whose name fails `IsSound` end alike, with the logged error and
  // false.
  return row && Engine::Scenes::IsSound(row->sceneName) ? true : LogMissing(sceneId);
}

bool ZunaStartModule::LogMissing(ZunaSceneID sceneId) const {
  Engine::LogError(Engine::Format("{0}->AddSceneModule: can NOT found scene module for scene [{1}]!",
                                  Engine::ShortClassName(typeid(*this)), sceneId));
  // Always false, so that callers can return the call itself.
  return false;
}

bool ZunaStartModule::LoadSceneModule(ZunaSceneID sceneId) {
  const ZunaSceneModuleData* row = GetSceneModuleData(sceneId);
  if (!row) return LogMissing(sceneId);
  // Added without an id and under the base type, so there is room for one scene module at a time.
  // The container refuses another until `UnloadCurrSceneModule` has removed the last. A row
  // without a `moduleType` gets a plain `ZunaSceneModuleBase`.
  m_CurrSceneModule =
      ZunaMainController::Instance->AddModule<ZunaSceneModuleBase>(row->moduleType, row->moduleAssetPath);
  if (!m_CurrSceneModule) return false;
  // The phases have already run inside `AddModule`, so `Data()` still holds its defaults during
  // them.
  m_CurrSceneModule->SetData(*row);
  return true;
}

bool ZunaStartModule::UnloadCurrSceneModule() {
  if (!m_CurrSceneModule) return false;
  // Cleans and unbinds the module and destroys its object; the member is emptied afterwards so
  // that a second call returns false.
  ZunaMainController::Instance->RemoveModule<ZunaSceneModuleBase>();
  m_CurrSceneModule = nullptr;
  return true;
}

void ZunaStartModule::LoadScene(ZunaSceneID sceneId) {
  // The row can't be null here, as `LoadSceneModule` succeeds only with one. If the module can't
  // be added, the scene isn't loaded either.
  if (LoadSceneModule(sceneId)) Scenes().Load(GetSceneModuleData(sceneId)->sceneName);
}

Engine::Routine ZunaStartModule::LoadSceneAsync(ZunaSceneID sceneId) {
  if (LoadSceneModule(sceneId)) co_await Scenes().LoadInSteps(GetSceneModuleData(sceneId)->sceneName);
}

void ZunaStartModule::UnloadCurrScene() {
  Scenes().Load(EMPTY_SCENE_NAME);
  UnloadCurrSceneModule();
}

Engine::Routine ZunaStartModule::UnloadCurrSceneAsync() {
  // The wait keeps the module and its bindings in place until the empty scene has loaded.
  co_await Scenes().LoadInSteps(EMPTY_SCENE_NAME);
  UnloadCurrSceneModule();
}

// Clears and unloads the scene but leaves its module in place; removing that is up to
// `UnloadCurrSceneModule`.
Engine::Routine ZunaStartModule::ClearCurrSceneAsync() {
  if (!m_CurrSceneModule) co_return;
  // A module may have no scene manager, and then only the unloading is left to do.
  if (const auto& scene = m_CurrSceneModule->SceneManager()) Clear(*scene);
  // A reference into the module's data, so the module has to stay while the routine waits.
  const std::string& name = m_CurrSceneModule->Data().sceneName;
  if (Scenes().IsLoaded(name)) co_await Scenes().Unload(name);
}

void ZunaStartModule::LoadFirstSceneModule() {
  const auto opens = [](const auto& row) { return row.second.sceneName == Engine::OpeningScene(); };
  const auto opening = std::find_if(m_ConfigDataDic.begin(), m_ConfigDataDic.end(), opens);
  // Without a row for the opening scene, the first row in the table's own order is taken. An empty
  // table has no such row, so at least one must have been added.
  const ZunaSceneModuleData& row = (opening == m_ConfigDataDic.end() ? m_ConfigDataDic.begin() : opening)->second;
  // Adds only the module; no scene is loaded here, whichever row was picked.
  LoadSceneModule(row.sceneId);
  Engine::Log(
      Engine::Format("---- START FIRST SCENE: [{0}<{1}>] --------------------------", row.sceneId, row.sceneName));
}

}  // namespace Brisel
