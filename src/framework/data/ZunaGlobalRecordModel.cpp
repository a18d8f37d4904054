#include "framework/data/ZunaGlobalRecordModel.h"

namespace Brisel {

void ZunaGlobalRecordData::Fields(Engine::Archive& fields) {
  fields("mGameDuration", mGameDuration)("mSessionNumber", mSessionNumber);
  fields("mFirstTimeFlowOver", mFirstTimeFlowOver)("mFunnelSceneCount", mFunnelSceneCount);
  fields("curLocalGpType", curLocalGpType)("curGpType", curGpType)("SaveStr", SaveStr);
}

}  // namespace Brisel
