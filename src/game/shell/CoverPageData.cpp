/*
 * Builds the title's animation entries on first use and drops them through the run's reset, so the
 * next call to Instance makes new ones.
 */
#include "game/shell/CoverPageData.h"

#include <optional>

#include "engine/world/RunState.h"
#include "framework/audio/ZunaAudioID.h"

namespace Game {
namespace {

std::optional<CoverPageData> instance;
const Engine::ResetsWithRun resets([] { instance.reset(); });

std::array<CoverPageData::Entry, 3> ForAllGirls(const char* name, ZunaAudioID sound) {
  std::array<CoverPageData::Entry, 3> entries;
  for (auto& entry : entries) entry = Engine::Make<Brisel::QbAnimationData>(name, sound, Engine::WrapMode::Once);
  return entries;
}

}  // namespace

const CoverPageData& CoverPageData::Instance() {
  if (!instance)
    instance = {Engine::Make<Brisel::QbAnimationData>("com_standby", "", Engine::WrapMode::Once),
                {ForAllGirls("photo_camera01", ZunaAudioID::player_Photo_camera01),
                 ForAllGirls("photo_camera02", ZunaAudioID::player_Photo_camera02)},
                ForAllGirls("photo_camera01", ZunaAudioID::player_Photo_camera01).front()};
  return *instance;
}

}  // namespace Game
