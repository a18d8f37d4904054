#include "framework/data/ZunaGlobalRecordModel.h"

namespace Brisel {

void ZunaGlobalRecordData::Fields(Engine::Archive& fields) {
  fields("mGameDuration", mGameDuration)("mSessionNumber", mSessionNumber);
  fields("mFirstTimeFlowOver", mFirstTimeFlowOver)("mFunnelSceneCount", mFunnelSceneCount);
  fields("curLocalGpType", curLocalGpType)("curGpType", curGpType)("SaveStr", SaveStr);
}

void ZunaGlobalRecordModel::SetInBag(const std::string& key, Engine::JsonNode value) {
  m_JsData.Set(key, std::move(value));
  StateSave();
}

void ZunaGlobalRecordModel::StateSave() {
  _data->SaveStr = m_JsData.Text();
  Save();
}

}  // namespace Brisel
