#pragma once

// Shows pictures for as long as it has tasks to do. The kernel's start-up is one of them.

#include "kernel/tasks/TaskQueue.h"

namespace Engine {
class Camera;
class Image;
class Material;
class Sprite;
}  // namespace Engine

namespace Quillo {

class CaptureCamera;
class ShaderProcessor;

struct SplashScreenSegment {
  Engine::Ref<Engine::Sprite> sprite;
  float delay = 0;  // seconds to show it

  void Fields(Engine::Archive& fields);
};

// How one picture goes over into the next. The material gets the old one as "_tex1" and the time as "_now".
struct Transition {
  Engine::Ref<Engine::Material> effect;
  float duration = 2;

  void Fields(Engine::Archive& fields);
};

class SplashScreen : public TaskQueue {
 public:
  bool autoFit = true;  // fills the view from top to bottom
  std::vector<SplashScreenSegment> segments;
  bool cyclic = false;
  Transition transition;

  Engine::Event<> Done;

  bool TasksPending() const { return Count() > 0; }
  void ManualStart() override;

  void WhenCreated() override;
  void WhenStarted() override;
  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void FindCamera();
  void PrepareTransition();
  Engine::Routine Show();
  void SetSprite(const Engine::Ref<Engine::Sprite>& sprite);
  Engine::Routine ShowSegments();
  float ShowSegment(const SplashScreenSegment& segment);  // answers how long it stays

  Engine::Ref<Engine::Camera> _camera;
  Engine::Ref<Engine::Image> _renderer;
  Engine::Ref<CaptureCamera> _captureCamera;
  Engine::Ref<ShaderProcessor> _processor;
  std::size_t _splashIndex = 0;
  int _shown = 0;
  float _switchTime = 0;
  int _loggerModule = 0;
};

}  // namespace Quillo
