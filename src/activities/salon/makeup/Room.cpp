/*
 * Links the makeup rooms to the engine: one call registers their components under the names by
 * which templates find them, and adds a script line that checks which parts of a face are made up.
 * RegisterMakeup has to run before a template names one of these types or a script uses the line.
 * The check reads the girl's materials through the makeup control and keeps no state of its own.
 */
#include "activities/salon/makeup/Room.h"

#include "activities/salon/makeup/GameMakeupFaceAndEyeSceneManage.h"
#include "activities/salon/makeup/GameMakeupSceneManage.h"
#include "activities/salon/makeup/GameMakeupSceneModules.h"
#include "activities/salon/makeup/MakeupClearButton.h"
#include "activities/salon/makeup/MakeupDragButton.h"
#include "activities/salon/makeup/MakeupGestureControl.h"
#include "activities/salon/makeup/MakeupGuideControl.h"
#include "activities/salon/makeup/ZunaMakeupCategoryButton.h"
#include "activities/salon/makeup/ZunaMakeupControl.h"
#include "activities/salon/makeup/ZunaMakeupUIControl.h"
#include "characters/dress/ZunaRoleEntity.h"
#include "engine/play/Script.h"
#include "engine/values/Types.h"
#include "game/shell/Room.h"

namespace Game {
namespace {

// `expect makeup Zuna Head EyeBrow`: these parts of her face are made up, and no others. Cheeks are painted on Head,
// lips and face paintings on Head_Layer1, lids on Head_Layer2.
Engine::ScriptTurn ExpectMakeup(const Engine::ScriptCall& call) {
  std::string expected, found;
  // Word 0 is the girl, so the parts start at 1. Each gets a leading space, as in the found text
  // below: Head and EyeBrow become " Head EyeBrow". With no part named the text stays empty, and
  // the line then holds only for a bare face.
  for (std::size_t i = 1; i < call.words.size(); ++i) expected += " " + call.words[i];
  const auto girl = GirlNamed(call.Word(0));
  for (const Engine::EnumName& layer : NamesOf(Brisel::ZunaMakeupPaintLayer()))
    if (Brisel::ZunaMakeupControl::HasMakeup(girl->Body(), static_cast<Brisel::ZunaMakeupPaintLayer>(layer.value)))
      found += " " + std::string(layer.name);
  // The two lists are compared as text, so a script must name the parts in the order in which
  // NamesOf gives them, each once.
  if (found != expected) throw Engine::ScriptFailure("made up are:" + found);
  return Engine::ScriptTurn::Done;
}

}  // namespace

void RegisterMakeup() {
  Engine::AddScriptLine("expect makeup", ExpectMakeup);

  Engine::Types& types = Engine::AllTypes();
  types.Add<GameMakeupFaceSceneModule>("Game.GameMakeupFaceSceneModule");
  types.Add<GameMakeupEyesSceneModule>("Game.GameMakeupEyesSceneModule");
  types.Add<GameMakeupFaceAndEyeSceneManage>("Game.GameMakeupFaceAndEyeSceneManage");
  types.Add<GameMakeupSceneManage>("Game.GameMakeupSceneManage");
  types.Add<GameMakeupSceneManageNew>("Game.GameMakeupSceneManageNew");
  types.Add<MakeupDragButton>("Game.MakeupDragButton");
  types.Add<MakeupClearButton>("Game.MakeupClearButton");
  types.Add<MakeupClearColliderTag>("Game.MakeupClearColliderTag");
  types.Add<MakeupGuideControl>("Game.MakeupGuideControl");
  types.Add<MakeupGestureControl>("Game.MakeupGestureControl");
  types.Add<Brisel::ZunaMakeupControl>("Brisel.ZunaMakeupControl");
  types.Add<Brisel::ZunaMakeupNewControl>("Brisel.ZunaMakeupNewControl");
  types.Add<Brisel::ZunaMakeupUIControl>("Brisel.ZunaMakeupUIControl");
  types.Add<Brisel::MakeupUIControl>("Brisel.MakeupUIControl");
  types.Add<Brisel::ZunaMakeupCategoryButton>("Brisel.ZunaMakeupCategoryButton");
}

}  // namespace Game
