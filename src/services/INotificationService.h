/*
 * An interface for posting a notification now, at a given time, or again and again from a first
 * time on. The caller chooses the id, and has to keep it, because cancelling or hiding a single
 * notification takes nothing else.
 */
#pragma once

#include <string>

#include "engine/values/DateTime.h"

namespace Quillo {

// Notifications that the device shows while the game is away.
class INotificationService {
 public:
  virtual ~INotificationService() = default;
  virtual bool IsInitialised() = 0;
  virtual bool Initialize() = 0;
  virtual void PostNotification(const std::string& title, const std::string& text, int id,
                                const std::string& notificationProfile) = 0;
  virtual void ScheduleNotification(const Engine::DateTime& triggerDateTime, const std::string& title,
                                    const std::string& text, int id, const std::string& notificationProfile) = 0;
  // The first time is a date, but the interval is a count of seconds: a daily repeat passes 86400.
  virtual void ScheduleNotificationRepeating(const Engine::DateTime& firstTriggerDateTime, int intervalSeconds,
                                             const std::string& title, const std::string& text, int id,
                                             const std::string& notificationProfile) = 0;
  virtual bool NotificationsEnabled() = 0;
  virtual void SetNotificationsEnabled(bool enabled) = 0;
  // Cancelling and hiding are separate requests, each with a form for all notifications.
  virtual void CancelNotification(int id) = 0;
  virtual void HideNotification(int id) = 0;
  virtual void CancelAllNotifications() = 0;
  virtual void HideAllNotifications() = 0;
  virtual int GetBadge() = 0;
  virtual void SetBadge(int badgeNumber) = 0;
};

}  // namespace Quillo
