#pragma once

#include <span>

#include "engine/values/Names.h"
#include "services/IAnalyticsService.h"

namespace Quillo {

enum class GeneralAnalyticsEvents : std::int32_t { AdShow = 2 };
constexpr Engine::EnumName GeneralAnalyticsEventsNames[] = {{"ad_show", 2}};
inline std::span<const Engine::EnumName> NamesOf(GeneralAnalyticsEvents) { return GeneralAnalyticsEventsNames; }

// Events that also tell how long the game has been played.
class AnalyticsEvents : public Engine::Shared {
 public:
  static std::int32_t GamePlayMinutes();

  void ReportGenericEvent(GeneralAnalyticsEvents event);
  void ReportGenericEvent(const std::string& eventName);
  void ReportGenericEvent(const std::string& eventName, const EventParams& additionalParams);  // keys of their own

  void Wire(Engine::Injector& from) override;

 private:
  Engine::Ref<IAnalyticsService> analyticsService;
};

}  // namespace Quillo
