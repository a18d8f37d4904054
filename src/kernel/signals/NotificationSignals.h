#pragma once

// Notifications that the player tapped or that arrived while the game was away.

#include <vector>

#include "engine/wiring/Event.h"

namespace Quillo {

struct NotificationData;

struct NotificationClickedSignal : Engine::Signal<NotificationData> {};
struct NotificationsReceivedSignal : Engine::Signal<std::vector<NotificationData>> {};

}  // namespace Quillo
