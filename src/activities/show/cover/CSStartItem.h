#pragma once

#include "framework/buttons/ZunaUINormalButton.h"

namespace Engine {
class Text;
}
namespace Brisel {
class ZunaDressStateModel;
}

namespace Game {

class GameButtonStateControl;

// A theme to pick for the cover. Some are behind a video, and pay twice as much.
class CSStartItem : public Brisel::ZunaUINormalButton {
 public:
  using Self = Engine::Ref<CSStartItem>;

  std::function<void(Self)> onPhotoClick = [](const auto&) {};

  int PhotoIndex() const { return coverIndex; }
  bool NeedLockState() const { return needLock; }
  const std::string& ItemThemeID() const { return itemId; }
  const Engine::Ref<GameButtonStateControl>& StateControl() const { return m_StateControl; }

  void SetSelect(bool selected);
  void InitPosition();  // above the screen
  void Show();          // comes down to its place

  void OnClick() override;

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void InitLock();

  int coverIndex = 0;
  bool needLock = false;
  std::string itemId;  // the theme's name
  Engine::Ref<Engine::GameObject> selectImage, normalImage;
  Engine::Ref<Engine::Text> coinText;
  Engine::Vector3 m_StartPositon;
  Engine::Ref<Brisel::ZunaDressStateModel> dressStateModel;
  Engine::Ref<GameButtonStateControl> m_StateControl;
};

}  // namespace Game
