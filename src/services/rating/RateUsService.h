#pragma once

#include <string>

#include "engine/values/DateTime.h"
#include "engine/world/Ref.h"
#include "services/IRateUsService.h"

namespace Quillo {

// Decides when the player is asked for a rating: after enough good moments, not too often, and never again for
// who has said so.
class RateUsService : public Engine::Shared, public IRateUsService {
 public:
  bool SmallSatisfactionPointReached() override;
  bool LargeSatisfactionPointReached() override;
  bool ShouldShowRateUs() override { return serviceActive && ShouldShow(true); }
  void Show(bool userAction) override;
  void DialogResultEvent(RateUsDialogResult result, bool never, bool userAction) override;
  void SetActive(bool active) override { serviceActive = active; }

  bool NeverShow() { return !serviceActive || !ShouldShow(true); }

  void SetUp() override;

 private:
  bool ShouldShow(bool resetPoints);
  void ResetWithNewVersion();
  void SetPoints(std::int32_t points);

  std::int32_t _satisfactionPointsThreshold = 0;
  std::int32_t _coolDown = 3;  // minutes
  std::int32_t _satisfactionPoints = 0;
  bool _neverShow = false;
  Engine::DateTime _lastDisplayed;
  bool serviceActive = true;
};

}  // namespace Quillo
