#pragma once

#include "game/shell/GameGenericSceneBase.h"

namespace Game {

// A room with the three girls in it, for activities that have no scene of their own yet.
class PlainScene : public GameGenericSceneBase {
 public:
  void initCharacter() override;
  void OnLoadingFinished() override;

 private:
  Engine::Routine Greet();
};

}  // namespace Game
