#pragma once

#include "characters/dress/ZunaRoleDressItemHolder.h"
#include "ui/views/GameView.h"

namespace Brisel {
class ZunaRoleControl;
class ZunaScrollControl;
}  // namespace Brisel

namespace Game {

class ZunaDressupCategoryButton;
class ZunaDressupItemButton;
struct ZunaDressupCategoryBtnClickSignal;
struct ZunaDressupCategoryData;

// The shelves of a shop: a column of tabs, and the things of the chosen one.
class ZunaDressupUIControl : public Quillo::GameView {
 public:
  void Init(const std::string& sceneKey) { InitCategories(sceneKey); }
  void InitCategories(const std::string& sceneKey);  // for the girl who is dressed now
  std::vector<std::string> GetCategoryList(const std::string& sceneKey) const;

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void OnCategoryBtnClick(Engine::Ref<ZunaDressupCategoryButton> tab);
  Engine::Routine UpdateCategory(std::string sceneKey);
  void InitCategoryItems(const ZunaDressupCategoryData& category);

  Engine::Ref<ZunaDressupCategoryBtnClickSignal> categoryBtnClickSignal;
  Engine::Ref<Brisel::ZunaRoleControl> roleControl;

  Engine::Ref<Brisel::ZunaScrollControl> m_CategoryScroll;
  Engine::Ref<Brisel::ZunaScrollControl> m_ItemScroll;
  Brisel::ZunaRoleDressItemDic m_CategoryDic;  // of this shop
  std::vector<Engine::Ref<ZunaDressupItemButton>> m_ItemButtons;
};

}  // namespace Game
