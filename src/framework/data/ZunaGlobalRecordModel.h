#pragma once

#include "framework/data/ZunaBagStateModel.h"

namespace Brisel {

struct ZunaGlobalRecordData : Quillo::IStateData {
  std::int32_t mGameDuration = 0;  // minutes of play
  std::int32_t mSessionNumber = 0;
  bool mFirstTimeFlowOver = false;
  std::int32_t mFunnelSceneCount = 0;
  std::int32_t curLocalGpType = 0;
  std::int32_t curGpType = 0;
  std::string SaveStr;  // small values under keys, as JSON

  ZunaGlobalRecordData Clone() const { return *this; }

  std::string GetStateName() const override { return "ZunaRecordState"; }
  std::string ToString() const { return GetStateName(); }
  std::string ToLogString() const override { return ToString(); }
  void Fields(Engine::Archive& fields);
  static void Merging(Quillo::MergeRules& members) {
    members.Sum("mGameDuration").Sum("mSessionNumber").Sum("mFunnelSceneCount");
  }
};

// What the framework saves of the player. Every change is saved at once.
class ZunaGlobalRecordModel : public ZunaBagStateModel<ZunaGlobalRecordData> {
 public:
  int GameDuration() const { return _data->mGameDuration; }
  void SetGameDuration(int minutes) { Store(_data->mGameDuration, minutes); }
  int SessionNumber() const { return _data->mSessionNumber; }
  void SetSessionNumber(int number) { Store(_data->mSessionNumber, number); }
  bool FirstTimeFlowOver() const { return _data->mFirstTimeFlowOver; }
  void SetFirstTimeFlowOver(bool over) { Store(_data->mFirstTimeFlowOver, over); }
  int FunnelSceneCount() const { return _data->mFunnelSceneCount; }
  void SetFunnelSceneCount(int count) { Store(_data->mFunnelSceneCount, count); }
  int CurGPType() const { return _data->curGpType; }
  void SetCurGPType(int type) { Store(_data->curGpType, type); }
  int CurLocalGPType() const { return _data->curLocalGpType; }
  void SetCurLocalGPType(int type) { Store(_data->curLocalGpType, type); }
};

}  // namespace Brisel
