#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/wiring/Event.h"
#include "game/guide/QbGuideManager.h"
#include "ui/views/GameView.h"

namespace Engine {
class Image;
}  // namespace Engine

namespace Game {

// Leads a new player through the town: it darkens the screen but for the one thing to touch, and points at that. Ten
// touches on the darkness skip all of it.
class GuideManager : public Quillo::GameView, public Engine::PointerDownHandler {
 public:
  using Target = Engine::Ref<Engine::GameObject>;

  Engine::Event<> onSkipped;

  void SetGuideEnable(bool enable);
  void ShowGuide(const Target& guideTarget, bool needMirror);
  void HideGuide();
  void SkipGuide();

  void OnPointerDown(Engine::PointerData event) override;
  void WhenCreated() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void RecoveGuideTarget();

  Engine::Ref<Engine::Image> mMask;
  Engine::Ref<Engine::Transform> guidePanel;  // above the mask
  std::vector<Target> m_Bustle;  // who would pass before the lifted thing: they wait until the guide is off
  Engine::Ref<QbGuideManager> guideHand;
  struct Lifted {
    Target target;
    Engine::Ref<Engine::Transform> parent;
    int siblingIndex;
    Engine::Vector2 place;
  };
  std::vector<Lifted> recordGuideTargetParent;
  int touchtime = 0;
};

}  // namespace Game
