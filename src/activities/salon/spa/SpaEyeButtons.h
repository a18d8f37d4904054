#pragma once

// The tools that wipe small things away around her eyes.

#include "activities/salon/spa/SpaDragButton.h"

namespace Engine {
class ParticleSystem;
}

namespace Game {

class SpaItemData;

// What both share: they wipe, and a few places have to be reached.
class SpaWipeButton : public SpaDragButton {
 public:
  void WhenStarted() override;

 protected:
  virtual SpaItemData& Places() const = 0;
  virtual float SquaredReach() const = 0;
  virtual void Touched(bool /*face*/) {}

  void Work() override;
  void EndWork() override;

 private:
  void Wipe(Engine::Vector2 pTargetPos);

  bool m_Finished = false;
};

// Covers what a felt pen has drawn.
class SpaConcealerButton : public SpaWipeButton {
 public:
  void Fields(Engine::Archive& fields) override;

 protected:
  SpaItemData& Places() const override;
  float SquaredReach() const override { return 0.004f; }
  void Touched(bool face) override;
  void StartWork() override;
  void EndWork() override;

 private:
  Engine::Ref<Engine::ParticleSystem> m_Particle;
};

// A cool pad for tired eyes.
class SpaPouchButton : public SpaWipeButton {
 protected:
  SpaItemData& Places() const override;
  float SquaredReach() const override { return 0.0005f; }
  void Touched(bool face) override;
  void StartWork() override;
  void EndWork() override;
};

}  // namespace Game
