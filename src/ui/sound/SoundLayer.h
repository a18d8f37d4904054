#pragma once

#include "engine/values/Names.h"

namespace Quillo {

// Sounds that are heard and hushed together: the music, and everything else.
enum class SoundLayer : std::int32_t { Music, Main };
inline std::span<const Engine::EnumName> NamesOf(SoundLayer) { return Engine::ReadNames<SoundLayer>(); }

constexpr SoundLayer AllSoundLayers[] = {SoundLayer::Music, SoundLayer::Main};

}  // namespace Quillo
