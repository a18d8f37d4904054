#pragma once

#include "ui/views/GameView.h"

namespace Engine {
class ParticleSystem;
class Text;
}  // namespace Engine

namespace Game {

// What the counters of gold and fans share: a number and an icon, which jump when something is added. The number is the
// record's without what still flies.
class GameCounterView : public Quillo::GameView {
 public:
  const Engine::Ref<Engine::GameObject>& Icon() const { return m_Icon; }

  // The jump, sparkles, a number that flies off, and the new sum. The record has changed before.
  virtual void ShowAdded(int count);

  void AddListeners() override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  virtual void ShowStored() = 0;  // the server may have brought another record

  Engine::Ref<Engine::Text> m_Count;
  Engine::Ref<Engine::GameObject> m_Icon;
  Engine::Ref<Engine::ParticleSystem> m_IconParticle;
  Engine::Ref<Engine::Transform> m_FlyNumberParent;
};

}  // namespace Game
