#include "game/shell/GameAudioData.h"

#include <cctype>

#include "framework/audio/ZunaAudioID.h"

namespace Game {
namespace {

// The spa's tools have numbers for names.
struct SpaSound {
  ZunaAudioID id;
  const char* name;
};
constexpr SpaSound SpaSounds[] = {
    {ZunaAudioID::Spa_Cleanser, "7.01"},      {ZunaAudioID::Spa_PimpleSwab, "7.04"},
    {ZunaAudioID::Spa_Pimple, "7.05"},        {ZunaAudioID::Spa_NosestripUp, "7.06"},
    {ZunaAudioID::Spa_NosestripDown, "7.07"}, {ZunaAudioID::Spa_Steam, "7.08"},
    {ZunaAudioID::Spa_Pouch, "7.09"},         {ZunaAudioID::Spa_Concealer, "7.10"},
    {ZunaAudioID::Spa_Perfume, "7.11"},
};

// All others are called as their enumerators, in the folder of their kind. Of a voice the first word is the speaker.
std::string NameOf(const Engine::EnumName& id) {
  std::string name(id.name);
  if (id.value > 3000) return "bgm/" + name;
  for (char& letter : name) letter = static_cast<char>(std::tolower(letter));
  if (id.value < 2000) return "sound_effect/" + name;
  name[name.find('_')] = '@';
  return "voice/" + name;
}

}  // namespace

void GameAudioData::InitAudioDatas() {
  const auto firstSpaSound = static_cast<std::int64_t>(ZunaAudioID::Spa_Cleanser);
  for (const Engine::EnumName& id : NamesOf(ZunaAudioID()))
    if (id.value > 0 && id.value < firstSpaSound) AddAudioData(ZunaAudioID(id.value), {NameOf(id)});
  for (const SpaSound& sound : SpaSounds) AddAudioData(sound.id, {"sound_effect/" + std::string(sound.name)});
}

}  // namespace Game
