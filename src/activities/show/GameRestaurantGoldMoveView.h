#pragma once

#include <optional>

#include "engine/canvas/PointerEvent.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "game/purse/InFlight.h"
#include "ui/views/GameView.h"

namespace Engine {
class ParticleSystem;
}

namespace Game {

struct GoldMoveFinishSignal;

// One coin or fan of a reward. It drops, sparkles, and flies to its counter: by itself, or earlier when it is tapped or
// a finger goes over it.
class GameRestaurantGoldMoveView : public Quillo::GameView,
                                   public Engine::PointerClickHandler,
                                   public Engine::DragHandler,
                                   public Engine::EndDragHandler {
 public:
  void Carry(int share, bool fans);
  void FlyToTarget();

  // Those whose colliders lie under a pixel.
  template <class T>
  static std::vector<Engine::Ref<T>> GoldGetComponents(const Engine::Ref<Engine::Camera>& camera,
                                                       const Engine::Vector2& ScreenPos) {
    std::vector<Engine::Ref<T>> found;
    for (const Engine::RayHit& hit : Engine::RaycastAll(camera->ScreenToRay(ScreenPos), 1000))
      if (const Engine::Ref<T> one = hit.collider->GetBelow<T>()) found.push_back(one);
    return found;
  }

  void OnPointerClick(Engine::PointerData) override { FlyToTarget(); }
  void OnDrag(Engine::PointerData event) override;
  void OnEndDrag(Engine::PointerData) override {}

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void WhenStarted() override;
  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void TakeNextStep(float now);
  void StartToTarget();
  void GoldDestorySelf();

  Engine::Ref<GoldMoveFinishSignal> mGoldMoveFinishSignal;
  bool m_Fans = false;
  int value = 0;  // its share
  std::optional<InFlight> m_InFlight;
  Engine::Ref<Engine::ParticleSystem> starPar, m_Trail;
  bool isPlaingAni = false;  // it flies
  float destoryTime = 1.2f;  // from its sparkles to its flight
  Engine::Ref<Engine::Camera> uiCamera;
  int curStatusIndex = 0;  // 1 once it was collected
  bool isPlayDownAudio = false;
  float timeRecord = 0;
  bool playShakePos = false;
  int playAnimStepIndex = 0;
  float shakePosTimeRecord = 0;
};

}  // namespace Game
