#include "game/purse/Room.h"

#include <cstdio>

#include "engine/play/Script.h"
#include "engine/values/Types.h"
#include "framework/modules/ZunaRoot.h"
#include "game/profile/CharacterProfileData.h"
#include "game/purse/GameButtonStateControl.h"
#include "game/purse/GameCoinButton.h"
#include "game/purse/GameFansControl.h"
#include "game/purse/GameFlyNumberControl.h"
#include "game/purse/GameGlodControl.h"
#include "game/purse/GameRateUsPopup.h"
#include "game/purse/GoldSignals.h"
#include "game/purse/NeedBuyGoldPopupView.h"

namespace Game {
namespace {

using Engine::ScriptCall;
using Engine::ScriptTurn;

// gold 45: so much in the purse. fans 98: so many of them.
ScriptTurn SetGold(const ScriptCall& call) {
  CharacterProfileData::Instance().SetGoldNum(static_cast<int>(call.Number(0)));
  Brisel::ZunaRoot::GetInstance<GoldUpdateSignal>()->Dispatch(0, true);
  return ScriptTurn::Done;
}

ScriptTurn SetFans(const ScriptCall& call) {
  CharacterProfileData::Instance().SetFunsNum(static_cast<int>(call.Number(0)));
  return ScriptTurn::Done;
}

// tell: prints both.
ScriptTurn Tell(const ScriptCall&) {
  const CharacterProfileData& profile = CharacterProfileData::Instance();
  std::printf("she has %d coins and %d fans\n", profile.GoldNum(), profile.FunsNum());
  return ScriptTurn::Done;
}

}  // namespace

void RegisterPurse() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<GameGlodControl>("Game.GameGlodControl");
  types.Add<GameButtonStateControl>("Game.GameButtonStateControl");
  types.Add<GameFansControl>("Game.GameFansControl");
  types.Add<GameFlyNumberControl>("Game.GameFlyNumberControl");
  types.Add<GameCoinButton>("Game.GameCoinButton");
  types.Add<GameRateUsPopup>("Game.GameRateUsPopup");
  types.Add<NeedBuyGoldPopupView>("Game.NeedBuyGoldPopupView");

  Engine::AddScriptLine("gold", SetGold);
  Engine::AddScriptLine("fans", SetFans);
  Engine::AddScriptLine("tell", Tell);
}

}  // namespace Game
