#pragma once

// Play: what the player collects, energy, timed events, teams, popups and sound.

#include <string>
#include <vector>

#include "engine/wiring/Event.h"

namespace Quillo {

struct GameElementData;
struct RankChange;

struct CollectGameElementsSignal : Engine::Signal<std::vector<GameElementData>> {};
struct FirstWinInLevelSignal : Engine::Signal<std::int32_t> {};  // level

struct EnergyChargeCompleteSignal : Engine::Signal<> {};
struct EnergyConsumedCompleteSignal : Engine::Signal<> {};
struct TimerLoopCompleteSignal : Engine::Signal<std::string> {};  // the timer's name

struct EventEndedSignal : Engine::Signal<std::string> {};  // event id
struct EventConcludedSignal : Engine::Signal<std::string> {};

struct TeamStateUpdatedSignal : Engine::Signal<> {};
struct TeamScoreUpdatedSignal : Engine::Signal<std::int32_t> {};
struct RankChangedSignal : Engine::Signal<RankChange> {};

struct ModalOpenedSignal : Engine::Signal<std::string> {};  // the popup's name
struct ModalClosedSignal : Engine::Signal<std::string> {};

struct SoundManagerReadySignal : Engine::Signal<> {};
struct VibrationSignal : Engine::Signal<> {};

}  // namespace Quillo
