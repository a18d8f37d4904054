#pragma once

#include <map>
#include <vector>

#include "framework/audio/IZunaAudioData.h"

namespace Brisel {

// The base of audio tables: a game's own fills it in `InitAudioDatas`.
class ZunaAudioBaseData : public Engine::Shared, public IZunaAudioData {
 public:
  void SetUp() override { InitAudioDatas(); }
  std::string GetAudioName(Game::ZunaAudioID audioId) const override;

 protected:
  void AddAudioData(Game::ZunaAudioID audioId, std::vector<std::string> names);  // once an id

 private:
  std::map<Game::ZunaAudioID, std::vector<std::string>> m_AudioDataDic;
};

}  // namespace Brisel
