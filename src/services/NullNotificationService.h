/*
 * A notification service whose only changing state is the enabled flag. It counts as initialised
 * from the beginning, whether or not Initialize has been called. Posting and scheduling do not
 * look at the flag, so they are logged even when notifications are switched off.
 */
#pragma once

#include "kernel/app/NullService.h"
#include "services/INotificationService.h"

namespace Quillo {

// Logs the notifications that it is asked for, and shows none.
class NullNotificationService : public NullService, public INotificationService {
 public:
  bool IsInitialised() override { return IS_INITIALIZED; }
  bool Initialize() override;
  void PostNotification(const std::string& title, const std::string& text, int id,
                        const std::string& notificationProfile) override;
  void ScheduleNotification(const Engine::DateTime& triggerDateTime, const std::string& title, const std::string& text,
                            int id, const std::string& notificationProfile) override;
  void ScheduleNotificationRepeating(const Engine::DateTime& firstTriggerDateTime, int intervalSeconds,
                                     const std::string& title, const std::string& text, int id,
                                     const std::string& notificationProfile) override;
  bool NotificationsEnabled() override { return notificationsEnabled; }
  // Kept in this object only; a new one begins with true again.
  void SetNotificationsEnabled(bool enabled) override { notificationsEnabled = enabled; }
  void CancelNotification(int id) override;
  void HideNotification(int id) override;
  void CancelAllNotifications() override;
  void HideAllNotifications() override;
  int GetBadge() override { return 0; }
  // The number is dropped: GetBadge still answers 0 after SetBadge(5).
  void SetBadge(int) override {}

 private:
  static constexpr bool IS_INITIALIZED = true;
  bool notificationsEnabled = true;
};

}  // namespace Quillo
