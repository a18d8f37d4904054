/*
 * Keeps a pause flag for each caller and raises the core's music event from the combined state, so
 * that one sound ending does not bring the music back under another.
 */
#include "services/kit/QOPSoundMgr.h"

#include <algorithm>
#include <map>

#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "engine/world/RunState.h"
#include "services/kit/QOPCore.h"

namespace Quillo {
namespace {

std::map<QOPSoundMgr::Caller, bool> paused;
const Engine::ResetsWithRun resets([] { paused.clear(); });

}  // namespace

void QOPSoundMgr::PauseGameMusic(bool pause, Caller caller) {
  paused[caller] = pause;
  for (const auto& [each, isPaused] : paused)
    Engine::Log(Engine::Format("QOPSoundMgr::PauseGameMusic: current music pause dictionary entry :: {0}, {1}", each,
                               isPaused));
  const bool isHeld = std::ranges::any_of(paused, [](const auto& entry) { return entry.second; });
  // A pause is raised each time, a release just when no flag is left. If BANNERS and REWARDED_ADS
  // both hold, the first release raises nothing and the second raises false.
  if (pause || !isHeld) QOPCore::PauseGameMusicEvent.Raise(pause);
}

}  // namespace Quillo
