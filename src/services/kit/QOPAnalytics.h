#pragma once

#include "services/IAnalyticsService.h"

namespace Quillo {

// Analytics of the publisher's native kit.
class QOPAnalytics {
 public:
  static void LogEvent(std::int64_t targets, const std::string& eventName, const EventParams& eventParams, bool timed,
                       bool internal);
  static void EndLogEvent(const std::string& eventName, const EventParams& eventParams);
};

}  // namespace Quillo
