#include "game/guide/Guidemove.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/render/Camera.h"
#include "framework/util/QbTool.h"

namespace Game {

void Guidemove::WhenStarted() {
  Component::WhenStarted();
  Follow();
}

void Guidemove::LateEachFrame() { Follow(); }

void Guidemove::Follow() {
  if (!followTrans) return;
  const Engine::Vector3 pixel = Brisel::QbTool::GetSceneToScreenPos(followTrans->Position());
  const float factor = Engine::ScreenSize().y / Engine::Canvas::Height;
  dynamic_cast<Engine::RectTransform&>(GetTransform()).SetAnchoredPosition({pixel.x / factor, pixel.y / factor});
}

void Guidemove::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("followTrans", followTrans);
}

}  // namespace Game
