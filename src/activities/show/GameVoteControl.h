#pragma once

#include <functional>

#include "characters/dress/ZunaRoleEntity.h"
#include "game/shows/FashionScore.h"
#include "ui/views/GameView.h"

namespace Brisel {
class ZunaUINormalButton;
struct ZunaUIButtonClickSignal;
}  // namespace Brisel
namespace Engine {
class ParticleSystem;
class Text;
}  // namespace Engine

namespace Game {

class GameContestData;
class GameGlobalData;
class GameVoteNextButton;
class GameVoteScore;
class GameVoteStatusBar;
class GameVoteTalk;
class GameVoteVS;
struct GenerateStarSingal;

// Two trios of rivals, and the player guesses which one the audience likes best. That one wears what suits the show,
// the other one whatever there is. The contest brings the trios on and takes them off.
class GameVoteControl : public Quillo::GameView {
 public:
  using Role = Engine::Ref<Brisel::ZunaRoleEntity>;

  // Which button, and how many votes there were; the way on counts as the last one.
  std::function<void(const std::string& buttonKey, int index)> OnVote = [](const std::string&, int) {};

  void Init(const Girls& leftRoles, const Girls& rightRoles);
  void ResetDress(const Girls& leftCharacters, const Girls& rightCharacters);  // who wins this time
  void DressPair(std::size_t index);  // at once before they come: all six in one frame would stop the show
  void ShowVoteButton();
  void HideVoteButton();

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Part = Engine::Ref<Engine::GameObject>;

  void OnUIButtonClick(Engine::Ref<Brisel::ZunaUINormalButton> button);
  void SetScore();
  void OnVoteBtnClick(const std::string& btnKey);
  Engine::Routine ShowCharacterAni(std::string btnKey);
  Engine::Routine DelayHideSelected();
  void RandomEventAsset(const Role& pRole);
  void RandomAllAsset(const Role& pRole);
  static void PutOn(const Role& pRole, const std::vector<std::string>& outfit);
  bool LeftIsAhead() const;

  Engine::Ref<Brisel::ZunaUIButtonClickSignal> uiButtonClickSignal;
  Engine::Ref<GameGlobalData> GlobalData;
  Engine::Ref<GameVoteScore> m_ScoreLeft, m_ScoreRight;
  Part m_CorrectLeft, m_CorrectRight;
  Part m_VoteLeft, m_VoteRight;
  Engine::Ref<GameVoteVS> m_VoteVS;
  Engine::Ref<GameVoteStatusBar> m_StatusBar;
  Engine::Ref<GameVoteNextButton> m_NextBtn;
  Engine::Ref<GameVoteTalk> m_VoteTalk;
  Engine::Ref<Engine::Text> m_VoteTitleText;
  int m_VoteIndex = 0;
  bool m_InVote = false;  // the buttons are out
  Girls m_LeftCharacters, m_RightCharacters;
  Engine::Ref<GenerateStarSingal> m_GenerateStarSingal;
  Engine::Ref<Engine::ParticleSystem> m_LeftBtnParticle, m_RightBtnParticle;
  Engine::Ref<Engine::StartedRoutine> m_CharacterCoro;
  Engine::Ref<GameContestData> ContestData;
  bool m_LeftWin = false;
};

}  // namespace Game
