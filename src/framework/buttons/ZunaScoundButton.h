#pragma once

#include "framework/buttons/ZunaUINormalButton.h"

namespace Brisel {

// Switches all sound of this run on and off, and shows which it is.
class ZunaScoundButton : public ZunaUINormalButton {
 public:
  void UpdateSprite();

  void OnClick() override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<Engine::Image> m_IconImage;  // by itself that of the button
  Engine::Ref<Engine::Sprite> OnSprite;
  Engine::Ref<Engine::Sprite> OffSprite;
};

}  // namespace Brisel
