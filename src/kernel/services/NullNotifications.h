/*
 * Backs the notification service with a plain list in memory: Schedule appends to it and Pending
 * exposes it.
 */
#pragma once

#include "kernel/app/NullService.h"
#include "kernel/services/ILocalNotificationServices.h"

namespace Quillo {

// Remembers what was scheduled, and shows nothing.
class NullNotifications : public NullService, public ILocalNotificationServices {
 public:
  Engine::Ref<ILocalGameNotifiation> Schedule(const std::string& title, const std::string& body,
                                              const std::string& image, const Engine::DateTime& time) override;
  // This is the live list, so a later Schedule can invalidate iterators into it; copy it before
  // scheduling inside a loop.
  const std::vector<Engine::Ref<ILocalGameNotifiation>>& Pending() const override { return _pending; }

 private:
  // Shares ownership with the callers of Schedule, and entries stay after their time has passed.
  std::vector<Engine::Ref<ILocalGameNotifiation>> _pending;
};

}  // namespace Quillo
