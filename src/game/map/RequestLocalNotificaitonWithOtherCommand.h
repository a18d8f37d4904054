#pragma once

#include "framework/device/RequestGeneralLocalNotificationCommand.h"

namespace Game {

// The game's place for reminders. It has none.
class RequestLocalNotificaitonWithOtherCommand : public Brisel::RequestGeneralLocalNotificationCommand {};

}  // namespace Game
