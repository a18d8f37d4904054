#pragma once

#include "engine/world/Component.h"

namespace Quillo {

// Work that a scene waits for before it starts.
class ISceneEntry {
 public:
  virtual ~ISceneEntry() = default;
  virtual bool Done() const = 0;
};

// Derived entries set `_done` when they have finished.
class SceneEntry : public Engine::Component, public ISceneEntry {
 public:
  bool Done() const override { return _done; }

 protected:
  bool _done = false;
};

}  // namespace Quillo
