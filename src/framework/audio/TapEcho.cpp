#include "framework/audio/TapEcho.h"

#include "engine/canvas/PointerInput.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"

namespace Brisel {

void TapEcho::EachFrame() {
  constexpr float FarthestTap = 24;  // pixels
  for (const Engine::Finger& finger : Engine::ThePointers().Fingers()) {
    if (finger.down) m_HeardAtDown = m_HeardBefore;
    const bool isTap = finger.up && !finger.cancelled && Distance(finger.start, finger.position) < FarthestTap;
    if (isTap && ZunaAudio::CountOfSounds() == m_HeardAtDown)
      ZunaAudio::PlaySound(Game::ZunaAudioID::Button_Click_02, false);
  }
  m_HeardBefore = ZunaAudio::CountOfSounds();
}

}  // namespace Brisel
