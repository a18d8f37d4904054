/*
 * Writes a line to the log for each request and remembers neither ids nor times. Cancelling an id
 * that was never scheduled is therefore logged like any other.
 */
#include "services/NullNotificationService.h"

#include "engine/device/Console.h"

namespace Quillo {

// Sets no state, so a second call only logs again and succeeds too.
bool NullNotificationService::Initialize() {
  Engine::Log("Init Notification Service");
  return true;
}

// Posting and scheduling leave their arguments out of the log, unlike cancelling by id.
void NullNotificationService::PostNotification(const std::string&, const std::string&, int, const std::string&) {
  Engine::Log("post Notification");
}

void NullNotificationService::ScheduleNotification(const Engine::DateTime&, const std::string&, const std::string&, int,
                                                   const std::string&) {
  Engine::Log("schedule Notification");
}

void NullNotificationService::ScheduleNotificationRepeating(const Engine::DateTime&, int, const std::string&,
                                                            const std::string&, int, const std::string&) {
  Engine::Log("schedule repeating Notification");
}

// For id 7 the line is "cancel Notification id: 7".
void NullNotificationService::CancelNotification(int id) {
  Engine::Log("cancel Notification id: " + std::to_string(id));
}
void NullNotificationService::HideNotification(int id) { Engine::Log("hide Notification id: " + std::to_string(id)); }
void NullNotificationService::CancelAllNotifications() { Engine::Log("cancel all Notifications"); }
void NullNotificationService::HideAllNotifications() { Engine::Log("hide all Notifications"); }

}  // namespace Quillo
