#pragma once

// All sounds of the game:
//
//   ZunaAudio::PlaySound(ZunaAudioID::Box_Open, false);
//
// Effects and voices lie on one layer, music on another. A sound may also belong to a scene object, its target.

#include <string>

#include "engine/world/Ref.h"

namespace Engine {
class GameObject;
}
namespace Game {
enum class ZunaAudioID : std::int32_t;
}
namespace Quillo {
enum class SoundLayer : std::int32_t;
}

namespace Brisel {

class ZunaAudio {
 public:
  using Target = Engine::Ref<Engine::GameObject>;
  using ID = Game::ZunaAudioID;

  // The master switch of this run. The player's own choice stands beside it and is kept.
  static bool IsOn();
  static void SetIsOn(bool isOn);
  static void SetSoundSwitch(bool isOn) { SetIsOn(isOn); }

  // The player's choice for a layer.
  static void SetLayerEnable(Quillo::SoundLayer layer, bool isOn);
  static bool GetLayerEnable(Quillo::SoundLayer layer);

  static void PlaySound(ID audioId, bool loop);
  static void PlaySound(const std::string& soundName, bool loop);
  static void PlayCoin(ID audioId);  // one soon after the other climbs: coins_fall, coins_fall_2 ...
  static void StopSound();
  static void StopSound(const std::string& soundName);
  static void StopSound(ID audioId);
  static void PauseSound(bool pause);
  static int CountOfSounds();  // that were asked for in this run, on targets, too, but no music

  // Takes the place of the music that plays.
  static void PlayBgMusic(const std::string& musicName);
  static void PlayBgMusic(ID audioId);
  static bool IsBgMusic(ID audioId);  // it plays now
  static void StopBgMusic();
  static void PauseBgMusic(bool pause);

  // One sound at a time on each target. Nothing starts while effects are not heard.
  static void PlayOnTarget(const Target& targetGo, ID audioID, bool loop);
  static void PlayOnTarget(const Target& targetGo, const std::string& soundName, bool loop);
  static void StopOnTarget(const Target& targetGo);
  static void PauseOnTarget(const Target& targetGo, bool pause);
  static void MuteOnTarget(const Target& targetGo, bool mute);
  static void PlayTargetSound(const Target& targetGo, bool pIsLoop);  // the clip that its source has
  static void StopTargetSound(const Target& targetGo);                // and leaves it there
  static void StopOnAllTargets();
  static void PauseOnAllTargets(bool pause);
  static void MuteOnAllTargets(bool mute);

  static void StopAll();
  static void PauseAll(bool pause);
  static void MuteAll(bool mute);  // while an advertisement has the sound
};

}  // namespace Brisel
