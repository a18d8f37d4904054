#pragma once

#include "engine/values/Names.h"

namespace Quillo {

// Sounds that are heard and hushed together: the music, and everything else.
enum class SoundLayer : std::int32_t { Music, Main };
constexpr Engine::EnumName SoundLayerNames[] = {{"Music", 0}, {"Main", 1}};
inline std::span<const Engine::EnumName> NamesOf(SoundLayer) { return SoundLayerNames; }

constexpr SoundLayer AllSoundLayers[] = {SoundLayer::Music, SoundLayer::Main};

}  // namespace Quillo
