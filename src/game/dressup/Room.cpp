#include "game/dressup/Room.h"

#include "engine/values/Types.h"
#include "game/dressup/DressupView.h"
#include "game/dressup/GameDressupSceneManage.h"
#include "game/dressup/GameThreeGirlCameraControl.h"
#include "game/dressup/ZunaDressupCategoryButton.h"
#include "game/dressup/ZunaDressupItemButton.h"
#include "game/dressup/ZunaDressupSceneModule.h"
#include "game/dressup/ZunaDressupUIControl.h"

namespace Game {

void RegisterDressup() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<ZunaDressupSceneModule>("Game.ZunaDressupSceneModule");
  types.Add<GameDressupSceneManage>("Game.GameDressupSceneManage");
  types.Add<GameThreeGirlCameraControl>("Game.GameThreeGirlCameraControl");
  types.Add<DressupView>("Game.DressupView");
  types.Add<ZunaDressupUIControl>("Game.ZunaDressupUIControl");
  types.Add<ZunaDressupCategoryButton>("Game.ZunaDressupCategoryButton");
  types.Add<ZunaDressupItemButton>("Game.ZunaDressupItemButton");
}

}  // namespace Game
