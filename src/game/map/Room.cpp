#include "game/map/Room.h"

#include "engine/values/Types.h"
#include "game/map/CarController.h"
#include "game/map/DailyBounsPopupView.h"
#include "game/map/DailyBounsProgressView.h"
#include "game/map/DailyRewardCoinView.h"
#include "game/map/DailyRewardItemView.h"
#include "game/map/GameMapSceneManage.h"
#include "game/map/GiftClock.h"
#include "game/map/GiftSymbolControl.h"
#include "game/map/InvitationPopup.h"
#include "game/map/MapHouseButton.h"
#include "game/map/NPCController.h"
#include "game/map/SpriteAnimation.h"
#include "game/map/SpriteAnimaton.h"
#include "game/map/Street.h"
#include "game/map/ZunaMapModule.h"

namespace Game {

void RegisterMap() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<ZunaMapModule>("Game.ZunaMapModule");
  types.Add<GameMapSceneManage>("Game.GameMapSceneManage");
  types.Add<Street>("Game.Street");
  types.Add<MapHouseButton>("Game.MapHouseButton");
  types.Add<CarController>("Game.CarController");
  types.Add<NPCController>("Game.NPCController");
  types.Add<GiftSymbolControl>("Game.GiftSymbolControl");
  types.Add<GiftClock>("Game.GiftClock");
  types.Add<SpriteAnimation>("Game.SpriteAnimation");
  types.Add<InvitationPopup>("Game.InvitationPopup");
  types.Add<DailyBounsPopupView>("Game.DailyBounsPopupView");
  types.Add<DailyBounsProgressView>("Game.DailyBounsProgressView");
  types.Add<DailyRewardCoinView>("Game.DailyRewardCoinView");
  types.Add<DailyRewardItemView>("Game.DailyRewardItemView");
  types.Add<SpriteAnimaton>("Game.SpriteAnimaton");
}

}  // namespace Game
