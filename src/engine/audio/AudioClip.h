#pragma once

// A sound: LoadResource<AudioClip>("Sounds/bgm/map"). It stays packed and is unpacked while it plays, music and short
// sounds alike.

#include "engine/audio/SoundStream.h"
#include "engine/world/Resources.h"

namespace Engine {

class AudioClip final : public Asset {
 public:
  explicit AudioClip(SoundBytes bytes);

  float Length() const { return static_cast<float>(samples_) / SoundStream::Rate; }  // seconds
  long Samples() const { return samples_; }
  const SoundBytes& Bytes() const { return bytes_; }

 private:
  SoundBytes bytes_;
  long samples_;
};

}  // namespace Engine
