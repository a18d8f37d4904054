#pragma once

// The small things of the vote: the audience's percentages, the star bar, the VS sign, the way on, and a host who says
// something. The result show has the host too.

#include "framework/buttons/ZunaUINormalButton.h"

namespace Engine {
class Text;
}

namespace Game {

class GameVoteScore : public Engine::Component {
 public:
  int Score() const { return m_Score; }
  void Init();
  void SetScore(int score);  // pops up for two seconds

  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine ShowScore();

  Engine::Ref<Engine::Text> m_ScoreText;
  int m_Score = 0;
};

// A star for each vote, and a big one at the end.
class GameVoteStatusBar : public Quillo::GameView {
 public:
  void Init();
  void ShowStar(int index);  // from 1

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine SlideIn();

  std::vector<Engine::Ref<Engine::Image>> m_Stars;
  Engine::Ref<Engine::Image> m_StarEnd;
  Engine::Ref<Engine::Sprite> m_StarNormalSpr, m_StarSelectSpr, m_StarEndNormalSpr, m_StarEndSelectSpr;
};

class GameVoteVS : public Engine::Component {
 public:
  void Init();
  void Show();
  void Hide();
};

// Ends the vote. It breathes until a finger is on it.
class GameVoteNextButton : public Brisel::ZunaUINormalButton {
 public:
  void PlayPingpong();
  void Show();
  void Hide();

  void OnButtonPress(bool press) override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  bool m_PlayPingpong = false;
};

// The host slides in, says one sentence and goes again.
class GameVoteTalk : public Engine::Component {
 public:
  Engine::Routine ShowDialog();
  void InitSize() { StartRoutine(ShowDialog()); }

  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<Engine::GameObject> m_dialog;  // the bubble
  float m_ShowTime = 1;
};

}  // namespace Game
