#pragma once

// The voices of the whole game, on one object that outlives all scenes. Each has its own source and plays one clip at a
// time: a clip that is asked for again starts anew, and never cuts off another.

#include <map>
#include <string>
#include <vector>

#include "engine/world/Component.h"
#include "ui/sound/SoundLayer.h"

namespace Engine {
class AudioGroup;
class AudioMixer;
class AudioSource;
}  // namespace Engine

namespace Quillo {

class SoundManagerPlayer : public Engine::Component {
 public:
  class SoundManagerClip {
   public:
    std::string _audioClipPath;  // of the clip that it played last
    Engine::Ref<Engine::AudioSource> _audiSource;
    bool _isPaused = false;  // by its layer
    float _playUntil = 0;    // the game time at which a timed loop ends

    bool IsFree() const;
    bool IsPlaying() const;
    void LoadSoundClip();
    void MuteClip(bool mute);
    void PauseClip();
    void UnPauseClip();
    void Stop();
  };
  using Clip = Engine::Ref<SoundManagerClip>;

  // Clips are full paths: "Sounds/general_button".
  Clip PlaySound(const std::string& clipName, SoundLayer layer, bool isLooping);
  Clip PlayTimedSound(const std::string& clipName, SoundLayer layer, float timeToPlay);
  bool IsPlaying(const std::string& clipName, SoundLayer layer);
  void StopSound(const std::string& clipName, SoundLayer layer);
  void StopAllSoundsOnLayer(SoundLayer layer);
  void StartAllSoundsOnLayer(SoundLayer layer);
  void MuteLayer(SoundLayer layer, bool mute);
  void PauseSoundsOnLayer(SoundLayer layer);
  void UnPauseSoundsOnLayer(SoundLayer layer);

  void WhenCreated() override;
  void EachFrame() override;

 private:
  Clip FindFreeAudioSource(SoundLayer layer, const std::string& clipName);
  Clip Play(const std::string& clipName, SoundLayer layer, bool isLooping);
  Engine::Ref<Engine::AudioGroup> SetAudioGroup(SoundLayer layer) const;

  std::map<SoundLayer, std::vector<Clip>> _layers;
  std::vector<Clip> _continuosLooping;  // those that end by themselves
  std::map<std::string, float> _left;   // music goes on there, else short visits would always hear its opening
  Engine::Ref<Engine::AudioMixer> masterMixer;
};

}  // namespace Quillo
