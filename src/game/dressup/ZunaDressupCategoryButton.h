#pragma once

#include "framework/lists/TabButton.h"

namespace Game {

class ZunaDressupData;
struct ZunaDressupCategoryBtnClickSignal;
struct ZunaDressupCategoryData;

// A tab of a shop: one kind of things to wear.
class ZunaDressupCategoryButton : public Brisel::TabButton {
 public:
  static Engine::Ref<ZunaDressupCategoryButton> Create(const std::string& categoryId,
                                                       const Engine::Ref<Engine::Transform>& parent);

  void InitInfo(const std::string& categoryId);
  const ZunaDressupCategoryData& CategoryData() const { return *m_CategoryData; }

  void OnClick() override;

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  using Tab = Engine::Ref<ZunaDressupCategoryButton>;

  const Brisel::TabPictures& Pictures() const override;
  void OnCategoryBtnClick(Tab clicked);

  Engine::Ref<ZunaDressupCategoryBtnClickSignal> categoryBtnClickSignal;
  Engine::Ref<ZunaDressupData> dressupData;

  const ZunaDressupCategoryData* m_CategoryData = nullptr;
};

}  // namespace Game
