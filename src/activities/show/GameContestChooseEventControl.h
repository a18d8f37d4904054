#pragma once

#include "engine/wiring/Event.h"
#include "ui/views/GameView.h"

namespace Brisel {
class ZunaGlobalRecordModel;
class ZunaUINormalButton;
struct ZunaUIButtonClickSignal;
}  // namespace Brisel

namespace Game {

class GameContestEventItemView;
class GameGlobalData;

// The day's four shows as cards. The chosen one stays a moment longer than the others, then the show begins.
class GameContestChooseEventControl : public Quillo::GameView {
 public:
  using Card = Engine::Ref<GameContestEventItemView>;

  static Engine::Event<> ChooseEventEnd;  // the cards have gone

  void ShowChooseEvent();
  void OnClickReadyButton();              // with the card that was tapped last; only once a visit
  void OnCardReleased(const Card& card);  // a video has opened it

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void Init();
  Engine::Routine ShowEventAction();
  void OnUIButtonClick(Engine::Ref<Brisel::ZunaUINormalButton> button);
  void Choose(const Card& card);
  void ShowSelectScene();
  Engine::Routine SelectEventAction();

  Engine::Ref<GameGlobalData> GlobalData;
  Engine::Ref<Brisel::ZunaUIButtonClickSignal> uiButtonClickSignal;
  Engine::Ref<Brisel::ZunaGlobalRecordModel> GlobalRecordModel;
  Engine::Ref<Engine::Transform> m_EventItemParent;
  Engine::Ref<Engine::GameObject> m_ChooseBG, m_Title;
  std::vector<Card> m_EventItems;
  Card m_SelectEventItem;
  bool CanClick = true;
};

}  // namespace Game
