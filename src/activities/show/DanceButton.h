#pragma once

// What all buttons of the dance do when they are tapped or missed.

#include "engine/values/Vector.h"
#include "game/shows/ContestTypes.h"
#include "ui/views/GameView.h"

namespace Engine {
class ParticleSystem;
}

namespace Game {

struct TShowSendScoreSignal;

class DanceButton : public Quillo::GameView {
 public:
  using Part = Engine::Ref<Engine::GameObject>;
  using Particles = Engine::Ref<Engine::ParticleSystem>;

  // The labels of the four grades, hidden until one is due.
  struct Labels {
    Part perfect, cool, good, miss;
  };

  // The coins for a tap while the ring has that size. The halves of a double button count an edge otherwise.
  static int Grade(float ring, bool half);

  void Wire(Engine::Injector& from) override;

 protected:
  static float RingOf(const Part& button);  // its size in the picture that the player sees
  static void TakeNoMoreTaps(const Part& button);
  static void HideImages(Engine::GameObject& below);
  static void PlayParticles(Engine::GameObject& below, const std::vector<Particles>& butThese);
  static void ShowGrade(const Labels& labels, int score);

  // To the counter. The score counts at once, and is told when it is there.
  Engine::Routine showTrailingBoom(Particles trail, Particles boom, Engine::Vector3 counter, int score);
  void SendScore(int score);

  DanceButtonType m_ButtonType = DanceButtonType::DanceButton_One;
  Engine::Vector3 mScoreWorldPos;

 private:
  Engine::Ref<TShowSendScoreSignal> mTShowSendScoreSignal;
};

}  // namespace Game
