#pragma once

#include "ui/views/GameView.h"

namespace Brisel {
class ZunaUINormalButton;
struct ZunaUIButtonClickSignal;
}  // namespace Brisel

namespace Game {

// The ways to the platform's own leaderboard and achievements, for players who may be signed in there.
class GameCenter : public Quillo::GameView {
 public:
  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void OnUIButtonClick(Engine::Ref<Brisel::ZunaUINormalButton> button);

  Engine::Ref<Brisel::ZunaUIButtonClickSignal> uiButtonClickSignal;
  Engine::Ref<Engine::GameObject> GameCenterIOS;
  Engine::Ref<Engine::GameObject> GameCenterGP;
  Engine::Ref<Engine::GameObject> LeaderBoardGP;
};

}  // namespace Game
