#pragma once

// Where an event may go. The game and the native kit count the same names differently.

#include <cstdint>

namespace Quillo {

enum AnalyticsTargets : std::int64_t {
  ANALYTICS_TARGET_FLURRY = 1,
  ANALYTICS_TARGET_QO_ANALYTICS = 2,
  ANALYTICS_TARGET_DELTA_DNA = 4,
  ANALYTICS_NEXA_INTERNAL_TARGETS = 3,
};

namespace QOPlugins {

enum AnalyticsTargets : std::int64_t {
  ANALYTICS_TARGET_FLURRY = 0,
  ANALYTICS_TARGET_QO_ANALYTICS = 1,
  ANALYTICS_TARGET_DELTA_DNA = 2,
  ANALYTICS_TARGET_FIREBASE = 4,
  ANALYTICS_NEXA_INTERNAL_TARGETS = 1,
};

}  // namespace QOPlugins

}  // namespace Quillo
