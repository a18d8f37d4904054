#pragma once

#include "framework/scenes/ZunaSceneID.h"
#include "ui/views/GameView.h"

namespace Game {

class MapHouseButton;

// The gift on a house. No house has one, so it stays hidden.
class GiftSymbolControl : public Quillo::GameView {
 public:
  bool haveGiftSymbol = false;

  void OnRegister() override;

 private:
  Engine::Ref<Engine::GameObject> giftSymbol;
  Engine::Ref<MapHouseButton> button;
  Brisel::ZunaSceneID sceneId = Brisel::ZunaSceneID::None;
};

}  // namespace Game
