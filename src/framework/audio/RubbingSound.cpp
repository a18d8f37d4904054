#include "framework/audio/RubbingSound.h"

#include <utility>

#include "engine/world/World.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"

namespace Brisel {

using Game::ZunaAudioID;

void RubbingSound::Rub(ZunaAudioID sound) {
  m_LastRub = Engine::TheWorld().UnscaledTime();
  if (std::exchange(m_Sound, sound) != sound) ZunaAudio::PlayOnTarget(&Object(), sound, true);
}

void RubbingSound::Stop() {
  if (std::exchange(m_Sound, ZunaAudioID::None) != ZunaAudioID::None) ZunaAudio::StopOnTarget(&Object());
}

void RubbingSound::EachFrame() {
  constexpr float Rest = 0.25f;
  if (Engine::TheWorld().UnscaledTime() - m_LastRub > Rest) Stop();
}

}  // namespace Brisel
