// Nine dressed girls who walk on a stage, as full as the contest ever gets; and what plain OpenGL calls need for the
// same triangles. The processor time is that of all cores.

#include <benchmark/benchmark.h>

#include "bench/PlainCalls.h"
#include "engine/device/Window.h"
#include "engine/render/Room.h"
#include "tests/characters/GirlsGame.h"

using namespace Engine;

namespace {

const std::string folder = std::filesystem::temp_directory_path() / "velvet-crowd-bench";

struct Evening {
  GirlsGame game{folder};
  Ref<GameObject> stage;

  Evening() {
    Window::Open({.width = 1366, .height = 768, .offscreen = true, .title = ""});
    SetDrawing(false);
    Resources::SetFolders({"content/resources", "tests/content/resources"});
    Frames(90);  // until its first scene stands
    stage = Instantiate(LoadResource<GameObject>("catwalk/Crowd"));
    Instantiate(LoadResource<GameObject>("Scene/free_style"))
        ->GetTransform()
        .SetParent(&stage->FindBelow("m_SceneTranParent")->GetTransform(), Keep::LocalValues);
    Frames(90);  // they dress
    DrawFrame();
  }

  void Frames(int count) {
    for (; count > 0; --count) game.Frame();
  }
};

void Crowd(benchmark::State& state) {
  Evening evening;
  for (auto _ : state) {
    evening.game.Frame();
    DrawFrame();
  }
  state.counters["calls"] = DrawCallCount();
}
BENCHMARK(Crowd)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

void CrowdInPlainCalls(benchmark::State& state) {
  Evening evening;
  const Ref<Camera> camera = Camera::Main();
  PlainCalls plain(*camera);
  for (const Renderer* renderer : Renderer::Enabled()) {
    if (!(camera->cullingMask >> renderer->Object().Layer() & 1)) continue;
    const Vector3 middle = renderer->WorldBounds().Center();
    const Vector3 above = middle + camera->GetTransform().Rotation() * Vector3(0, 1, 0);
    // As the engine chooses: below 330 pixels a metre the lighter version is drawn.
    const bool small = camera->WorldToScreen(above).y - camera->WorldToScreen(middle).y < 330;
    plain.Add(*renderer, small && renderer->GetMesh() && renderer->GetMesh()->lighter);
  }
  for (auto _ : state) plain.Draw();
  state.counters["triangles"] = plain.Triangles();
}
BENCHMARK(CrowdInPlainCalls)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

}  // namespace
