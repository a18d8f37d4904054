#pragma once

#include "framework/popups/ZunaGenericPopupBase.h"

namespace Brisel {
class ZunaGlobalRecordModel;
}

namespace Game {

class GameGlobalData;

// The player's gold does not suffice: the contest is where one earns more.
class NeedBuyGoldPopupView : public Brisel::ZunaGenericPopupBase {
 public:
  void OnButtonClickWithButtonId(Brisel::ZunaUIButtonID buttonID) override;
  void OnButtonClickWithButtonName(const std::string& buttonName) override;

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;

 private:
  void LogEvent(const std::string& name) const;

  Engine::Ref<GameGlobalData> GlobalData;
  Engine::Ref<Brisel::ZunaGlobalRecordModel> GlobalRecordModel;
};

}  // namespace Game
