#include "engine/audio/Mixer.h"

#include <algorithm>
#include <cmath>
#include <exception>

#include "engine/world/World.h"

namespace Engine {
namespace {

// Lengths of the fades that keep starts, stops and changes from clicking.
constexpr float LoopStart = 0.04f, LoopStop = 0.08f, ShortStop = 0.01f, Change = 0.02f;

// A device that has stood still for a while would else begin with all that was to be heard meanwhile.
constexpr double TooLate = 1;

float StepTo(float from, float to, float seconds) { return std::abs(to - from) / (seconds * SoundStream::Rate); }

}  // namespace

void Mixer::Leave(Note note) {
  if (!listened_) return;
  note.asked = RealTime();
  const std::lock_guard lock(mutex_);
  notes_.push_back(std::move(note));
}

Mixer::Voice Mixer::Play(SoundBytes bytes, float volume, bool loop, long from, float fade) {
  Leave({Note::What::Play, ++last_, std::move(bytes), volume, loop, from, fade});
  return last_;
}
void Mixer::Stop(Voice voice) { Leave({Note::What::Stop, voice, nullptr}); }
void Mixer::SetVolume(Voice voice, float volume) { Leave({Note::What::Volume, voice, nullptr, volume}); }
void Mixer::SetLoop(Voice voice, bool loop) { Leave({Note::What::Loop, voice, nullptr, 0, loop}); }

void Mixer::Listen(bool listened) {
  listened_ = listened;
  const std::lock_guard lock(mutex_);
  notes_.clear();
}

void Mixer::Follow(Note& note) {
  if (note.what == Note::What::Play) {
    if (!note.loop && RealTime() - note.asked > TooLate) return;
    try {
      auto stream = std::make_unique<SoundStream>(std::move(note.bytes));
      if (note.from) stream->Seek(note.from);
      const float begin = note.loop || note.from ? 0 : note.volume;
      sounding_.push_back({note.voice, std::move(stream), note.loop, false, false, note.volume, begin,
                           StepTo(begin, note.volume, std::max(LoopStart, note.from ? note.fade : 0)), note.fade});
    } catch (const std::exception&) {  // the clip was sound when it was loaded
    }
    return;
  }
  const auto voice = std::ranges::find(sounding_, note.voice, &Sounding::voice);
  if (voice == sounding_.end() || voice->ending) return;
  if (note.what == Note::What::Loop) {
    voice->loop = note.loop;
    return;
  }
  if (note.what == Note::What::Volume && note.volume == voice->volume) return;  // it is on its way there
  voice->ending = note.what == Note::What::Stop;
  if (voice->ending && !voice->heard) {  // begun anew in one moment: only the last one is heard
    sounding_.erase(voice);
    return;
  }
  voice->volume = voice->ending ? 0 : note.volume;
  const float stop = voice->loop ? std::max(LoopStop, voice->fade) : ShortStop;
  voice->step = StepTo(voice->now, voice->volume, voice->ending ? stop : Change);
}

void Mixer::Add(Sounding& voice, float* samples, int count) {
  voice.heard = true;
  const int got = voice.stream->Read(left_.data(), right_.data(), count, voice.loop);
  for (int i = 0; i < got; ++i) {
    if (voice.now != voice.volume)
      voice.now = voice.now < voice.volume ? std::min(voice.now + voice.step, voice.volume)
                                           : std::max(voice.now - voice.step, voice.volume);
    samples[2 * i] += left_[static_cast<std::size_t>(i)] * voice.now;
    samples[2 * i + 1] += right_[static_cast<std::size_t>(i)] * voice.now;
  }
  if (got < count || (voice.ending && voice.now == 0)) voice.voice = 0;
}

void Mixer::Mix(float* samples, int count) {
  {
    const std::lock_guard lock(mutex_);
    taken_.swap(notes_);
  }
  for (Note& note : taken_) Follow(note);
  taken_.clear();

  left_.resize(static_cast<std::size_t>(count));
  right_.resize(static_cast<std::size_t>(count));
  std::fill_n(samples, 2 * count, 0.0f);
  for (Sounding& voice : sounding_) Add(voice, samples, count);
  std::erase_if(sounding_, [](const Sounding& voice) { return voice.voice == 0; });
  if (hushed_) std::fill_n(samples, 2 * count, 0.0f);
  for (int i = 0; i < 2 * count; ++i) samples[i] = std::clamp(samples[i], -1.0f, 1.0f);
}

Mixer& TheMixer() {
  static Mixer& mixer = *new Mixer;  // stays: the device's thread may still mix while the program ends
  return mixer;
}

}  // namespace Engine
