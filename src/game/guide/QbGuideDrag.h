#pragma once

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Engine {
class Image;
class Sprite;
}  // namespace Engine

namespace Game {

// A hand that takes hold of something and draws it along.
class QbGuideDrag : public Engine::Component {
 public:
  void Play(const Engine::Vector3& startPos, const Engine::Vector3& endPos, bool loop);
  void Stop();

  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine DragCoroutine();

  Engine::Ref<Engine::Image> m_HandeImage;
  std::vector<Engine::Ref<Engine::Sprite>> m_SpriteList;
  bool FingerLoop = false;
  Engine::Vector3 FingerStartPos, FingerEndPos;
};

}  // namespace Game
