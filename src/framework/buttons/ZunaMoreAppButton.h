#pragma once

// The way to the publisher's other games. It waits below the screen until there is something to show, slides in, and
// shows one icon after the other.

#include "framework/buttons/ZunaUINormalButton.h"

namespace Engine {
class RawImage;
class StartedRoutine;
class Texture;
}  // namespace Engine

namespace Brisel {

class ZunaMoreAppButton : public ZunaUINormalButton {
 public:
  // Once it was shown and hidden, it stays hidden.
  void OnMoreAppsButtonShowOrHide(bool pIsShow);

  void OnClick() override;
  void WhenEnabled() override;
  void WhenStarted() override;
  void WhenDisabled() override;
  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void LoadIcons();
  void ShowIcons();
  Engine::Routine DisplayImage();
  Engine::Routine ChangColor(bool pIsClear);

  Engine::Ref<Engine::RawImage> mIconRawTexture;
  std::vector<Engine::Ref<Engine::Texture>> iconTexturesList;  // without any, those of the resources
  std::size_t curDiplayIconIndex = 0;
  std::string iconPathPrefix = "icon_moreapps_";
  std::int32_t iconNumLimit = 10;
  Engine::Ref<Engine::StartedRoutine> displayImageCoro;
  Engine::Vector3 showPosVec = {-61, 50, 0};
  Engine::Vector3 hidePosVec = {-61, -110, 0};
  Engine::Ref<Engine::Transform> mTargetTransform;  // what slides; by itself the button
  bool mIsNeedShow = true;
  bool hideIfNotReady = true;
  float checkTime = 0;
  bool m_IsReady = false;  // to show its icons
};

}  // namespace Brisel
