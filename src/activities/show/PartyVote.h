#pragma once

// The party vote: cards fly up from below the screen, and whoever taps those with a heart before they fall out of it
// wins fans. Nothing in the game starts it yet. Who does calls `Play` and tells `AddProgress` of each like.

#include <functional>

#include "framework/buttons/ZunaUINormalButton.h"

namespace Engine {
class Rigidbody;
}

namespace Game {

struct PartyVoteAddSignal;
struct PartyVoteReduceSignal;

// A card. It can be tapped once.
class PartyVoteItem : public Brisel::ZunaUINormalButton {
 public:
  using Parent = Engine::Ref<Engine::Transform>;

  static Engine::Ref<PartyVoteItem> CreateGuideItem(const Parent& root);
  static Engine::Ref<PartyVoteItem> CreateAddItem(const Parent& root);
  static Engine::Ref<PartyVoteItem> CreateReduceItem(const Parent& root);

  bool IsTouchEnabled() const override { return false; }  // it is no button for anybody else
  void OnButtonPress(bool press) override;

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void PlayNormal();
  Engine::Routine Fade();

  float m_Velocity_y = 14;
  float m_Force_x = 100;
  bool m_IsAdd = false;  // a like
  Engine::Ref<PartyVoteAddSignal> m_AddSingal;
  Engine::Ref<PartyVoteReduceSignal> m_ReduceSingal;
  Engine::Ref<Engine::Rigidbody> m_Rigidbody;
  bool m_Enable = true;
};

// What a tapped card says. It floats away.
class PartyVoteEffect : public Engine::Component {
 public:
  static void CreateGood(const Engine::Transform& root);
  static void CreateBad(const Engine::Transform& root);

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  float offset_y = 0;
};

// The game itself, with a step of its bar for each like that no dislike has taken back.
class PartyVoteControl : public Quillo::GameView {
 public:
  using Action = std::function<void()>;  // may be none

  void Play(Action onFinished) { StartRoutine(PlayVote(std::move(onFinished))); }
  void AddProgress(const Engine::Vector3& pos);
  void ReduceProgress();
  int GetScore() const;  // 0 to 80
  bool GetWinEnable(int curIndex, int winCount) const;
  std::vector<std::string> GetFlurryStatus() const;  // names and values in turn
  void BeforeShow() {}

  void Wire(Engine::Injector& from) override;
  void WhenCreated() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine PlayVote(Action onFinished);
  Engine::Routine FlyParticle(Engine::Vector3 pos);

  std::vector<Engine::Ref<Engine::Image>> m_ProgressArray;
  Engine::Ref<Engine::Transform> m_ItemRoot, m_ParticleEnd;
  int m_Count = 25;    // likes in one play
  int m_CurIndex = 0;  // steps that are lit
  int count_like = 0, count_dislike = 0;
  Engine::Ref<PartyVoteItem> m_GuideItem;
  Engine::Ref<PartyVoteReduceSignal> m_ReduceSingal;
};

}  // namespace Game
