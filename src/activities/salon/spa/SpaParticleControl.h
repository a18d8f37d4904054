#pragma once

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Engine {
class ParticleSystem;
}

namespace Game {

// Steam and perfume before her face, where a tool lets them out on the screen.
class SpaParticleControl : public Engine::Component {
 public:
  void ShowSteam(const Engine::Vector3& screenPos);
  void HideSteam();
  void ShowPerfume(const Engine::Vector3& screenPos);
  void HidePerfume();
  void ShowPimple(const Engine::Vector3& screenPos);

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  static void Show(const Engine::Ref<Engine::ParticleSystem>& particles, const Engine::Vector3& screenPos);

  Engine::Ref<Engine::ParticleSystem> m_Steam;
  Engine::Ref<Engine::ParticleSystem> m_Perfume;
  Engine::Ref<Engine::ParticleSystem> m_pimple;
};

}  // namespace Game
