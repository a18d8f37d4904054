#pragma once

#include "ui/views/GameView.h"

namespace Engine {
class Toggle;
}

namespace Quillo {

class IRateUsService;
class RateUsStateModel;
enum class RateUsDialogResult : std::int32_t;

// Asks the player to rate the game, and passes on the answer.
class RateUsView : public MainView {
 public:
  void OnRateUsClicked();
  void OnLaterClicked();
  void OnClose();

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void Answer(RateUsDialogResult result);

  Engine::Ref<IRateUsService> rateUsService;
  Engine::Ref<RateUsStateModel> rateUsModel;
  Engine::Ref<Engine::Toggle> NeverShowToggle;  // on: never ask again
};

}  // namespace Quillo
