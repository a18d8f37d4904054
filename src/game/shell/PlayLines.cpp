#include "game/shell/PlayLines.h"

#include <cstdio>

#include "characters/dress/GirlOnShow.h"
#include "characters/dress/ZunaDressStateModel.h"
#include "characters/dress/ZunaRoleControl.h"
#include "engine/play/Hands.h"
#include "engine/play/Script.h"
#include "engine/world/World.h"
#include "framework/ZunaMainController.h"
#include "framework/lists/ZunaScrollDragButton.h"
#include "framework/scenes/Places.h"
#include "game/guide/GuideData.h"
#include "game/profile/CharacterProfileData.h"
#include "game/purse/GoldSignals.h"

namespace Game {

using Brisel::ZunaMainController;
using Engine::ScriptCall;
using Engine::ScriptFailure;
using Engine::ScriptTurn;

namespace {

ScriptTurn Enter(const ScriptCall& call) {
  if (!ZunaMainController::Instance) throw ScriptFailure("the game has not begun");
  for (const auto& [id, place] : Brisel::Places().Rows()) {
    if (place.scene != call.Word(0)) continue;
    ZunaMainController::EnterScene(id);
    return ScriptTurn::Done;
  }
  throw ScriptFailure("the game has no such scene");
}

ScriptTurn SetGuide(const ScriptCall& call) {
  constexpr int Over = 4;
  GuideData::Instance().SetCurGuide(call.Word(0) == "over" ? Over : static_cast<int>(call.Number(0)));
  return ScriptTurn::Done;
}

ScriptTurn SetGold(const ScriptCall& call) {
  CharacterProfileData::Instance().SetGoldNum(static_cast<int>(call.Number(0)));
  Brisel::ZunaRoot::GetInstance<GoldUpdateSignal>()->Dispatch(0, true);
  return ScriptTurn::Done;
}

ScriptTurn SetFans(const ScriptCall& call) {
  CharacterProfileData::Instance().SetFunsNum(static_cast<int>(call.Number(0)));
  return ScriptTurn::Done;
}

// Prints what she has.
ScriptTurn Tell(const ScriptCall&) {
  const CharacterProfileData& profile = CharacterProfileData::Instance();
  std::printf("she has %d coins and %d fans\n", profile.GoldNum(), profile.FunsNum());
  return ScriptTurn::Done;
}

ScriptTurn ExpectOwned(const ScriptCall& call) {
  if (!Brisel::ZunaRoot::GetInstance<Brisel::ZunaDressStateModel>()->IsItemPurchased(call.Word(0)))
    throw ScriptFailure("she does not own it");
  return ScriptTurn::Done;
}

// A thing in a list. What a girl wears may have the same name.
Engine::Ref<Engine::GameObject> FindItem(const std::string& name) {
  const auto canvas = ZunaMainController::Canvas_UI();
  if (canvas)
    for (const auto& item : canvas->GetAllBelow<Brisel::ZunaScrollDragButton>())
      if (item->ObjectName() == name) return &item->Object();
  return nullptr;
}

bool SheWears(const std::string& itemId) {
  return Brisel::ZunaRoot::GetInstance<Brisel::ZunaRoleControl>()->CurRole->Dress()->ItemIsDressed(itemId);
}
ScriptTurn ExpectWorn(const ScriptCall& call) {
  if (!SheWears(call.Word(0))) throw ScriptFailure("she does not wear it");
  return ScriptTurn::Done;
}
ScriptTurn ExpectNotWorn(const ScriptCall& call) {
  if (SheWears(call.Word(0))) throw ScriptFailure("she wears it");
  return ScriptTurn::Done;
}

// All who are on show.
ScriptTurn DressGirls(const ScriptCall& call) {
  for (const auto& girl : Engine::FindComponents<Brisel::GirlOnShow>()) girl->WearAlone(call.Word(0));
  return ScriptTurn::Done;
}

}  // namespace

void RegisterPlayLines() {
  Engine::AddScriptLine("enter", Enter);
  Engine::AddScriptLine("guide", SetGuide);
  Engine::AddScriptLine("gold", SetGold);
  Engine::AddScriptLine("fans", SetFans);
  Engine::AddScriptLine("tell", Tell);
  Engine::AddScriptLine("expect owned", ExpectOwned);
  Engine::AddTapTarget("item", FindItem);
  Engine::AddScriptLine("expect worn", ExpectWorn);
  Engine::AddScriptLine("expect not worn", ExpectNotWorn);
  Engine::AddScriptLine("girls wear", DressGirls);
}

}  // namespace Game
