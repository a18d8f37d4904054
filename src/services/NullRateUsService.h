/*
 * Logs each call and answers the questions with false, so a caller that asks first never goes on
 * to show the dialog.
 */
#pragma once

#include "engine/device/Console.h"
#include "services/IRateUsService.h"

namespace Quillo {

// Never asks for a rating.
class NullRateUsService : public Engine::Shared, public IRateUsService {
 public:
  bool SmallSatisfactionPointReached() override { return No("NullRateUsService : SmallSatisfactionPointReached"); }
  bool LargeSatisfactionPointReached() override { return No("NullRateUsService : LargeSatisfactionPointReached"); }
  bool ShouldShowRateUs() override { return No("NullRateUsService : ShouldShowRateUs"); }
  // Opens nothing, whatever the argument, and no result event follows from here.
  void Show(bool) override { Engine::Log("NullRateUsService : Show"); }
  void DialogResultEvent(RateUsDialogResult, bool, bool) override { Engine::Log("Obsolete function call"); }
  void SetActive(bool) override { Engine::Log("NullRateUsService : SetActive"); }

 private:
  // The answer is constant, so SetActive(true) does not change it.
  static bool No(const char* question) {
    Engine::Log(question);
    return false;
  }
};

}  // namespace Quillo
