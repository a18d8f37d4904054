#pragma once

#include "framework/lists/ZunaScrollDragButton.h"

namespace Game {

class ZunaDressupData;
struct ZunaDressupCategoryBtnClickSignal;
struct ZunaDressupCategoryData;

// A tab of a shop: one kind of things to wear.
class ZunaDressupCategoryButton : public Brisel::ZunaScrollDragButton {
 public:
  static Engine::Ref<ZunaDressupCategoryButton> Create(const std::string& categoryId,
                                                       const Engine::Ref<Engine::Transform>& parent);

  void InitInfo(const std::string& categoryId);
  const ZunaDressupCategoryData& CategoryData() const { return *m_CategoryData; }
  void ChangeStatus();

  bool IsTouchEnabled() const override;
  void OnClick() override;

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Tab = Engine::Ref<ZunaDressupCategoryButton>;

  void OnCategoryBtnClick(Tab clicked);

  Engine::Ref<ZunaDressupCategoryBtnClickSignal> categoryBtnClickSignal;
  Engine::Ref<ZunaDressupData> dressupData;

  Engine::Ref<Engine::Image> m_Icon;
  Engine::Ref<Engine::Image> m_BG;
  const ZunaDressupCategoryData* m_CategoryData = nullptr;
  bool m_IsSelected = false;
};

}  // namespace Game
