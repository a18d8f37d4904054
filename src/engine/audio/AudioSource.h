#pragma once

// Plays one clip at a time on its object, and stops with it. What it answers follows the frames, not the speakers, so
// that a run goes the same way again.

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioMixer.h"
#include "engine/audio/Mixer.h"
#include "engine/world/Clock.h"
#include "engine/world/Component.h"

namespace Engine {

class AudioSource final : public Component {
 public:
  const Ref<AudioClip>& Clip() const { return clip_; }
  void SetClip(const Ref<AudioClip>& clip);  // another one ends what plays
  bool Loop() const { return loop_; }
  void SetLoop(bool loop);
  bool Mute() const { return mute_; }
  void SetMute(bool mute);  // it goes on unheard
  const Ref<AudioGroup>& Group() const { return group_; }
  void SetGroup(const Ref<AudioGroup>& group);

  // Whether it plays whenever its object becomes active.
  void SetPlaysByItself(bool plays) { playsByItself_ = plays; }

  // How long a loop takes to go, and what begins in its midst to come.
  void SetFade(float seconds) { fade_ = seconds; }

  // Goes on when it was paused, else begins, so many seconds in. Without a clip, or on an inactive object, nothing is
  // heard.
  void Play(float from = 0);
  void Pause();
  void Resume();  // only what was paused
  void Stop();
  bool IsPlaying() const;  // not while it is paused
  float Time() const;      // how far it is, in seconds

  void WhenEnabled() override;
  void WhenDisabled() override;
  void Fields(Archive& fields) override;

 private:
  enum class State { Stopped, Playing, Paused };

  Ticks Passed() const;  // since its beginning, all rounds of a loop together
  Ticks Length() const;
  float Heard() const;
  void Sound(Ticks from);
  void Silence();

  Ref<AudioClip> clip_;
  Ref<AudioGroup> group_;
  bool loop_ = false;
  bool mute_ = false;
  bool playsByItself_ = true;
  float volume_ = 1;
  float fade_ = 0;

  State state_ = State::Stopped;
  Ticks started_ = 0;  // while it plays
  Ticks passed_ = 0;   // while it is paused
  Mixer::Voice voice_ = 0;
};

}  // namespace Engine
