#pragma once

#include <vector>

#include "engine/routine/Routine.h"
#include "ui/views/GameView.h"

namespace Game {

class CSStartItem;
class GameGlobalData;
struct CSStartSelectedSingal;

// The first panel of the cover shoot: which cover is it to be? It lies over the studio until the girls are ready.
class CoverShootStartPopup : public Quillo::GameView {
 public:
  void HideTalkDialog();
  void SetRecordState(int index);  // the theme that was picked before

  void Wire(Engine::Injector& from) override;
  void WhenCreated() override;
  void WhenStarted() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Card = Engine::Ref<CSStartItem>;

  Engine::Routine Appear();
  Engine::Routine Close();
  void OnPhotoClick(Card card);
  void OnClickReadyButton();

  Engine::Ref<CSStartSelectedSingal> m_SelectedSingal;
  Engine::Ref<GameGlobalData> GlobalData;
  Engine::Ref<Engine::GameObject> m_Before;  // its backdrop, while it is not there yet
  Engine::Ref<Engine::GameObject> m_Talk, m_Bottom;
  std::vector<Card> m_ButtonArray;  // from left to right
  std::vector<Card> allItems;       // by their covers
  Card curSelectItem;
};

}  // namespace Game
