#pragma once

// The shower that rinses foam and cream off. It waits out of sight, comes beside her face, and sprays while it is held.

#include <functional>

#include "activities/salon/spa/SpaCategory.h"
#include "engine/values/Vector.h"
#include "ui/views/GameView.h"

namespace Brisel {
class ZunaMakeupBrush;
}
namespace Engine {
class Collider;
class Material;
class Texture;
}  // namespace Engine

namespace Game {

class ZunaMakeupShowerhead;
struct SpaCategorySignal;
struct SpaNextSignal;

class GameSpaNozzleItemView : public Quillo::GameView {
 public:
  using Action = std::function<void()>;  // may be none

  Engine::Vector3 showPos = {0.14f, 1.097f, 0.381f};

  void Show(Action endAction);
  void Hide(Action endAction);
  void SetCategory(SpaCategory category) { m_Category = category; }
  void ShowOrHidePlateEvent(bool pShow, SpaCategory pCategoryType);  // that step begins: her face is dry
  bool IsTouched(Engine::Vector2 screenPos) const;
  void DragStart();
  void OnDrag(Engine::Vector2 pScreenPos);
  void DragEnd();

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void OnChangeCategory(SpaCategory category);
  void MoveTo(const Engine::Vector3& pos, Action endAction);
  Engine::Routine Move(Engine::Vector3 pos, Action endAction);
  void InitPaintData();
  void InitEraseData();
  void ProcessMakeupUpdate(const Engine::Vector3& pPropPoint);
  void CheckHitOverPos(Engine::Vector2 pTargetPos);
  void SetWater(float alpha);

  Engine::Ref<SpaCategorySignal> m_CategorySignal;
  Engine::Ref<SpaNextSignal> m_NextSingal;
  Engine::Vector3 hidePos = {-0.6f, 1.097f, 0.381f};
  float offset = 0.42f;    // from the camera, while it is held
  float durationTime = 0;  // before that game time it rinses nothing
  SpaCategory m_Category = SpaCategory::None;
  Engine::Ref<ZunaMakeupShowerhead> waterShowerhead;
  Engine::Ref<Engine::Texture> eraseMask;
  Engine::Ref<Brisel::ZunaMakeupBrush> m_ZunaMakeupBrush;
  Engine::Ref<Engine::Material> waterMat;  // drops on the face that is rinsed first
  Engine::Ref<Engine::Collider> m_Collider;
  Engine::Ref<Engine::StartedRoutine> m_Moving;
  bool isCategoryFinished = false;
  bool m_IsHeld = false;
  Engine::Vector3 lastPoint;
};

}  // namespace Game
