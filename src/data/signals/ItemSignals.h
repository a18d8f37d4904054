#pragma once

// Bought reward items and mystery boxes.

#include "engine/wiring/Event.h"

namespace Quillo {

struct ItemConfigData;
struct MysteryBoxData;

struct RewardItemBoughtSignal : Engine::Signal<ItemConfigData> {};
struct OpenMysteryBoxSignal : Engine::Signal<ItemConfigData> {};
struct MysteryBoxOpenedSignal : Engine::Signal<MysteryBoxData> {};
struct DoubleUpMysteryBoxSignal : Engine::Signal<MysteryBoxData> {};

}  // namespace Quillo
