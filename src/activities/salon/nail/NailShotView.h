#pragma once

#include "framework/popups/ZunaGenericPopupBase.h"

namespace Brisel {
struct SaveImageSignal;
}
namespace Engine {
class Image;
}

namespace Game {

// A photo of her hand, which the player may keep in the album.
class NailShotView : public Brisel::ZunaGenericPopupBase {
 public:
  void OnButtonClickWithButtonId(Brisel::ZunaUIButtonID buttonID) override;
  void ClosePopup() override;

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void Shoot();

  Engine::Ref<Engine::Image> m_Picture;
  Engine::Ref<Brisel::SaveImageSignal> m_SavePhotoSingal;
  std::string m_SavePath;
  bool inSave = false;
};

}  // namespace Game
