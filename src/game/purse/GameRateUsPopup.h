#pragma once

#include "framework/popups/ZunaGenericPopupBase.h"

namespace Quillo {
class IRateUsService;
}

namespace Game {

// Asks the player for a rating. Who does not want to be asked again can say so.
class GameRateUsPopup : public Brisel::ZunaGenericPopupBase {
 public:
  void OnButtonClickWithButtonId(Brisel::ZunaUIButtonID buttonID) override;
  void OnButtonClickWithButtonName(const std::string& buttonName) override;

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void SetAskStatus(bool never);

  Engine::Ref<Quillo::IRateUsService> rateUsService;
  bool mAskStatus = false;                    // never again
  Engine::Ref<Engine::GameObject> m_AskTrue;  // its mark
};

}  // namespace Game
