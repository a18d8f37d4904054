/*
 * Records each notification in a list and returns the entry just added.
 */
#include "kernel/services/NullNotifications.h"

#include "kernel/services/LocalGameNotification.h"

namespace Quillo {

Engine::Ref<ILocalGameNotifiation> NullNotifications::Schedule(const std::string& title, const std::string& body,
                                                               const std::string& image, const Engine::DateTime& time) {
  // Entries stay in the order of the calls: they are not sorted by time, and equal ones are kept
  // twice.
  _pending.push_back(Engine::Make<LocalGameNotification>(title, body, image, time));
  return _pending.back();
}

}  // namespace Quillo
