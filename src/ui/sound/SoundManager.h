#pragma once

// The sounds of the whole game, on two layers that can be stopped, paused and muted as a whole:
//
//   sounds->PlaySound({"voice/hello", "voice/hi"}, SoundLayer::Main, false);  // one of them, by chance
//
// A layer is heard when three agree: the player, whose choice is kept for the next start; the game's master switch; and
// no advertisement that wants silence.

#include <string>
#include <vector>

#include "engine/world/Ref.h"
#include "ui/sound/SoundLayer.h"

namespace Quillo {

class SoundManagerPlayer;
struct SoundManagerReadySignal;

class SoundManager : public Engine::Shared {
 public:
  using Names = std::vector<std::string>;  // below "Sounds/"

  void PlaySound(const Names& soundList, SoundLayer layer, bool isLooping);
  void PlayTimedSound(const Names& type, SoundLayer layer, float timeToPlay);  // loops for so many game seconds
  void PlayClick(SoundLayer layer = SoundLayer::Main);                         // the framework's own buttons
  void StopSound(const Names& soundList, SoundLayer layer);                    // all of them
  void StopSoundLayer(SoundLayer layer);
  void StartSoundLayer(SoundLayer layer);                                   // everything anew
  bool IsClipPlaying(const std::string& clipName, SoundLayer layer) const;  // the full path

  // The player's choice.
  void MuteSoundLayer(SoundLayer layer) { Choose(layer, true); }
  void UnMuteSoundLayer(SoundLayer layer) { Choose(layer, false); }
  bool IsLayerMuted(SoundLayer layer) const;

  // Silence for an advertisement.
  void MuteAllLayers();
  void UnMuteAllLayers();

  void SetMasterSwitch(bool on);

  bool IsLayerHeard(SoundLayer layer) const;

  // What starts on a paused layer waits with it.
  void PauseSoundLayer(SoundLayer layer);
  void UnPauseSoundLayer(SoundLayer layer);
  void PauseAllLayers();
  void UnPauseAllLayers();

  void Wire(Engine::Injector& from) override;
  void SetUp() override;

 private:
  void Choose(SoundLayer layer, bool mute);
  void ApplyMutes();

  Engine::Ref<SoundManagerReadySignal> soundManagerReadySignal;
};

}  // namespace Quillo
