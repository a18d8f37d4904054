#include "activities/salon/spa/Room.h"

#include <algorithm>

#include "activities/salon/spa/GameSpaNozzleItemView.h"
#include "activities/salon/spa/SpaCategoryButton.h"
#include "activities/salon/spa/SpaCategoryControl.h"
#include "activities/salon/spa/SpaCharacterControl.h"
#include "activities/salon/spa/SpaCleanserButton.h"
#include "activities/salon/spa/SpaCloudButtons.h"
#include "activities/salon/spa/SpaData.h"
#include "activities/salon/spa/SpaEyeButtons.h"
#include "activities/salon/spa/SpaGuide.h"
#include "activities/salon/spa/SpaMaskControl.h"
#include "activities/salon/spa/SpaNosestripButton.h"
#include "activities/salon/spa/SpaNosestripControl.h"
#include "activities/salon/spa/SpaParticleControl.h"
#include "activities/salon/spa/SpaPasteButton.h"
#include "activities/salon/spa/SpaPimpleButton.h"
#include "activities/salon/spa/SpaPlantControl.h"
#include "activities/salon/spa/SpaSceneManager.h"
#include "activities/salon/spa/SpaTrayView.h"
#include "activities/salon/spa/ZunaMakeupShowerhead.h"
#include "activities/salon/spa/ZunaSpaSceneModule.h"
#include "characters/paint/ZunaMakeupPaintKit.h"
#include "engine/canvas/PointerInput.h"
#include "engine/play/Script.h"
#include "engine/values/Types.h"
#include "engine/world/World.h"
#include "framework/util/QbTool.h"

namespace Game {
namespace {

// `rub 0.32 0.72 FoamBottle`: the finger that holds the tool brings its tip to that place of her face's texture.
// Without a tool the finger itself goes there.
Engine::ScriptTurn Rub(const Engine::ScriptCall& call) {
  const auto& girl = SpaData::Instance().m_CharacterControl;
  if (!girl) throw Engine::ScriptFailure("no girl is treated");
  girl->NoteFace();
  const auto place = girl->PlaceOf({call.Number(0), call.Number(1)});
  if (!place) throw Engine::ScriptFailure("her face has no such place");
  Engine::Vector2 goal = Brisel::QbTool::GetSceneToScreenPos(*place);
  const Engine::Vector2 finger = Engine::ThePointers().Position();
  if (call.words.size() > 2) {
    const auto tool = Engine::FindObject(call.Word(2));
    if (!tool) throw Engine::ScriptFailure("there is no such tool");
    if (call.turn > 0) goal = goal + finger - Engine::Vector2(tool->Get<SpaDragButton>()->Tip());
  }
  constexpr int Turns = 5;
  Engine::ThePointers().Move(1, Lerp(finger, goal, 1.f / static_cast<float>(Turns - std::min(call.turn, Turns - 1))));
  return call.turn < Turns ? Engine::ScriptTurn::Again : Engine::ScriptTurn::Done;
}

// Whether the girl who is treated still has what that step takes away.
bool HasTrouble(const std::string& step) {
  const auto category = Engine::ParseEnum<SpaCategory>(step);
  if (!category) throw Engine::ScriptFailure("there is no such step");
  const auto& kit = SpaData::Instance().m_CharacterControl->MainPaintKit();
  const auto before = kit->CurrentCanvasLayer();
  kit->SetCurrentCanvasLayer(SpaCategoryExtensions::GetPaintLayer(*category));
  const auto layer = kit->CurrentCanvasLayer();
  if (before) kit->SetCurrentCanvasLayer(before->LayerId);
  return std::ranges::any_of(layer->LayerPixels, [](const auto& row) {
    return row && std::ranges::any_of(*row, [](Engine::Color32 pixel) { return pixel.a > 20; });
  });
}

// `expect trouble Steam`, `expect no trouble Steam`
Engine::ScriptTurn ExpectTrouble(const Engine::ScriptCall& call) {
  if (!HasTrouble(call.Word(0))) throw Engine::ScriptFailure("it is gone from her face");
  return Engine::ScriptTurn::Done;
}
Engine::ScriptTurn ExpectNoTrouble(const Engine::ScriptCall& call) {
  if (HasTrouble(call.Word(0))) throw Engine::ScriptFailure("it is still on her face");
  return Engine::ScriptTurn::Done;
}

}  // namespace

void RegisterSpa() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<ZunaSpaSceneModule>("Game.ZunaSpaSceneModule");
  types.Add<SpaSceneManager>("Game.SpaSceneManager");
  types.Add<SpaCharacterControl>("Game.SpaCharacterControl");
  types.Add<SpaCategoryControl>("Game.SpaCategoryControl");
  types.Add<SpaCategoryButton>("Game.SpaCategoryButton");
  types.Add<SpaPlantControl>("Game.SpaPlantControl");
  types.Add<SpaTrayView>("Game.SpaTrayView");
  types.Add<SpaParticleControl>("Game.SpaParticleControl");
  types.Add<SpaGuide>("Game.SpaGuide");
  types.Add<ZunaMakeupShowerhead>("Game.ZunaMakeupShowerhead");
  types.Add<GameSpaNozzleItemView>("Game.GameSpaNozzleItemView");
  types.Add<SpaCleanserButton>("Game.SpaCleanserButton");
  types.Add<SpaPimpleButton>("Game.SpaPimpleButton");
  types.Add<SpaConcealerButton>("Game.SpaConcealerButton");
  types.Add<SpaPouchButton>("Game.SpaPouchButton");
  types.Add<SpaSteamButton>("Game.SpaSteamButton");
  types.Add<SpaPerfumeButton>("Game.SpaPerfumeButton");
  types.Add<SpaPasteButton>("Game.SpaPasteButton");
  types.Add<SpaMaskControl>("Game.SpaMaskControl");
  types.Add<SpaNosestripButton>("Game.SpaNosestripButton");
  types.Add<SpaNosestripControl>("Game.SpaNosestripControl");
  Engine::AddScriptLine("rub", Rub);
  Engine::AddScriptLine("expect trouble", ExpectTrouble);
  Engine::AddScriptLine("expect no trouble", ExpectNoTrouble);
}

}  // namespace Game
