// What the world costs, beside plain loops that do the same work.

#include <benchmark/benchmark.h>

#include <memory>

#include "engine/Engine.h"
#include "engine/world/Transform.h"
#include "engine/world/World.h"

using namespace Engine;

namespace {

// Overrides the frame hook, while the type below leaves it alone. Running the same benchmark with
// both separates the cost of calling hooks from that of merely having objects.
struct Counter : Component {
  int frames = 0;
  void EachFrame() override { ++frames; }
};
struct Quiet : Component {};

// The hook is virtual and each object is allocated on its own, so the bound pays for the same kind
// of call as a component.
struct Plain {
  virtual ~Plain() = default;
  virtual void EachFrame() { ++frames; }
  int frames = 0;
};

void FrameHooksBound(benchmark::State& state) {
  std::vector<std::unique_ptr<Plain>> objects;
  for (int i = 0; i < 10'000; ++i) objects.push_back(std::make_unique<Plain>());
  for (auto _ : state)
    for (const auto& object : objects) object->EachFrame();
}
BENCHMARK(FrameHooksBound);

template <class T>
void Frames(benchmark::State& state) {
  World world;
  for (int i = 0; i < 10'000; ++i) GameObject::Create("each")->Add<T>();
  // Takes the first frame of the new objects out of the measurement.
  world.Frame(1);
  for (auto _ : state) world.Frame(1);
}
BENCHMARK(Frames<Counter>)->Name("FrameHooks");
BENCHMARK(Frames<Quiet>)->Name("ObjectsWithoutFrameHook");

struct Row : Component {
  std::string title = "a list row";
  std::int32_t price = 100;
  Ref<GameObject> icon;
  void Fields(Archive& fields) override { fields("title", title)("price", price)("icon", icon); }
};

// The largest popup of the game: 100 rows of five objects.
void InstantiatePopup(benchmark::State& state) {
  World world;
  const auto popup = GameObject::CreateRect("popup");
  for (int i = 0; i < 100; ++i) {
    const auto row = GameObject::CreateRect("row", &popup->GetTransform());
    row->Add<Row>();
    for (int j = 0; j < 4; ++j) {
      const auto part = GameObject::CreateRect("part", &row->GetTransform());
      // Each part points back at its row, so the popup holds 400 references to objects within
      // itself. With its root it has 501 objects.
      part->Add<Row>()->icon = row;
    }
  }
  for (auto _ : state) {
    // Copying and the call to destroy are timed together. The frame that follows runs with the
    // clock stopped, so its work is not counted.
    Instantiate(popup)->Destroy();
    state.PauseTiming();
    world.Frame(1);
    state.ResumeTiming();
  }
}
BENCHMARK(InstantiatePopup)->Unit(benchmark::kMillisecond);

}  // namespace
