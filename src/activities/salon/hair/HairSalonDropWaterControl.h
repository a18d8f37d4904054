#pragma once

#include "engine/world/Component.h"

namespace Engine {
class Image;
class RectTransform;
}  // namespace Engine

namespace Game {

// A drop that runs down washed hair, again and again.
class HairSalonDropWaterControl : public Engine::Component {
 public:
  float hzTime = 2;  // seconds between two

  void WhenCreated() override;
  void EachFrame() override;
  void WhenDisabled() override;

 private:
  void Fall();

  Engine::Ref<Engine::Image> img;
  Engine::Ref<Engine::RectTransform> imgRect;
  float hasTime = 0;
  bool running = false;
};

}  // namespace Game
