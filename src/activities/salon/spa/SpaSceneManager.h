/*
 * Declares the spa scene as a line-up whose hooks start two routines: MoveCharacter brings a girl
 * to her treatment and notes her index, and SendBack uses that index to return her.
 */
#pragma once

#include "game/shell/GameLineUpSceneBase.h"

namespace Game {

class SpaCategoryControl;
class SpaCharacterControl;
class SpaPlantControl;

// The spa: three girls in towels, of whom one comes to the front for her facial.
class SpaSceneManager : public GameLineUpSceneBase {
 public:
  void initScene() override;
  void initCharacter() override;
  void OnLoadingFinished() override;
  void PlayEnd() override;
  void OnGirlChosen(int index) override;
  void OnReturnToLineUp() override;
  void OnButtonClickWithButtonId(const Button& button, Brisel::ZunaUIButtonID buttonID) override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine MoveCharacter(std::size_t index);
  Engine::Routine SendBack();
  void MoveCamera(const Engine::Vector3& pos, float turn) const;
  void Slide(float x);

  // In the order of their places in the row, three at most.
  std::vector<Engine::Ref<SpaCharacterControl>> m_CharacterControl;
  Engine::Ref<Engine::Transform> bg_Category;
  Engine::Ref<SpaCategoryControl> m_UIControl;
  Engine::Ref<SpaPlantControl> m_PlantControl;
  Button backButton;
  Button nextButton;
  // Set when a girl is chosen, and kept until the next choice.
  std::size_t curIndex = 0;
};

}  // namespace Game
