#include "activities/salon/nail/Room.h"

#include "activities/salon/nail/NailCategoryButton.h"
#include "activities/salon/nail/NailGuideControl.h"
#include "activities/salon/nail/NailRoleControl.h"
#include "activities/salon/nail/NailRoleSelectControl.h"
#include "activities/salon/nail/NailSceneManager.h"
#include "activities/salon/nail/NailSceneModule.h"
#include "activities/salon/nail/NailShotView.h"
#include "activities/salon/nail/NailTools.h"
#include "activities/salon/nail/NailUIControl.h"
#include "engine/play/Script.h"
#include "engine/values/Types.h"
#include "engine/world/World.h"

namespace Game {
namespace {

// `expect on hand Ring 3 5`: what lies on that finger of the girl who is treated, or was last, by its number; 0 is
// nothing. Of polish and stickers 1 says that the nail is painted.
Engine::ScriptTurn ExpectOnHand(const Engine::ScriptCall& call) {
  const auto category = Engine::ParseEnum<NailCategory>(call.Word(0));
  if (!category) throw Engine::ScriptFailure("there is no such thing for a hand");
  const bool isPaint = *category == NailCategory::Polish || *category == NailCategory::Sticker;
  const auto& girl = Engine::FindComponent<NailRoleControl>()->CurRole();
  const auto item =
      girl->NailControl()->GetItem(isPaint ? NailCategory::Shape : *category, static_cast<int>(call.Number(1)));
  const int worn = !item ? 0 : isPaint ? item->IsPatterned : item->texture_index;
  if (worn != static_cast<int>(call.Number(2))) throw Engine::ScriptFailure("it is " + std::to_string(worn));
  return Engine::ScriptTurn::Done;
}

}  // namespace

void RegisterNailSalon() {
  Engine::AddScriptLine("expect on hand", ExpectOnHand);

  Engine::Types& types = Engine::AllTypes();
  types.Add<Brisel::NailSceneModule>("Brisel.NailSceneModule");
  types.Add<NailSceneManager>("Game.NailSceneManager");
  types.Add<NailRoleSelectControl>("Game.NailRoleSelectControl");
  types.Add<NailRoleControl>("Game.NailRoleControl");
  types.Add<NailUIControl>("Game.NailUIControl");
  types.Add<NailGuideControl>("Game.NailGuideControl");
  types.Add<NailShotView>("Game.NailShotView");
  types.Add<NailStateButton>("Game.NailStateButton");
  types.Add<NailCategoryButton>("Game.NailCategoryButton");
  types.Add<NailShapeButton>("Game.NailShapeButton");
  types.Add<NailPolishButton>("Game.NailPolishButton");
  types.Add<NailPatternButton>("Game.NailPatternButton");
  types.Add<NailRhinestoneButton>("Game.NailRhinestoneButton");
  types.Add<NailRingButton>("Game.NailRingButton");
  types.Add<NailAccessoryButton>("Game.NailAccessoryButton");
  types.Add<NailClearButton>("Game.NailClearButton");
}

}  // namespace Game
