#include "ui/sound/SoundMapping.h"

#include "engine/device/LogFile.h"
#include "engine/values/Json.h"
#include "engine/values/Random.h"
#include "engine/world/Resources.h"
#include "engine/world/RunState.h"

namespace Quillo {
namespace {

struct Cache {
  bool asked = false;
  Engine::Ref<SoundMapping> map;
};
Cache cache;
const Engine::ResetsWithRun resets([] { cache = {}; });

Engine::Ref<SoundMapping> Load(const std::string& path) {
  const auto file = Engine::LoadResource<Engine::TextAsset>(path);
  if (!file) return nullptr;
  const auto map = Engine::Make<SoundMapping>();
  try {
    Engine::FromJson(file->text, *map);
  } catch (const std::exception& error) {
    Engine::LogMistake(path + ": " + error.what());
    return nullptr;
  }
  return map;
}

}  // namespace

Engine::Ref<SoundMapping> SoundMapping::Map() {
  if (!cache.asked) {
    cache.asked = true;
    cache.map = Load("CustomSoundMapping");
    if (!cache.map) cache.map = Load("SoundMapping");
  }
  return cache.map;
}

void SoundMapping::Fields(Engine::Archive& fields) {
  fields("GeneralButtonClick", GeneralButtonClick)("MenuSlideIn", MenuSlideIn)("MenuSlideOut", MenuSlideOut);
  fields("MatchStart", MatchStart)("MatchEndList", MatchEndList);
}

std::string SoundMapping::GetSoundClipPathForEventType(const Names& soundList) {
  const auto count = static_cast<std::int32_t>(soundList.size());
  return GetSoundClipPathForEventType(soundList.at(static_cast<std::size_t>(Engine::Random::Shared().Range(0, count))));
}

}  // namespace Quillo
