#pragma once

#include "framework/buttons/ZunaUINormalButton.h"

namespace Engine {
class Text;
}

namespace Brisel {

// For developers: forgets all that the player has, as before the first start. Without their debug switches it is gone.
class ZunaResetButton : public ZunaUINormalButton {
 public:
  void OnRegister() override;
  void OnClick() override;

 private:
  Engine::Ref<Engine::Text> nameText;
};

}  // namespace Brisel
