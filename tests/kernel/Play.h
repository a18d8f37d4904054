#pragma once

// A world of its own for each test, with frames of 1/30 s on all clocks and the log in `lines`.

#include <gtest/gtest.h>

#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "tests/engine/Lines.h"

class Play : public testing::Test {
 protected:
  Play() : world(new Engine::World) {
    seconds = 0;
    Engine::SetRealClock([] { return seconds; });
  }
  ~Play() override {
    delete world;
    Engine::ResetRun();
    Engine::SetRealClock(nullptr);
  }

  void Frame() {
    seconds += 1.0 / 30;
    world->Frame(Engine::TicksPerSecond / 30);
  }
  void Frames(int count) {
    for (int i = 0; i < count; ++i) Frame();
  }
  template <class T>
  Engine::Ref<T> Make(const std::string& name) {
    return Engine::GameObject::Create(name)->Add<T>();
  }
  static int Count(const std::string& part) {
    int count = 0;
    for (const std::string& line : lines) count += line.find(part) != std::string::npos;
    return count;
  }

  inline static double seconds = 0;
  Lines log;
  Engine::World* world;
};
