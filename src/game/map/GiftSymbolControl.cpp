#include "game/map/GiftSymbolControl.h"

#include "game/map/MapHouseButton.h"

namespace Game {

void GiftSymbolControl::OnRegister() {
  GameView::OnRegister();
  giftSymbol = Object().FindBelow("gift_symbol");
  giftSymbol->SetActive(false);
  haveGiftSymbol = false;
  button = Get<MapHouseButton>();
  sceneId = button->sceneId();
}

}  // namespace Game
