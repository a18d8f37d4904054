/*
 * Shows a series of sprites while the inherited task queue works, and raises Done once no task is
 * pending. WhenStarted finds the image and camera and prepares the optional transition.
 * ManualStart then starts the Show routine and the queue. ShowSegments changes the sprites and
 * notes the time in _switchTime, from which EachFrame drives the transition material.
 */
#include "kernel/app/SplashScreen.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/render/Camera.h"
#include "engine/render/Material.h"
#include "engine/render/RenderTexture.h"
#include "engine/render/Sprite.h"
#include "engine/world/World.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/util/CaptureCamera.h"
#include "kernel/util/ShaderProcessor.h"
#include "kernel/util/TransformExtensions.h"

namespace Quillo {

void SplashScreenSegment::Fields(Engine::Archive& fields) { fields("sprite", sprite)("delay", delay); }
void Transition::Fields(Engine::Archive& fields) { fields("effect", effect)("duration", duration); }

void SplashScreen::Fields(Engine::Archive& fields) {
  TaskQueue::Fields(fields);
  fields("autoFit", autoFit)("segments", segments)("cyclic", cyclic)("transition", transition);
}

void SplashScreen::WhenCreated() { _loggerModule = CoreLogger::RegisterModule("SplashScreen"); }

void SplashScreen::WhenStarted() {
  _renderer = Get<Engine::Image>();
  // The camera has to be found first, as PrepareTransition captures from it and puts the processor
  // on its object.
  FindCamera();
  if (transition.effect) PrepareTransition();
  TaskQueue::WhenStarted();
}

void SplashScreen::FindCamera() {
  // Searching from the parent also finds a camera that stands beside this object, not only below
  // it.
  const Engine::GameObject* around = Object().Parent() ? Object().Parent() : &Object();
  _camera = around->GetBelow<Engine::Camera>();
  if (!_camera) _camera = Engine::GameObject::Create("Splash_Camera")->Add<Engine::Camera>();
  _camera->orthographic = true;
  _camera->GetTransform().SetPosition({0, 0, -1});
  if (const auto canvas = GetAbove<Engine::Canvas>()) canvas->SetCamera(_camera);
}

void SplashScreen::PrepareTransition() {
  _captureCamera = Engine::Make<CaptureCamera>(_camera);
  _processor = GameObjectExtensions::AddMissingComponent<ShaderProcessor>(_camera->Object());
  // Works on a copy, so the values set below do not change the shared effect.
  _processor->material = transition.effect->Copy();
  _processor->material->SetTexture("_tex1", _captureCamera->Texture());
  _processor->material->SetFloat("_startTime", 0);
  _processor->material->SetFloat("_endTime", transition.duration);
  // Begins equal to _endTime, and EachFrame leaves it there until a first switch sets _switchTime.
  _processor->material->SetFloat("_now", transition.duration);
}

void SplashScreen::EachFrame() {
  if (_processor && _switchTime > 0) _processor->material->SetFloat("_now", Engine::TheWorld().Time() - _switchTime);
}

void SplashScreen::ManualStart() {
  // Show runs beside the queue and learns of its progress through TasksPending.
  StartRoutine(Show());
  TaskQueue::ManualStart();
}

Engine::Routine SplashScreen::Show() {
  const int tasks = Count();
  SetSprite(nullptr);
  CoreLogger::LogDebug(_loggerModule, "starting with {0} sprites and {1} tasks...", segments.size(), tasks);
  // ShowSegments indexes the list and divides by its size, so an empty list must not get there.
  if (segments.empty()) {
    while (TasksPending()) co_await Engine::EndOfFrame();
    CoreLogger::LogDebug(_loggerModule, "finished with 0 sprites and {0} tasks", tasks);
  } else {
    co_await ShowSegments();
    CoreLogger::LogDebug(_loggerModule, "done showing {0} sprites out of {1}, with {2} tasks", _shown, segments.size(),
                         tasks);
  }
  Done.Raise();
}

Engine::Routine SplashScreen::ShowSegments() {
  // Checked only between segments: if the tasks end after 1 second of a 3 second stay, the sprite
  // remains for the full 3.
  while (TasksPending()) {
    // Captured before the sprite changes, so the texture holds the outgoing picture.
    if (_captureCamera) _captureCamera->Capture();
    // With no sprite showing yet there is nothing to change from, so the first one sets no switch
    // time.
    if (_renderer && _renderer->GetSprite()) _switchTime = Engine::TheWorld().Time();
    // Gives up a frame on each pass, without which a stay of 0 would loop forever while tasks are
    // pending.
    co_await Engine::NextFrame();
    if (const float stays = ShowSegment(segments[_splashIndex]); stays > 0) co_await Engine::Seconds(stays);
    ++_shown;
    const std::size_t next = _splashIndex + 1;
    // With 3 segments, index 2 is followed by 3 % 3 = 0 when cyclic; otherwise min(3, 2) = 2 stays
    // on the last.
    _splashIndex = cyclic ? next % segments.size() : std::min(next, segments.size() - 1);
  }
}

// Without a sprite an image is a white rectangle, which nobody wants to see first.
void SplashScreen::SetSprite(const Engine::Ref<Engine::Sprite>& sprite) {
  if (!_renderer) return;
  _renderer->SetSprite(sprite);
  _renderer->SetEnabled(bool(sprite));
}

float SplashScreen::ShowSegment(const SplashScreenSegment& segment) {
  // The sprite already showing needs no change and no wait.
  if (!_renderer || _renderer->GetSprite() == segment.sprite) return 0;
  CoreLogger::LogDebug(_loggerModule, "setting new sprite");
  SetSprite(segment.sprite);
  if (autoFit && segment.sprite) {
    const Engine::Vector2 size = segment.sprite->NativeSize();
    // Fills the canvas height and keeps the proportions: a 200 by 100 sprite becomes twice as wide
    // as the canvas is high.
    _renderer->Rectangle().SetSize({Engine::Canvas::Height * size.x / size.y, Engine::Canvas::Height});
  }
  // The stay covers at least the transition: a delay of 1 with a duration of 2 gives 2 seconds.
  return _processor ? std::max(segment.delay, transition.duration) : segment.delay;
}

}  // namespace Quillo
