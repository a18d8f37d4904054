#pragma once

#include "engine/world/Component.h"

namespace Engine {
class Image;
class Sprite;
}  // namespace Engine

namespace Game {

// A hand that takes a tool and slides to her face, over and over.
class MakeupGestureControl : public Engine::Component {
 public:
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine Show();
  void SetVisible(bool visible);  // with the tool in the hand

  float m_Time = 1;                                    // for each picture
  std::vector<Engine::Ref<Engine::Sprite>> m_Sprites;  // of the hand
  Engine::Ref<Engine::Transform> m_ToPos;
  Engine::Ref<Engine::Image> mImage;
};

}  // namespace Game
