#pragma once

#include "ui/views/GameView.h"

namespace Engine {
class ParticleSystem;
class Text;
}  // namespace Engine

namespace Game {

// What the counters of gold and fans share: a number, and an icon that jumps when something is added.
class GameCounterView : public Quillo::GameView {
 public:
  const Engine::Ref<Engine::GameObject>& Icon() const { return m_Icon; }

  void AddListeners() override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  virtual void ShowStored() = 0;  // the number as the record has it; the server may have brought another one
  void ShowAdded(int count);      // the jump, sparkles and a number that flies off

  Engine::Ref<Engine::Text> m_Count;
  Engine::Ref<Engine::GameObject> m_Icon;
  Engine::Ref<Engine::ParticleSystem> m_IconParticle;
  Engine::Ref<Engine::Transform> m_FlyNumberParent;
};

}  // namespace Game
