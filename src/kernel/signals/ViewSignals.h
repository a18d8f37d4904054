#pragma once

// What the framework's buttons and panels ask for. Who listens is bound with the signal.

#include "engine/wiring/Event.h"

namespace Quillo {

struct InnerPopUpHideHudElementsSignal : Engine::Signal<bool> {};  // hide them, or bring them back

struct RequestOpenSettingsSignal : Engine::Signal<> {};
struct RequestShowAchievementsSignal : Engine::Signal<> {};
struct RequestShowLeaderboardSignal : Engine::Signal<> {};

struct RequestMultiplayerMatchSignal : Engine::Signal<> {};
struct RequestMultiplayerQuickMatchSignal : Engine::Signal<> {};
struct RequestMultiplayerInviteSignal : Engine::Signal<> {};
struct RequestMultiplayerWaitingRoomSignal : Engine::Signal<> {};

}  // namespace Quillo
