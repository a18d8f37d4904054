#pragma once

#include "game/purse/GameCounterView.h"

namespace Game {

// Shows the player's fans. Scenes add them here.
class GameFansControl : public GameCounterView {
 public:
  void UpdateCount();
  void AddFans(int addCount);

 protected:
  void ShowStored() override { UpdateCount(); }
};

}  // namespace Game
