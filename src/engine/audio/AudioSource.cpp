#include "engine/audio/AudioSource.h"

#include <unordered_map>

#include "engine/world/RunState.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

constexpr float Ungrouped = 0.8f;  // as loud as effects: voices on the girls and sounds of tools
constexpr Ticks Echo = TicksPerSecond / 20;

Ticks Now() { return TheWorld().GetClock().unscaled; }

// Several pieces of one dress, or all three girls, ask for the same sound in the same moment: it is heard once.
std::unordered_map<const void*, Ticks> lastHeard;
const ResetsWithRun resets([] { lastHeard.clear(); });

bool HeardJustNow(const AudioClip& clip) {
  const auto [heard, first] = lastHeard.try_emplace(clip.Bytes().get(), Now());
  if (!first && Now() - heard->second < Echo) return true;
  heard->second = Now();
  return false;
}

}  // namespace

void AudioSource::SetClip(const Ref<AudioClip>& clip) {
  if (clip_ == clip) return;
  Stop();
  clip_ = clip;
}

void AudioSource::SetLoop(bool loop) {
  if (loop_ == loop) return;
  if (state_ == State::Playing && IsPlaying()) {
    started_ = Now() - Passed() % Length();  // the present round is the last one
    TheMixer().SetLoop(voice_, loop);
  }
  loop_ = loop;
}

void AudioSource::SetMute(bool mute) {
  mute_ = mute;
  TheMixer().SetVolume(voice_, Heard());
}
void AudioSource::SetGroup(const Ref<AudioGroup>& group) {
  group_ = group;
  TheMixer().SetVolume(voice_, Heard());
}

void AudioSource::Play(float from) {
  if (state_ == State::Paused) return Resume();
  Stop();
  if (!clip_ || !IsActiveAndEnabled()) return;
  state_ = State::Playing;
  const Ticks begin = ToTicks(from) % Length();
  started_ = Now() - begin;
  if (loop_ || !HeardJustNow(*clip_)) Sound(begin);
}

void AudioSource::Pause() {
  if (!IsPlaying()) return;
  passed_ = Passed();
  state_ = State::Paused;
  Silence();
}

void AudioSource::Resume() {
  if (state_ != State::Paused || !clip_ || !IsActiveAndEnabled()) return;
  state_ = State::Playing;
  started_ = Now() - passed_;
  Sound(passed_ % Length());
}

void AudioSource::Stop() {
  state_ = State::Stopped;
  Silence();
}

bool AudioSource::IsPlaying() const { return state_ == State::Playing && clip_ && (loop_ || Passed() < Length()); }

float AudioSource::Time() const {
  if (!clip_ || (state_ != State::Paused && !IsPlaying())) return 0;
  return static_cast<float>(static_cast<double>(Passed() % Length()) / TicksPerSecond);
}

void AudioSource::WhenEnabled() {
  if (playsByItself_) Play();
}
void AudioSource::WhenDisabled() { Stop(); }

void AudioSource::Fields(Archive& fields) {
  fields("clip", clip_)("loop", loop_)("mute", mute_)("volume", volume_)("playsByItself", playsByItself_);
}

Ticks AudioSource::Passed() const { return state_ == State::Paused ? passed_ : Now() - started_; }
Ticks AudioSource::Length() const { return clip_->Samples() * (TicksPerSecond / 100) / (SoundStream::Rate / 100); }
float AudioSource::Heard() const { return mute_ ? 0 : volume_ * (group_ ? group_->volume : Ungrouped); }

void AudioSource::Sound(Ticks from) {
  const long sample = static_cast<long>(from * (SoundStream::Rate / 100) / (TicksPerSecond / 100));
  voice_ = TheMixer().Play(clip_->Bytes(), Heard(), loop_, sample, fade_);
}

void AudioSource::Silence() {
  if (!voice_) return;
  TheMixer().Stop(voice_);
  voice_ = 0;
  if (Now() - started_ < Echo) lastHeard.erase(clip_->Bytes().get());  // who asks again wants to hear it
}

}  // namespace Engine
