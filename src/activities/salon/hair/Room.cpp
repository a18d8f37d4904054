#include "activities/salon/hair/Room.h"

#include "activities/salon/hair/GameHairSalonScenceManager.h"
#include "activities/salon/hair/HairMoveAnimationControl.h"
#include "activities/salon/hair/HairSalonAllItemView.h"
#include "activities/salon/hair/HairSalonCategoryButton.h"
#include "activities/salon/hair/HairSalonDropWaterControl.h"
#include "activities/salon/hair/HairSalonDyeWaterHideControl.h"
#include "activities/salon/hair/HairSalonItemButton.h"
#include "activities/salon/hair/HairSalonRoleControl.h"
#include "activities/salon/hair/HairSalonRotateControl.h"
#include "activities/salon/hair/HairSalonTools.h"
#include "activities/salon/hair/HairSalonUIControl.h"
#include "activities/salon/hair/HairsalonRoleSelectControl.h"
#include "activities/salon/hair/HairsalonSceneModule.h"
#include "activities/salon/hair/HairsalonWaterControl.h"
#include "engine/values/Types.h"

namespace Game {

void RegisterHairSalon() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<HairsalonSceneModule>("Game.HairsalonSceneModule");
  types.Add<GameHairSalonScenceManager>("Game.GameHairSalonScenceManager");
  types.Add<HairsalonRoleSelectControl>("Game.HairsalonRoleSelectControl");
  types.Add<HairSalonRoleControl>("Game.HairSalonRoleControl");
  types.Add<HairSalonRotateControl>("Game.HairSalonRotateControl");
  types.Add<HairSalonAllItemView>("Game.HairSalonAllItemView");
  types.Add<HairSalonUIControl>("Game.HairSalonUIControl");
  types.Add<HairSalonCategoryButton>("Game.HairSalonCategoryButton");
  types.Add<HairSalonItemButton>("Game.HairSalonItemButton");
  types.Add<HairsalonCategoryTag>("Game.HairsalonCategoryTag");
  types.Add<HairSalonShampooView>("Game.HairSalonShampooView");
  types.Add<HairSalonShowerView>("Game.HairSalonShowerView");
  types.Add<HairSalonDirerView>("Game.HairSalonDirerView");
  types.Add<HairSalonCombView>("Game.HairSalonCombView");
  types.Add<HairsalonWaterControl>("Game.HairsalonWaterControl");
  types.Add<HairsalonWaterItem>("Game.HairsalonWaterItem");
  types.Add<HairSalonDropWaterControl>("Game.HairSalonDropWaterControl");
  types.Add<HairSalonDyeWaterHideControl>("Game.HairSalonDyeWaterHideControl");
  types.Add<HairMoveAnimationControl>("Game.HairMoveAnimationControl");
}

}  // namespace Game
