#include "activities/show/Room.h"

#include "activities/show/DanceSceneCameraButton.h"
#include "activities/show/DanceSceneDoubleButton.h"
#include "activities/show/GameContestChooseEventControl.h"
#include "activities/show/GameContestChooseScenePopup.h"
#include "activities/show/GameContestData.h"
#include "activities/show/GameContestEventItemView.h"
#include "activities/show/GameContestRankView.h"
#include "activities/show/GameContestResultControl.h"
#include "activities/show/GameContestResultPopup.h"
#include "activities/show/GameContestResultSceneStatus.h"
#include "activities/show/GameContestSceneManage.h"
#include "activities/show/GameContestSceneModule.h"
#include "activities/show/GameContestSelectSceneItemView.h"
#include "activities/show/GameGenerateStarView.h"
#include "activities/show/GameNoteMiniGameControl.h"
#include "activities/show/GameRestaurantGoldMoveView.h"
#include "activities/show/GameVoteControl.h"
#include "activities/show/PartyVote.h"
#include "activities/show/StageEffects.h"
#include "activities/show/VoteParts.h"
#include "engine/canvas/Aim.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/PointerInput.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/play/Script.h"
#include "engine/values/Types.h"
#include "engine/world/World.h"
#include "framework/modules/ZunaRoot.h"
#include "game/profile/CharacterProfileData.h"
#include "game/shell/GameGlobalData.h"

namespace Game {
namespace {

using Engine::ScriptCall;
using Engine::ScriptFailure;
using Engine::ScriptTurn;

// dance 8: taps every button of the dance at its best moment, for so many seconds.
ScriptTurn Dance(const ScriptCall& call) {
  int finger = 11;  // one for each, since two may be due at once
  Engine::WalkWorld(Engine::Include::Active, [&](Engine::GameObject& ring) {
    if (ring.Name() != "Image - Button - BG") return false;
    const float size = ring.GetTransform().LocalScale().x;
    const auto button = ring.Parent()->Child("Button");
    if (size < 0.35f || size > 0.6f || !button->Get<Engine::CanvasGroup>()->takesHits) return false;
    const Engine::Vector2 place = Engine::AimAt(*button).pixel;
    Engine::ThePointers().Press(finger, place);
    Engine::ThePointers().Release(finger++, place);
    return false;
  });
  return call.seconds < call.Number(0) ? ScriptTurn::Again : ScriptTurn::Done;
}

// purse: from now on counts what the player earns. expect earned 100 337: coins and fans since then.
int goldBefore = 0, fansBefore = 0;
ScriptTurn RememberPurse(const ScriptCall&) {
  goldBefore = CharacterProfileData::Instance().GoldNum();
  fansBefore = CharacterProfileData::Instance().FunsNum();
  return ScriptTurn::Done;
}
ScriptTurn ExpectEarned(int coins, int fans) {
  const int gold = CharacterProfileData::Instance().GoldNum() - goldBefore;
  const int funs = CharacterProfileData::Instance().FunsNum() - fansBefore;
  if (gold == coins && funs == fans) return ScriptTurn::Done;
  throw ScriptFailure("she earned " + std::to_string(gold) + " coins and " + std::to_string(funs) + " fans");
}
ScriptTurn ExpectEarned(const ScriptCall& call) {
  return ExpectEarned(static_cast<int>(call.Number(0)), static_cast<int>(call.Number(1)));
}

// expect prize: what the free show brings whoever went nowhere before, once.
ScriptTurn ExpectPrize(const ScriptCall&) {
  const bool won = Brisel::ZunaRoot::GetInstance<GameContestData>()->CharacterResultRank == 1;
  return ExpectEarned(won ? GameGlobalData::ContestWinFreeStyleCoins : GameGlobalData::ContestLoseFreeStyleCoins, 0);
}

// expect rank 2: the place of the player's girls in the contest that is on.
ScriptTurn ExpectRank(const ScriptCall& call) {
  const int rank = Brisel::ZunaRoot::GetInstance<GameContestData>()->CharacterResultRank;
  if (rank != static_cast<int>(call.Number(0))) throw ScriptFailure("the rank is " + std::to_string(rank));
  return ScriptTurn::Done;
}

}  // namespace

void RegisterShow() {
  Engine::AddScriptLine("dance", Dance);
  Engine::AddScriptLine("purse", RememberPurse);
  Engine::AddScriptLine("expect earned", ExpectEarned);
  Engine::AddScriptLine("expect prize", ExpectPrize);
  Engine::AddScriptLine("expect rank", ExpectRank);

  Engine::Types& types = Engine::AllTypes();
  types.Add<GameGenerateStarView>("Game.GameGenerateStarView");
  types.Add<GameRestaurantGoldMoveView>("Game.GameRestaurantGoldMoveView");
  types.Add<GameContestChooseScenePopup>("Game.GameContestChooseScenePopup");
  types.Add<GameContestSelectSceneItemView>("Game.GameContestSelectSceneItemView");

  types.Add<GameContestSceneModule>("Game.GameContestSceneModule");
  types.Add<GameContestSceneManage>("Game.GameContestSceneManage");
  types.Add<StageWays>("Game.StageWays");
  types.Add<GameContestChooseEventControl>("Game.GameContestChooseEventControl");
  types.Add<GameContestEventItemView>("Game.GameContestEventItemView");
  types.Add<GameNoteMiniGameControl>("Game.GameNoteMiniGameControl");
  types.Add<DanceSceneButton>("Game.DanceSceneButton").Method("onButtonShowEnd", &DanceSceneButton::onButtonShowEnd);
  types.Add<DanceSceneCameraButton>("Game.DanceSceneCameraButton")
      .Method("onButtonShowEnd", &DanceSceneCameraButton::onButtonShowEnd);
  types.Add<DanceSceneDoubleButton>("Game.DanceSceneDoubleButton")
      .Method("onButtonShowEnd", &DanceSceneDoubleButton::onButtonShowEnd);
  types.Add<GameVoteControl>("Game.GameVoteControl");
  types.Add<GameVoteScore>("Game.GameVoteScore");
  types.Add<GameVoteStatusBar>("Game.GameVoteStatusBar");
  types.Add<GameVoteVS>("Game.GameVoteVS");
  types.Add<GameVoteNextButton>("Game.GameVoteNextButton");
  types.Add<GameVoteTalk>("Game.GameVoteTalk");
  types.Add<GameContestResultControl>("Game.GameContestResultControl");
  types.Add<GameContestResultSceneStatus>("Game.GameContestResultSceneStatus");
  types.Add<GameContestRankView>("Game.GameContestRankView");
  types.Add<GameContestResultPopup>("Game.GameContestResultPopup")
      .Method("OnCrown", &GameContestResultPopup::OnCrown)
      .Method("OnMedal", &GameContestResultPopup::OnMedal);

  types.Add<PartyVoteControl>("Game.PartyVoteControl");
  types.Add<PartyVoteItem>("Game.PartyVoteItem");
  types.Add<PartyVoteEffect>("Game.PartyVoteEffect");

  types.Add<GameContestLightControl>("Game.GameContestLightControl");
  types.Add<GameLightControl>("Game.GameLightControl");
  types.Add<GameLaserAnimation>("Game.GameLaserAnimation");
  types.Add<GameContestCheer>("Game.GameContestCheer");
  types.Add<GameContestResultFlowerButton>("Game.GameContestResultFlowerButton");
  types.Add<GameStarMoveView>("Game.GameStarMoveView");
  types.Add<Game3DCameraLookUI>("Game.Game3DCameraLookUI");
}

}  // namespace Game
