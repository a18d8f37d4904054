#include "game/record/GameRecordStateModel.h"

#include "engine/values/Numbers.h"
#include "framework/util/QbTool.h"

namespace Game {

using Brisel::ZunaSceneID;

void GameRecordStateModel::OnLoaded() {
  if (m_LastData) _data->TakeTempUnlocked(*m_LastData);  // a sync must not take back what a video has opened
  m_LastData = _data;
  ZunaBagStateModel::OnLoaded();
}

bool GameRecordStateModel::firstEnterScene(ZunaSceneID sceneId) const {
  return _data->firstEnterScenes.find(Engine::NameOf(sceneId)) == std::string::npos;
}

void GameRecordStateModel::SetFirstEnteredScene(ZunaSceneID sceneId, bool isFirst) {
  if (firstEnterScene(sceneId) == isFirst) return;
  const std::string entry = ";" + Engine::NameOf(sceneId);
  std::string& scenes = _data->firstEnterScenes;
  if (!isFirst)
    scenes += entry;
  else if (const auto place = scenes.find(entry); place != std::string::npos)
    scenes.erase(place, entry.size());
  Save();
}

void GameRecordStateModel::SetFinishedPhotoGestureTips(const std::string& pGestureTip) {
  Store(_data->finishedPhotoGestureTips, _data->finishedPhotoGestureTips + ";" + pGestureTip);
}

int GameRecordStateModel::GetOrSetInt(const std::string& key, int first) {
  if (!HasKey(key)) SetData(key, first);
  return GetInt(key);
}

std::string GameRecordStateModel::GetOrSetString(const std::string& key, const std::string& first) {
  if (!HasKey(key)) SetData(key, first);
  return GetString(key);
}

std::string GameRecordStateModel::GetMoment(const std::string& key) {
  const std::string moment = GetOrSetString(key, "");
  const std::optional<std::int64_t> seconds = Engine::ParseWhole(moment);
  const bool isPast = seconds && *seconds <= Brisel::QbTool::ConvertDateTime(Engine::DateTime::Now());
  if (moment.empty() || isPast) return moment;
  SetData(key, Brisel::QbTool::RecordCurTime());
  return GetString(key);
}

}  // namespace Game
