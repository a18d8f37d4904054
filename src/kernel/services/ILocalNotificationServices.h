/*
 * Declares the service that schedules local notifications for a given time, answers each as an
 * object, and lists the pending ones by reference rather than as a copy.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/values/DateTime.h"
#include "kernel/app/IService.h"

namespace Quillo {

class ILocalGameNotifiation;

class ILocalNotificationServices : public virtual IService {
 public:
  virtual Engine::Ref<ILocalGameNotifiation> Schedule(const std::string& title, const std::string& body,
                                                      const std::string& image, const Engine::DateTime& time) = 0;
  virtual const std::vector<Engine::Ref<ILocalGameNotifiation>>& Pending() const = 0;
};

}  // namespace Quillo
