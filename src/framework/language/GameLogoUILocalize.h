#pragma once

#include "engine/canvas/Image.h"

namespace Brisel {

// The game's name as a picture: in Chinese on a Chinese device, else in English.
class GameLogoUILocalize : public Engine::Component {
 public:
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<Engine::Image> m_Image;
  Engine::Ref<Engine::Sprite> m_English;
  Engine::Ref<Engine::Sprite> m_Chinese;
  Engine::Ref<Engine::Sprite> m_Traditional;  // none: as m_Chinese
};

}  // namespace Brisel
