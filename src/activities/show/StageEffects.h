#pragma once

// What dresses the contest's stage: the light show with its spots and lasers, cheers for whoever walks there, a flower
// to drag, things that follow others, and canvases that keep their distance.

#include "framework/buttons/ZunaUIDragButton.h"

namespace Engine {
class ParticleSystem;
}

namespace Game {

class GameContestLightControl : public Quillo::GameView {
 public:
  void PlayAnimation();
  void StopAnimation();
};

// A spot that goes round the colour wheel.
class GameLightControl : public Engine::Component {
 public:
  void EachFrame() override;

 private:
  float m_HSV_H = 1;  // degrees
};

// A laser whose bands run along it.
class GameLaserAnimation : public Engine::Component {
 public:
  void WhenStarted() override;

 private:
  Engine::Routine Show();
};

// Takes the taps on the stage while there is nothing else to do: each one is a cheer, with hearts that fly from it.
class GameContestCheer : public Engine::Component, public Engine::PointerDownHandler {
 public:
  void Invite(bool invites);  // with a heart that beats in the corner

  void OnPointerDown(Engine::PointerData event) override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<Engine::ParticleSystem> m_Hearts;
  Engine::Ref<Engine::GameObject> m_Invitation;
};

class GameContestResultFlowerButton : public Brisel::ZunaUIDragButton {
 public:
  void Reset();
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<Engine::Image> m_ImageFlower;
};

class GameStarMoveView : public Engine::Component {
 public:
  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<Engine::Transform> targetTrans;
};

class Game3DCameraLookUI : public Engine::Component {
 public:
  void WhenEnabled() override;
  void Fields(Engine::Archive& fields) override;

 private:
  float m_PlaneDistance = 1;
};

}  // namespace Game
