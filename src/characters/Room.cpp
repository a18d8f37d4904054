/*
 * Makes the character components known to the engine by name, adds the merge rule for the dress
 * state, and teaches scripts the line "girls wear". That line leads to `DressGirls`, which hands
 * its first word to every `GirlOnShow` it finds and is done in the same turn.
 */
#include "characters/Room.h"

#include "characters/dress/FootShadow.h"
#include "characters/dress/GirlOnShow.h"
#include "characters/dress/SkirtShadow.h"
#include "characters/dress/UnlimitedMeshEffect.h"
#include "characters/dress/ZunaDressStateData.h"
#include "characters/dress/ZunaRoleShadow.h"
#include "characters/life/Blink.h"
#include "characters/life/Sway.h"
#include "characters/paint/Mirror.h"
#include "characters/paint/ZunaRenderQueueSetter.h"
#include "engine/play/Script.h"
#include "engine/values/Types.h"
#include "engine/world/World.h"

namespace Brisel {
namespace {

// girls wear hat_001: all who are on show, and nothing else.
Engine::ScriptTurn DressGirls(const Engine::ScriptCall& call) {
  // Without a girl on show the loop does nothing, and the line still counts as done.
  for (const auto& girl : Engine::FindComponents<GirlOnShow>()) girl->WearAlone(call.Word(0));
  return Engine::ScriptTurn::Done;
}

}  // namespace

void RegisterCharacters() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<Blink>("Brisel.Blink");
  types.Add<FootShadow>("Brisel.FootShadow");
  types.Add<GirlOnShow>("Brisel.GirlOnShow").Method("Wear", &GirlOnShow::Wear).Method("TakeOff", &GirlOnShow::TakeOff);
  types.Add<Mirror>("Brisel.Mirror");
  types.Add<SkirtShadow>("Brisel.SkirtShadow");
  types.Add<Sway>("Brisel.Sway");
  types.Add<ZunaRenderQueueSetter>("Brisel.ZunaRenderQueueSetter");
  types.Add<ZunaRoleShadow>("Brisel.ZunaRoleShadow");
  types.Add<ZunaSkinnedMeshEffect>("Brisel.ZunaSkinnedMeshEffect");
  // Derives from the class above and shares its short name, so the namespace in the text is what
  // tells them apart. It differs in its `maxEmitCount`, which starts at the largest 32-bit
  // integer.
  types.Add<Quillo::Brisel::ZunaSkinnedMeshEffect>("Quillo.Brisel.ZunaSkinnedMeshEffect");

  Quillo::MergeRules::Add<ZunaDressStateData>();
  Engine::AddScriptLine("girls wear", DressGirls);
}

}  // namespace Brisel
