#include "framework/audio/ZunaAudioBaseData.h"

#include "framework/util/ZunaData.h"

namespace Brisel {

void ZunaAudioBaseData::AddAudioData(Game::ZunaAudioID audioId, std::vector<std::string> names) {
  m_AudioDataDic.emplace(audioId, std::move(names));
}

std::string ZunaAudioBaseData::GetAudioName(Game::ZunaAudioID audioId) const {
  return ZunaData::GetRandomItem(ZunaDataExtensions::GetValue(m_AudioDataDic, audioId));
}

}  // namespace Brisel
