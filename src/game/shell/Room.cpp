/*
 * Makes the shell known to the engine: its types by name, the merge rules of two records, and the
 * script line that enters a scene. RegisterShell does this in one go, and the other functions
 * serve scripts.
 */
#include "game/shell/Room.h"

#include "characters/dress/ZunaRoleControl.h"
#include "engine/play/Script.h"
#include "engine/values/Types.h"
#include "framework/ZunaMainController.h"
#include "framework/scenes/Places.h"
#include "game/record/GameRecordStateData.h"
#include "game/record/NailStateModel.h"
#include "game/shell/GameCameraAniControl.h"
#include "game/shell/GameCoverSceneManage.h"
#include "game/shell/GameGlobalData.h"
#include "game/shell/GameLoadingAnim.h"
#include "game/shell/GameStartModule.h"

namespace Game {

using Brisel::ZunaMainController;
using Engine::ScriptFailure;

namespace {

// enter Spa: goes straight into a scene, as a house's door does.
Engine::ScriptTurn Enter(const Engine::ScriptCall& call) {
  // A script can run before the main controller exists; it then fails with a clear text.
  if (!ZunaMainController::Instance) throw ScriptFailure("the game has not begun");
  for (const auto& [id, place] : Brisel::Places().Rows()) {
    // The name must match the table's exactly, and the first such row decides.
    if (place.scene != call.Word(0)) continue;
    ZunaMainController::EnterScene(id);
    return Engine::ScriptTurn::Done;
  }
  throw ScriptFailure("the game has no such scene");
}

}  // namespace

// Finds the role ID by name, then fetches the girl through her configuration ID, creating her if
// need be.
Engine::Ref<Brisel::ZunaRoleEntity> GirlNamed(const std::string& name) {
  for (const auto& [id, known] : GameGlobalData::MainRoleNames())
    if (known == name)
      return Brisel::ZunaRoot::GetInstance<Brisel::ZunaRoleControl>()->GetOrCreateMainRole(
          GameGlobalData::GetRoleConfigID(id), name);
  throw ScriptFailure("no girl is called \"" + name + "\"");
}

// Has to come before anything looks up these types by name, as GameStartModule does for the
// modules of its scenes.
void RegisterShell() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<GameStartModule>("Game.GameStartModule");
  types.Add<GameCameraAniControl>("Game.GameCameraAniControl");
  types.Add<GameCoverSceneManage>("Game.GameCoverSceneManage");
  types.Add<GameLoadingAnim>("Game.GameLoadingAnim");

  // Lets each record say how its values are combined when two copies are merged.
  Quillo::MergeRules::Add<GameRecordStateData>();
  Quillo::MergeRules::Add<NailStateData>();
  Engine::AddScriptLine("enter", Enter);
}

}  // namespace Game
