#include "game/dressup/Room.h"

#include "characters/dress/ZunaDressStateModel.h"
#include "characters/dress/ZunaRoleControl.h"
#include "engine/play/Script.h"
#include "engine/values/Types.h"
#include "framework/modules/ZunaRoot.h"
#include "game/dressup/DressupView.h"
#include "game/dressup/GameDressupSceneManage.h"
#include "game/dressup/GameThreeGirlCameraControl.h"
#include "game/dressup/ZunaDressupCategoryButton.h"
#include "game/dressup/ZunaDressupItemButton.h"
#include "game/dressup/ZunaDressupSceneModule.h"
#include "game/dressup/ZunaDressupUIControl.h"
#include "game/shell/Room.h"

namespace Game {

using Engine::ScriptCall;
using Engine::ScriptFailure;
using Engine::ScriptTurn;

namespace {

// expect owned hat_001
ScriptTurn ExpectOwned(const ScriptCall& call) {
  if (!Brisel::ZunaRoot::GetInstance<Brisel::ZunaDressStateModel>()->IsItemPurchased(call.Word(0)))
    throw ScriptFailure("she does not own it");
  return ScriptTurn::Done;
}

// expect worn hat_001, expect not worn hat_001: by the girl with whom the scene is busy; or by the one whose name
// follows.
bool SheWears(const ScriptCall& call) {
  const auto girl = call.words.size() > 1 ? GirlNamed(call.words[1])
                                          : Brisel::ZunaRoot::GetInstance<Brisel::ZunaRoleControl>()->CurRole;
  return girl->Dress()->ItemIsDressed(call.Word(0));
}
ScriptTurn ExpectWorn(const ScriptCall& call) {
  if (!SheWears(call)) throw ScriptFailure("she does not wear it");
  return ScriptTurn::Done;
}
ScriptTurn ExpectNotWorn(const ScriptCall& call) {
  if (SheWears(call)) throw ScriptFailure("she wears it");
  return ScriptTurn::Done;
}

}  // namespace

void RegisterDressup() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<ZunaDressupSceneModule>("Game.ZunaDressupSceneModule");
  types.Add<GameDressupSceneManage>("Game.GameDressupSceneManage");
  types.Add<GameThreeGirlCameraControl>("Game.GameThreeGirlCameraControl");
  types.Add<DressupView>("Game.DressupView");
  types.Add<ZunaDressupUIControl>("Game.ZunaDressupUIControl");
  types.Add<ZunaDressupCategoryButton>("Game.ZunaDressupCategoryButton");
  types.Add<ZunaDressupItemButton>("Game.ZunaDressupItemButton");

  Engine::AddScriptLine("expect owned", ExpectOwned);
  Engine::AddScriptLine("expect worn", ExpectWorn);
  Engine::AddScriptLine("expect not worn", ExpectNotWorn);
}

}  // namespace Game
