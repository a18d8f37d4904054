#include "characters/Room.h"

#include "characters/assets/GameAssetPreInitSample.h"
#include "characters/assets/GameTestSceneManage.h"
#include "characters/assets/ResourceAsyncHelper.h"
#include "characters/dress/FootShadow.h"
#include "characters/dress/GirlOnShow.h"
#include "characters/dress/SkirtShadow.h"
#include "characters/dress/UnlimitedMeshEffect.h"
#include "characters/dress/ZunaDressStateData.h"
#include "characters/dress/ZunaRoleShadow.h"
#include "characters/life/Blink.h"
#include "characters/life/Sway.h"
#include "characters/paint/Mirror.h"
#include "characters/paint/ZunaRenderQueueSetter.h"
#include "engine/values/Types.h"

namespace Brisel {

void RegisterCharacters() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<Blink>("Brisel.Blink");
  types.Add<FootShadow>("Brisel.FootShadow");
  types.Add<GameAssetPreInitSample>("Brisel.GameAssetPreInitSample");
  types.Add<GameTestSceneManage>("Brisel.GameTestSceneManage");
  types.Add<ResourceAsyncHelper>("Brisel.ResourceAsyncHelper");
  types.Add<GirlOnShow>("Brisel.GirlOnShow").Method("Wear", &GirlOnShow::Wear).Method("TakeOff", &GirlOnShow::TakeOff);
  types.Add<Mirror>("Brisel.Mirror");
  types.Add<SkirtShadow>("Brisel.SkirtShadow");
  types.Add<Sway>("Brisel.Sway");
  types.Add<ZunaRenderQueueSetter>("Brisel.ZunaRenderQueueSetter");
  types.Add<ZunaRoleShadow>("Brisel.ZunaRoleShadow");
  types.Add<ZunaSkinnedMeshEffect>("Brisel.ZunaSkinnedMeshEffect");
  types.Add<Quillo::Brisel::ZunaSkinnedMeshEffect>("Quillo.Brisel.ZunaSkinnedMeshEffect");

  Quillo::MergeRules::Add<ZunaDressStateData>();
}

}  // namespace Brisel
