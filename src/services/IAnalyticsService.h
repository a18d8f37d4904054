/*
 * An interface for logging events by name with parameters, either with the targets given in the
 * call or without them.
 */
#pragma once

#include <string>
#include <vector>

#include "kernel/tree/DataElement.h"

namespace Quillo {

// What an event tells, by name: {{"Scene", "Map"}, {"level", 3}}.
using EventParams = std::vector<DataPair>;

class IAnalyticsService {
 public:
  std::int64_t Targets = 1;

  virtual ~IAnalyticsService() = default;
  virtual void LogEvent(const std::string& eventName, const EventParams& eventParams, bool timed) = 0;
  // The plain integer does not tell which AnalyticsTargets enum a value is from:
  // ANALYTICS_TARGET_FLURRY is 1 in one and 0 in the other.
  virtual void LogEvent(std::int64_t targets, const std::string& eventName, const EventParams& eventParams,
                        bool timed) = 0;
  virtual void EndLogEvent(const std::string& eventName, const EventParams& eventParams) = 0;
};

}  // namespace Quillo
