/*
 * Lays out the panel once, when the component starts, by comparing the window's height and width;
 * a later turn of the screen is not followed here.
 */
#include "services/social/SocialNotConnectedCanvas.h"

#include "engine/device/Console.h"
#include "engine/device/Window.h"

namespace Quillo {

void SocialNotConnectedCanvas::WhenStarted() {
  Component::WhenStarted();
  const bool upright = Engine::Window::Height() > Engine::Window::Width();
  Engine::Log(std::string("SocialNotConnectedCanvas::Start: screen orientation is ") +
              (upright ? "Portrait" : "LandscapeLeft"));
  // In an upright window of 1000 by 2000 the panel spans 100 to 900 across and 600 to 1400 in
  // height. A square window takes the wide layout.
  if (upright)
    mainPanelRectTransform->SetAnchors({0.1f, 0.3f}, {0.9f, 0.7f});
  else
    mainPanelRectTransform->SetAnchors({0.2f, 0.2f}, {0.8f, 0.8f});
  mainPanelRectTransform->SetOffsetMin({0, 0});
  mainPanelRectTransform->SetOffsetMax({0, 0});
}

void SocialNotConnectedCanvas::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("mainPanelRectTransform", mainPanelRectTransform);
}

}  // namespace Quillo
