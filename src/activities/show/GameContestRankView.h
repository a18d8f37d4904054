#pragma once

#include "ui/views/GameView.h"

namespace Engine {
class Animation;
class Image;
class ParticleSystem;
class RectTransform;
class Text;
}  // namespace Engine

namespace Game {

class GameContestData;

// A column for each trio, which rises to its score, and then the places.
class GameContestRankView : public Quillo::GameView {
 public:
  Engine::Routine ShowScore();

  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 private:
  struct Column {
    Engine::Ref<Engine::RectTransform> RankMask;  // grows
    Engine::Ref<Engine::GameObject> ScoreRank;    // rides on its upper edge
    Engine::Ref<Engine::Text> Score;
    Engine::Ref<Engine::Image> Rank;
    Engine::Ref<Engine::ParticleSystem> Particle;
    Engine::Ref<Engine::Animation> RankParticle;  // for the winner
  };
  static void FieldsOf(Column& column, const std::string& side, Engine::Archive& fields);
  static void SetScore(const Column& column, float score);

  Engine::Ref<GameContestData> ContestData;
  Column m_Left, m_Middle, m_Right;
  Engine::Ref<Engine::GameObject> m_RankFontBG, m_RankBackBG;
};

}  // namespace Game
