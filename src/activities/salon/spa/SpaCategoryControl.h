#pragma once

// The steps of the facial: it prepares her face for the one that is chosen, and goes on to the next when its tools are
// done. Fingers on the scene turn her, or take the shower.

#include "activities/salon/spa/SpaCategory.h"
#include "engine/canvas/Gestures.h"
#include "ui/views/GameView.h"

namespace Brisel {
class ZunaScrollControl;
struct DragGestureSignal;
}  // namespace Brisel

namespace Game {

class GameSpaNozzleItemView;
class SpaCategoryButton;
class SpaPlantControl;
struct SpaCategorySignal;
struct SpaNextSignal;

class SpaCategoryControl : public Quillo::GameView {
 public:
  void InitCategory();                     // a girl has sat down
  void Forget();                           // and goes
  void SetFinished(SpaCategory category);  // she has had that step

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Button = Engine::Ref<SpaCategoryButton>;

  void OnCategoryClick(const Button& button);
  void SetCategory(SpaCategory category);
  void SetNext(SpaCategory category);
  void CheckSelectStates();
  void CheckScorll();
  void OnSceneDrag(Engine::DragGesture pDragGesture);
  void BeginDrag(const Engine::DragGesture& drag);
  void EndDrag();

  Engine::Ref<SpaNextSignal> m_NextSingal;
  Engine::Ref<SpaCategorySignal> m_CategorySignal;
  Engine::Ref<Brisel::DragGestureSignal> dragGestureSignal;
  SpaCategory m_Category = SpaCategory::Cleanser;
  Button m_SelectedButton;
  std::vector<Button> m_ButtonList;
  Engine::Ref<Brisel::ZunaScrollControl> m_CategoryScroll;
  Engine::Ref<SpaPlantControl> m_PlantControl;
  Engine::Ref<GameSpaNozzleItemView> m_NozzleView;
  bool m_IsDragRotating = false;
  bool m_InDragNozzle = false;
};

}  // namespace Game
