/*
 * An interface that tells whether to ask for a rating, shows the dialog and takes its result.
 */
#pragma once

#include <cstdint>

namespace Quillo {

enum class RateUsDialogResult : std::int32_t { Rate, Later, Close };

class IRateUsService {
 public:
  virtual ~IRateUsService() = default;
  virtual bool SmallSatisfactionPointReached() = 0;
  virtual bool LargeSatisfactionPointReached() = 0;
  virtual bool ShouldShowRateUs() = 0;
  virtual void Show(bool userAction) = 0;
  // The never flag is apart from the result, so Later can come with or without it.
  virtual void DialogResultEvent(RateUsDialogResult result, bool never, bool userAction) = 0;
  virtual void SetActive(bool active) = 0;
};

}  // namespace Quillo
