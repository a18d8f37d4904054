#pragma once

#include "kernel/app/FrameService.h"
#include "kernel/services/NullNotifications.h"

namespace Quillo {

// `NullNotifications` as a component, for an application template that names its notification service.
class EngineNotifications : public FrameService, public ILocalNotificationServices {
 public:
  Engine::Ref<ILocalGameNotifiation> Schedule(const std::string& title, const std::string& body,
                                              const std::string& image, const Engine::DateTime& time) override {
    return notifications_->Schedule(title, body, image, time);
  }
  const std::vector<Engine::Ref<ILocalGameNotifiation>>& Pending() const override { return notifications_->Pending(); }

 private:
  Engine::Ref<NullNotifications> notifications_ = Engine::Make<NullNotifications>();
};

}  // namespace Quillo
