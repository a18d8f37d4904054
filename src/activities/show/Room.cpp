#include "activities/show/Room.h"

#include "activities/show/GameContestChooseScenePopup.h"
#include "activities/show/GameContestSelectSceneItemView.h"
#include "activities/show/GameGenerateStarView.h"
#include "activities/show/GameRestaurantGoldMoveView.h"
#include "engine/values/Types.h"

namespace Game {

void RegisterShow() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<GameGenerateStarView>("Game.GameGenerateStarView");
  types.Add<GameRestaurantGoldMoveView>("Game.GameRestaurantGoldMoveView");
  types.Add<GameContestChooseScenePopup>("Game.GameContestChooseScenePopup");
  types.Add<GameContestSelectSceneItemView>("Game.GameContestSelectSceneItemView");
}

}  // namespace Game
