#include "engine/audio/AudioClip.h"

namespace Engine {

AudioClip::AudioClip(SoundBytes bytes) : bytes_(std::move(bytes)), samples_(SoundStream(bytes_).Length()) {}

}  // namespace Engine
