#pragma once

#include "engine/canvas/Gestures.h"
#include "game/shows/FashionScore.h"
#include "ui/views/GameView.h"

namespace Brisel {
class ZunaGlobalRecordModel;
struct TapGestureSignal;
}  // namespace Brisel
namespace Engine {
class Image;
class Sprite;
}  // namespace Engine

namespace Game {

class GameCameraAniControl;
class GameContestData;
class GameContestRankView;
class GameContestResultSceneStatus;
class GameGlobalData;
class GameVoteTalk;
struct DestoryStarSingal;
struct GenerateStarSingal;

// The end of a contest: where the girls have been before, a count-down, the scores, and what the evening brings.
class GameContestResultControl : public Quillo::GameView {
 public:
  Engine::Routine Show(Girls roles, Girls leftRoles, Girls rightRoles);

  void ProcessScore(const Girls& roles);
  float GetWinningProbability(const Girls& roles) const;
  int GetFashionScore(const Girls& roles) const;
  bool IsContansItem(const Girls& roles, const std::string& category) const;

  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine ReviewVisits(Girls roles, Girls behind);
  void TurnFrontCamera(const Engine::Vector3& angles, float lens);
  Engine::Routine ShowCountDown();
  Engine::Routine PlayNum(Engine::Ref<Engine::Sprite> _sprite);
  void OnTapGesture(Engine::TapGesture) { m_IsTap = true; }
  bool MatchesShow(const std::string& shop) const;
  int FansFor(const Girls& roles) const;
  int CoinsForRank() const;
  Engine::Routine TakePortraits(Girls girls, bool won);
  void Celebrate(const Girls& girls, int rank, std::size_t middle);

  Engine::Ref<GenerateStarSingal> m_GenerateStarSingal;
  Engine::Ref<GameGlobalData> GlobalData;
  Engine::Ref<DestoryStarSingal> mDestoryStarSingal;
  Engine::Ref<Brisel::TapGestureSignal> tapGesture;
  Engine::Ref<Brisel::ZunaGlobalRecordModel> GlobalRecordModel;
  Engine::Ref<GameContestData> ContestData;
  Engine::Ref<Engine::Image> m_ImageNum;
  Engine::Ref<GameVoteTalk> m_Talk, m_ResultTalk;
  std::vector<Engine::Ref<Engine::Sprite>> m_Sprites;  // the digits of the count-down
  Engine::Ref<Engine::GameObject> m_SceneMake;         // the review's panel
  Engine::Ref<GameContestRankView> m_RankView;
  std::vector<Engine::Ref<GameContestResultSceneStatus>> m_ScenesStatus;
  bool m_IsTap = false;
  Engine::Ref<GameCameraAniControl> m_ResultCamera;
  Engine::Ref<Engine::GameObject> m_ResultFlowerEffect;
  Engine::Ref<Engine::GameObject> m_FrontCamera;  // draws those who stand before the panels
};

}  // namespace Game
