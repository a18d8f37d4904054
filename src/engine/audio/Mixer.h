#pragma once

// Adds up all sounding voices. Calls only leave a note: the thread of the audio device decodes and mixes, and no frame
// ever waits for it.

#include <atomic>
#include <cstdint>
#include <mutex>
#include <vector>

#include "engine/audio/SoundStream.h"

namespace Engine {

class Mixer {
 public:
  using Voice = std::int64_t;  // 0 is none

  // Starts at that sample. What starts in its midst comes, and a loop goes, no faster than `fade` seconds. A voice that
  // has ended by itself may still be stopped or changed; that does nothing.
  Voice Play(SoundBytes bytes, float volume, bool loop, long from = 0, float fade = 0);
  void Stop(Voice voice);
  void SetVolume(Voice voice, float volume);
  void SetLoop(Voice voice, bool loop);

  // Nothing is kept for a mixer that nobody asks for sound.
  void Listen(bool listened);

  // Everything goes on unheard, and is where it would have been when it is heard again.
  void Hush(bool hushed) { hushed_ = hushed; }

  // The next samples, left and right in turn. Called by one thread.
  void Mix(float* samples, int count);

 private:
  struct Note {
    enum class What { Play, Stop, Volume, Loop } what;
    Voice voice;
    SoundBytes bytes;
    float volume = 0;
    bool loop = false;
    long from = 0;
    float fade = 0;
    double asked = 0;  // when
  };
  struct Sounding {
    Voice voice;
    std::unique_ptr<SoundStream> stream;
    bool loop;
    bool ending = false;
    bool heard = false;  // some of it has been mixed
    float volume;        // where it is going
    float now = 0;       // where it is
    float step = 0;      // a sample
    float fade = 0;
  };

  void Leave(Note note);
  void Follow(Note& note);
  void Add(Sounding& voice, float* samples, int count);

  std::mutex mutex_;
  std::vector<Note> notes_;
  std::atomic<bool> listened_ = false;
  std::atomic<bool> hushed_ = false;
  Voice last_ = 0;

  // Of the mixing thread alone.
  std::vector<Note> taken_;
  std::vector<Sounding> sounding_;
  std::vector<float> left_, right_;
};

// The one that all sources play on.
Mixer& TheMixer();

}  // namespace Engine
