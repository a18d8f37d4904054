#pragma once

// The engine with a world of its own for each test, in frames of 1/30 s, with the log in `lines`.

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/device/Window.h"
#include "engine/world/Resources.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "tests/engine/Lines.h"

class EngineTest : public testing::Test {
 protected:
  EngineTest() {
    Engine::StartEngine();
    if (Engine::Window::IsOpen()) Engine::Window::Resize(1366, 768);  // whatever size an earlier test has left
  }
  ~EngineTest() override {
    Engine::ResetRun();
    Engine::Resources::SetFolders({"content/resources"});
  }

  void Frame() { world.Frame(Engine::TicksPerSecond / 30); }
  void Frames(int count) {
    for (int i = 0; i < count; ++i) Frame();
  }

  Lines quiet;
  Engine::World world;
};
