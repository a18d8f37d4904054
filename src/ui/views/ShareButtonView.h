#pragma once

#include "ui/views/GameView.h"

namespace Quillo {

class GeneralParameterConfigModel;
class IShareService;
class NetworkCheck;

// Recommends the game to friends, with texts from the general parameters.
class ShareButtonView : public MainView {
 public:
  void OnClick();

  void Wire(Engine::Injector& from) override;

 private:
  Engine::Ref<IShareService> shareService;
  Engine::Ref<GeneralParameterConfigModel> generalParameterConfigModel;
  Engine::Ref<NetworkCheck> networkCheck;
};

}  // namespace Quillo
