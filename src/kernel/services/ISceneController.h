/*
 * Lets a scene take part in its own closing: exits can be added to it, and it is told to prepare,
 * asked whether it is ready, and told that it closes. It also gives out the dispatcher and the
 * factories that work for the scene uses.
 */
#pragma once

#include <string>

#include "engine/world/Ref.h"
#include "kernel/app/ITransform.h"

namespace Quillo {

class ICoroutineFactory;
class IDispatcher;
class ISceneExit;
class ITaskFactory;

// A scene's side of a scene change.
class ISceneController : public ITransform {
 public:
  virtual std::string SceneName() const = 0;
  virtual Engine::Ref<IDispatcher> Dispatcher() = 0;
  virtual bool AddExit(const Engine::Ref<ISceneExit>& sceneExit) = 0;  // false when refused
  virtual void PrepareToUnload() = 0;
  virtual bool ReadyToUnload() const = 0;
  virtual void OnSceneClosing() = 0;
  virtual Engine::Ref<ITaskFactory> GetTaskFactory() = 0;
  virtual Engine::Ref<ICoroutineFactory> GetCoroutineFactory() = 0;
};

}  // namespace Quillo
