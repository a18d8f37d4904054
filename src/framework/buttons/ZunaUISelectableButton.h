#pragma once

#include "framework/buttons/ZunaUINormalButton.h"

namespace Brisel {

// A button that may be selected, with looks of its own for that.
class ZunaUISelectableButton : public ZunaUINormalButton {
 public:
  bool IsSelected() const { return m_IsSelected; }
  void SetIsSelected(bool selected);

  void OnRegister() override;
  void SwitchSpriteOnPress(bool press) override;
  void Fields(Engine::Archive& fields) override;

 protected:
  bool m_IsSelected = false;
  bool m_HideMainOnSelected = true;              // the main image
  Engine::Ref<Engine::GameObject> m_SelectGo;    // shows while it is selected
  ZunaOptionalSpriteProperty selectPressSprite;  // counts only beside a press sprite
  Engine::Ref<Engine::Image> m_SelectImage;
  Engine::Ref<Engine::Sprite> m_OriginSelectSprite;
};

}  // namespace Brisel
