#pragma once

// The whole evening of the fashion contest: the choice of a show, the catwalk with its dance, the vote, the parade with
// the result, and the way back to the town.

#include <array>

#include "activities/show/StageWays.h"
#include "framework/animation/QbAnimationData.h"
#include "game/shell/GameGenericSceneBase.h"
#include "game/shows/ContestTypes.h"
#include "game/shows/FashionScore.h"

namespace Engine {
class Animator;
class ParticleSystem;
}  // namespace Engine
namespace Quillo {
class IRateUsService;
}

namespace Game {

class GameCameraAniControl;
class GameContestCheer;
class GameContestChooseEventControl;
class GameContestData;
class GameContestLightControl;
class GameContestResultControl;
class GameFansControl;
class GameGlodControl;
class GameNoteMiniGameControl;
class GameRecordStateModel;
class GameVoteControl;
struct GoldMoveFinishSignal;
struct PartyVoteAddSignal;
struct TShowCameraEffectSignal;
struct TShowSendScoreSignal;

class GameContestSceneManage : public GameGenericSceneBase {
 public:
  static constexpr int VoteCount = 5;
  static constexpr float Speed = 1;  // metres a second along a path
  static constexpr Engine::Vector3 VoteCameraPos = {0, 1.54f, 3.38f}, VoteCameraRotation = {8, 180, 0};
  static constexpr Engine::Vector3 ResultCameraPos = {0, 1.71f, 4.1f}, ResultCameraRotate = {5.36f, 180, 0};

  void initScene() override;
  void initCharacter() override;
  void cleanCharacter() override;
  void Clear() override;
  void OnLoadingFinished() override;
  void OnLoadingStart(Brisel::ZunaSceneID nextSceneID) override;

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Flight = Engine::Ref<GameCameraAniControl>;
  using Path = StageWays::Path;
  struct Trio {
    Girls girls;
    std::vector<Path> ways;
  };
  using Pose = std::array<Engine::Ref<Brisel::QbAnimationData>, 3>;

  // The catwalk.
  void OnChooseEventEnd();
  void InitEnterScene();
  Engine::Routine EnterScene();
  bool ShowHowToPlay();
  Engine::Routine WalkTo(float z, Flight first, Flight second, Flight third);
  Engine::Routine PoseForPhotos(Flight flight);
  Engine::Routine WalkOff();

  // What the dance brings.
  void OnDanceButtonClick(DanceButtonType buttonType, int score);
  void OnFansAdd(int fans);
  void OnMoveFinish(int score, bool fans);
  void ShowEarned(int amount, bool fans, const char* where);
  void PlayShootEffct();
  Engine::Routine PlayFallAni();

  // The vote.
  void InitVote();
  Engine::Routine ShowVote();
  Engine::Routine HideVote();
  Engine::Routine OnVoteNextBtn();
  void OnVote(const std::string& buttonKey, int index);

  // The result.
  void InitShowScore();
  Engine::Routine ShowCharcterScore();
  void OnPopupClosed(std::string popupKey);
  void SetGuidOver();
  void GoToMap();

  // People and cameras.
  static float getPathLength(const Path& pPath);
  void RoleWalk(const Role& roleControl, const Path& path);
  std::vector<Trio> Rivals(const std::vector<Path>& ways) const;
  Engine::Routine Walk(std::vector<Trio> trios, std::function<void(std::size_t)> getReady = nullptr);
  static void TurnTo(const Role& role, const Engine::Vector3& point);
  void PlayAll(const Girls& girls, const Engine::Ref<Brisel::QbAnimationData>& entry);
  void FollowGirl(bool follow);
  void Fly(const Flight& flight);
  void MoveCamera(const Engine::Vector3& place, const Engine::Vector3& angles, float lens);
  void LetAudience(const std::string& mood);

  Engine::Ref<GameContestData> ContestData;
  Engine::Ref<TShowSendScoreSignal> mTShowSendScoreSignal;
  Engine::Ref<GoldMoveFinishSignal> mGoldMoveFinishSignal;
  Engine::Ref<PartyVoteAddSignal> m_VoteAddSingal;
  Engine::Ref<TShowCameraEffectSignal> mCameraEffectSignal;
  Engine::Ref<GameRecordStateModel> recordStateModel;
  Engine::Ref<Quillo::IRateUsService> rateUsService;

  std::vector<std::string> m_CharacterAnimator;
  std::vector<Pose> m_PosAnimationDatas;
  Girls m_CharacterA, m_CharacterB;  // the rivals on the left and on the right
  Engine::Ref<GameNoteMiniGameControl> m_NoteMiniGameControl;

  Engine::Ref<Engine::Transform> m_MainCameraParent;  // goes along with the middle girl
  Engine::Ref<Engine::Transform> m_CameraHome;
  Engine::Ref<Engine::Transform> m_SceneTranParent, m_Moods;
  Engine::Ref<StageWays> m_Paths;
  Engine::Ref<GameContestCheer> m_Cheer;
  Flight m_EnterCamera, m_EndCamera, m_PoseCamera, m_Walk01Camera, m_Walk02Camera, m_Walk03Camera, m_Walk04Camera,
      m_Walk05Camera, m_Result01Camera;
  Engine::Ref<GameContestLightControl> m_LightControl;
  Engine::Ref<Engine::ParticleSystem> m_PhotoEffect, m_PhotoSceneEffect, m_ParticleScene_Fashion;
  Engine::Ref<GameContestChooseEventControl> m_ChooseEventControl;
  Engine::Ref<GameVoteControl> m_VoteControl;
  Engine::Ref<GameContestResultControl> m_ContestResultControl;
  Engine::Ref<GameGlodControl> GlodControl;
  Engine::Ref<GameFansControl> FansControl;

  Engine::Ref<Engine::StartedRoutine> m_PlayFallCoroutine, m_WalkButtonCoroutine, m_ShowVoteCoroutine;
  bool InWalk = false;  // while the buttons of the dance are out
  bool HowToPlayShowing = false;
  int m_CurIndex = 0;                           // votes so far
  bool m_FontVote = false, m_HideVote = false;  // rivals come, rivals go
};

}  // namespace Game
