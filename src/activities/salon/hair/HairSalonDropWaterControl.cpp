#include "activities/salon/hair/HairSalonDropWaterControl.h"

#include "engine/canvas/Image.h"
#include "engine/motion/Tween.h"
#include "engine/world/World.h"
#include "framework/util/QbTool.h"

namespace Game {

using Engine::Tween;

void HairSalonDropWaterControl::WhenCreated() {
  Component::WhenCreated();
  img = Get<Engine::Image>();
  imgRect = Get<Engine::RectTransform>();
  Brisel::QbTool::SetImageAlpha(img, 0);
}

void HairSalonDropWaterControl::EachFrame() {
  if (running) return;
  hasTime += Engine::TheWorld().FrameTime();
  if (hasTime >= hzTime) Fall();
}

void HairSalonDropWaterControl::Fall() {
  running = true;
  Brisel::QbTool::SetImageAlpha(img, 1);
  imgRect->SetAnchoredPosition({});
  Tween::MoveAnchored(imgRect, {0, -300, 0}, 0.3f).Then([this] {
    Brisel::QbTool::SetImageAlpha(img, 0);
    running = false;
    hasTime = 0;
  });
}

void HairSalonDropWaterControl::WhenDisabled() {
  Component::WhenDisabled();
  Tween::Cancel(*this);
  Object().Destroy();
}

}  // namespace Game
