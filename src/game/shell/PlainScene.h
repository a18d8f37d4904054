#pragma once

#include "game/shell/GameLineUpSceneBase.h"

namespace Game {

// A room whose activity is still to come. The player can call one of the girls to the front and send her back.
class PlainScene : public GameLineUpSceneBase {
 public:
  void initCharacter() override;
  void OnLoadingFinished() override;
  void OnGirlChosen(int index) override;
  void OnReturnToLineUp() override;

  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine Greet();
  Engine::Routine ComeForward(int index);
  Engine::Routine GoBack();

  Button m_Return;
};

}  // namespace Game
