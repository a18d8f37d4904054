#pragma once

#include "framework/lists/TabPictures.h"
#include "framework/lists/ZunaScrollDragButton.h"

namespace Brisel {

// A tab in a list of tabs. The selected one has nothing more to show and takes no finger.
class TabButton : public ZunaScrollDragButton {
 public:
  void ChangeStatus();  // shows whether it is selected

  bool IsTouchEnabled() const override;
  void Fields(Engine::Archive& fields) override;

 protected:
  virtual const TabPictures& Pictures() const = 0;

  bool m_IsSelect = false;

 private:
  Engine::Ref<Engine::Image> m_CategoryIcon;
  Engine::Ref<Engine::Image> m_CategoryBG;
};

}  // namespace Brisel
