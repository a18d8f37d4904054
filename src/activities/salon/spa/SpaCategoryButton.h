#pragma once

#include <functional>

#include "activities/salon/spa/SpaCategory.h"
#include "framework/lists/ZunaScrollDragButton.h"

namespace Game {

// A step of the facial in the list at the edge.
class SpaCategoryButton : public Brisel::ZunaScrollDragButton {
 public:
  std::function<void(const Engine::Ref<SpaCategoryButton>&)> onCategoryClick;

  static Engine::Ref<SpaCategoryButton> Create(SpaCategory category, const Engine::Ref<Engine::Transform>& parent);

  SpaCategory Category() const { return m_Category; }
  void SetSelected(bool selected);
  void SetFinished(bool finished);

  bool IsTouchEnabled() const override;
  void OnClick() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void InitInfo(SpaCategory category);

  SpaCategory m_Category = SpaCategory::None;
  bool InSelected = false;
  Engine::Ref<Engine::GameObject> m_SelectImage;
  Engine::Ref<Engine::GameObject> m_FinishedObj;
  Engine::Ref<Engine::Image> m_Icon;
};

}  // namespace Game
