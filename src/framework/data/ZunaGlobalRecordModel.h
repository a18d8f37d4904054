#pragma once

#include "data/models/StateModel.h"
#include "framework/data/ZunaSavedBag.h"

namespace Brisel {

struct ZunaGlobalRecordData : Quillo::IStateData {
  std::int32_t mGameDuration = 0;  // minutes of play
  std::int32_t mSessionNumber = 0;
  bool mFirstTimeFlowOver = false;
  std::int32_t mFunnelSceneCount = 0;
  std::int32_t curLocalGpType = 0;
  std::int32_t curGpType = 0;
  std::string SaveStr;  // small values under keys, as JSON

  std::string GetStateName() const override { return "ZunaRecordState"; }
  std::string ToLogString() const override { return GetStateName(); }
  void Fields(Engine::Archive& fields);
};

// What the framework saves of the player. Every change is saved at once.
class ZunaGlobalRecordModel : public Quillo::StateModel<ZunaGlobalRecordData> {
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

  // Small values under keys: a truth value, a number or a text.
  const Engine::JsonNode& JsData() const { return m_JsData.Node(); }
  void SetData(const std::string& key, bool value) { SetInBag(key, value); }
  void SetData(const std::string& key, int value) { SetInBag(key, value); }
  void SetData(const std::string& key, float value) { SetInBag(key, double{value}); }
  void SetData(const std::string& key, const std::string& value) { SetInBag(key, value); }
  void SetData(const std::string& key, const char* value) { SetInBag(key, value); }
  bool GetBool(const std::string& key) const { return m_JsData.GetBool(key); }
  int GetInt(const std::string& key) const { return m_JsData.GetInt(key); }
  float GetFloat(const std::string& key) const { return m_JsData.GetFloat(key); }
  std::string GetString(const std::string& key) const { return m_JsData.GetString(key); }
  bool HasKey(const std::string& key) const { return m_JsData.Has(key); }
  void StateSave();

 protected:
  // The server may have brought another record: what was read from the old one goes.
  void OnLoaded() override { m_JsData.Read(_data->SaveStr); }

 private:
  template <class T>
  void Store(T& field, T value) {
    field = value;
    Save();
  }
  void SetInBag(const std::string& key, Engine::JsonNode value);

  ZunaSavedBag m_JsData;
};

}  // namespace Brisel
