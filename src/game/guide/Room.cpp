#include "game/guide/Room.h"

#include "engine/play/Script.h"
#include "engine/values/Types.h"
#include "game/guide/GuideCircle.h"
#include "game/guide/GuideData.h"
#include "game/guide/GuideManager.h"
#include "game/guide/Guidemove.h"
#include "game/guide/ParticleAutoDestory.h"
#include "game/guide/QbGuideArea.h"
#include "game/guide/QbGuideDrag.h"
#include "game/guide/TapHint.h"
#include "game/guide/WayOutHint.h"

namespace Game {
namespace {

// guide over: a player who knows the way; or a step of the first-time guide.
Engine::ScriptTurn SetGuide(const Engine::ScriptCall& call) {
  constexpr int Over = 4;
  GuideData::Instance().SetCurGuide(call.Word(0) == "over" ? Over : static_cast<int>(call.Number(0)));
  return Engine::ScriptTurn::Done;
}

}  // namespace

void RegisterGuide() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<GuideManager>("Game.GuideManager");
  types.Add<QbGuideManager>("Game.QbGuideManager");
  types.Add<QbGuideCircle>("Game.QbGuideCircle");
  types.Add<QbGuideDrag>("Game.QbGuideDrag");
  types.Add<QbGuideArea>("Game.QbGuideArea");
  types.Add<GuideCircle>("Game.GuideCircle");
  types.Add<Guidemove>("Game.Guidemove");
  types.Add<WayOutHint>("Game.WayOutHint");
  types.Add<TapHint>("Game.TapHint");
  types.Add<ParticleAutoDestory>("Game.ParticleAutoDestory");

  Engine::AddScriptLine("guide", SetGuide);
}

}  // namespace Game
