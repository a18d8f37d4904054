#include "activities/salon/makeup/Room.h"

#include "activities/salon/makeup/GameMakeupFaceAndEyeSceneManage.h"
#include "activities/salon/makeup/GameMakeupSceneManage.h"
#include "activities/salon/makeup/MakeupClearButton.h"
#include "activities/salon/makeup/MakeupDragButton.h"
#include "activities/salon/makeup/MakeupGestureControl.h"
#include "activities/salon/makeup/MakeupGuideControl.h"
#include "characters/makeup/ZunaMakeupCategoryButton.h"
#include "characters/makeup/ZunaMakeupControl.h"
#include "characters/makeup/ZunaMakeupUIControl.h"
#include "engine/values/Types.h"

namespace Game {

void RegisterMakeup() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<Brisel::ZunaMakeupControl>("Brisel.ZunaMakeupControl");
  types.Add<Brisel::ZunaMakeupNewControl>("Brisel.ZunaMakeupNewControl");
  types.Add<Brisel::ZunaMakeupUIControl>("Brisel.ZunaMakeupUIControl");
  types.Add<Brisel::MakeupUIControl>("Brisel.MakeupUIControl");
  types.Add<Brisel::ZunaMakeupCategoryButton>("Brisel.ZunaMakeupCategoryButton");
  types.Add<GameMakeupFaceAndEyeSceneManage>("Game.GameMakeupFaceAndEyeSceneManage");
  types.Add<GameMakeupSceneManage>("Game.GameMakeupSceneManage");
  types.Add<GameMakeupSceneManageNew>("Game.GameMakeupSceneManageNew");
  types.Add<MakeupDragButton>("Game.MakeupDragButton");
  types.Add<MakeupClearButton>("Game.MakeupClearButton");
  types.Add<MakeupClearColliderTag>("Game.MakeupClearColliderTag");
  types.Add<MakeupGuideControl>("Game.MakeupGuideControl");
  types.Add<MakeupGestureControl>("Game.MakeupGestureControl");
}

}  // namespace Game
