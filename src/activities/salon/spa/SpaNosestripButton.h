#pragma once

#include <functional>

#include "activities/salon/spa/SpaDragButton.h"

namespace Game {

// A strip for the nose: it wants a moment there, and then a pull.
class SpaNosestripButton : public SpaDragButton {
 public:
  std::function<void()> OnDragEnd;
  std::function<void(bool inUsing)> OnMoveEnd;  // whether it is now on the nose

  const Engine::Vector3& NosePlace() const { return EndPos; }
  float GetProcessBarValue() const;  // 0 to 1, and 0 when it is not shown
  void SetProcessBarValue(float pValue);
  void PrepareRemove(const Engine::Ref<Engine::Transform>& posTrans);

  bool IsTouchEnabled() const override { return canDrag && SpaDragButton::IsTouchEnabled(); }
  void OnClick() override;
  void OnQbDragEnd(Engine::PointerData eventData) override;
  void Fields(Engine::Archive& fields) override;
  void Done() { Finish(SpaCategory::Nosestrip); }

 protected:
  void StartWork() override;
  void EndWork() override;

 private:
  Engine::Routine PasteOn();
  Engine::Routine WaitForRemve();
  Engine::Routine Remove();
  Engine::Routine MoveTo(Engine::Vector3 pos, float scale);

  Engine::Vector3 EndPos = {-64, 340, 0};  // on the nose, beside the shelf
  bool InUsing = false;
  bool canDrag = true;
  Engine::Ref<Engine::Transform> m_TrayPlace;
  Engine::Ref<Engine::StartedRoutine> m_Waiting;
  Engine::Ref<Engine::Image> m_ProcessImage;
  Engine::Ref<Engine::Image> m_Picture;
};

}  // namespace Game
