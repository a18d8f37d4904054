#pragma once

#include "services/IAnalyticsService.h"

namespace Brisel {

// The framework's own events. A debug switch writes them to the log, too.
class ZunaFlurry {
 public:
  static void LogEvent(const std::string& pEventName, const Quillo::EventParams& eventParams = {});
  static void LogEvent(const std::string& pEventName, const std::string& eventKey, const Quillo::DataRef& eventValue);
  static void LogEventDeltaDNA(const std::string& pEventName, const Quillo::EventParams& eventParams = {});
  static void TimeStart(const std::string& pEventName);
  static void TimeEnd(const std::string& pEventName);
};

}  // namespace Brisel
