#pragma once

#include "framework/animation/QbAnimationData.h"
#include "ui/views/GameView.h"

namespace Engine {
class Animation;
}

namespace Game {

// Lets wet hair, and the water in it, fly in the dryer's wind: it rises, flies on, and comes to rest.
class HairMoveAnimationControl : public Quillo::GameView {
 public:
  void beginStart() { Begin(startA); }
  void beginLoop() { Begin(loopA); }
  void beginEnd() { Begin(endA); }

  void OnRegister() override;

 private:
  using Entry = Engine::Ref<Brisel::QbAnimationData>;

  void Begin(const Entry& entry);
  Engine::Routine Play(Entry entry);

  Engine::Ref<Engine::Animation> m_animation;
  Entry startA, loopA, endA;
  Engine::Ref<Engine::StartedRoutine> m_Playing;
};

}  // namespace Game
