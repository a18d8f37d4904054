#pragma once

#include "engine/canvas/PointerEvent.h"
#include "ui/views/GameView.h"

namespace Game {

class Street;

// The car that drives up and down the street.
class CarController : public Quillo::GameView, public Engine::PointerClickHandler {
 public:
  void ChangeDir();

  void OnPointerClick(Engine::PointerData eventData) override;

  void AddListeners() override;
  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void Init();
  bool HasLeftTheStreet() const;

  Engine::Ref<Street> m_Street;
  float m_Speed = 300;
  float mSpeed = 0;
  bool m_MoveRight = true;
  std::vector<Engine::Ref<Engine::GameObject>> m_tyres;
  Engine::Ref<Engine::GameObject> shadow;
};

}  // namespace Game
