// What moves in a frame: three girls, a screen full of tweens, a finger's ray on a face. The bound's name ends in
// "Bound".

#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/physics/MeshCollider.h"
#include "engine/render/Model.h"
#include "engine/world/World.h"

using namespace Engine;
using benchmark::DoNotOptimize;

namespace {

// Resources are found only once the folders are set, so a benchmark makes its stage before it
// loads anything.
struct Stage {
  Stage() {
    StartEngine();
    Resources::SetFolders({"content/resources"});
  }
  World world;
};

// Each girl has her own skeleton and animator. They are stepped directly by a thirtieth of a
// second, so the rest of a world's frame is not in the time.
void AnimateThreeGirls(benchmark::State& state) {
  Stage stage;
  std::vector<Ref<Animator>> girls;
  for (const char* number : {"1", "2", "3"}) {
    const auto skeleton = LoadResource<GameObject>(std::string("characters/clips/player_0") + number);
    girls.push_back(Instantiate(skeleton)->Add<Animator>());
    girls.back()->SetController(LoadResource<AnimatorController>(std::string("dress_player0") + number + "_animator"));
    girls.back()->Play("com_walk");
  }
  for (auto _ : state)
    for (const Ref<Animator>& girl : girls) girl->Step(1 / 30.0f);
}
BENCHMARK(AnimateThreeGirls)->Unit(benchmark::kMicrosecond);

void AnimateThreeGirlsBound(benchmark::State& state) {
  // Three skeletons of 61 joints make 183 turns to blend in each pass.
  constexpr std::size_t joints = 3 * 61;
  std::vector<Quaternion> from(joints, Quaternion::FromAngles({10, 20, 30})), to(joints, Quaternion()), pose(joints);
  float part = 0;
  for (auto _ : state) {
    // The part climbs by 0.03 to about 1.02, and the pass after that begins again at 0. A changing
    // part keeps the work from being the same in each pass.
    part = part > 1 ? 0 : part + 0.03f;
    for (std::size_t i = 0; i < joints; ++i) pose[i] = Quaternion::Slerp(from[i], to[i], part);
    DoNotOptimize(pose.data());
  }
}
BENCHMARK(AnimateThreeGirlsBound)->Unit(benchmark::kMicrosecond);

// The tweens are started before the loop, so only running them is timed. With 0 of them the bare
// frame is measured; the difference from the run with 100 is what the tweens cost.
void FrameWithTweens(benchmark::State& state) {
  Stage stage;
  for (std::int64_t i = 0; i < state.range(0); ++i)
    Tween::MoveLocal(GameObject::Create("it"), {1, 2, 3}, 1).Ease(Ease::InOutSine).PingPong();
  for (auto _ : state) stage.world.Frame(TicksPerSecond / 30);
}
BENCHMARK(FrameWithTweens)->Arg(0)->Arg(100)->Unit(benchmark::kMicrosecond);

void FrameWithTweensBound(benchmark::State& state) {
  std::vector<Vector3> places(100);
  float part = 0;
  for (auto _ : state) {
    part = part > 1 ? 0 : part + 0.03f;
    // The curve is worked out anew for each of the 100 places, as if each had its own clock.
    // Taking it out of the inner loop would make the bound too low.
    for (Vector3& place : places) place = Lerp(Vector3(), {1, 2, 3}, Curve(Ease::InOutSine, part));
    DoNotOptimize(places.data());
  }
}
BENCHMARK(FrameWithTweensBound)->Unit(benchmark::kMicrosecond);

void RayOnFace(benchmark::State& state) {
  Stage stage;
  const auto face = GameObject::Create("face")->Add<MeshCollider>();
  face->SetMesh(LoadResource<ModelFile>("characters/models/head_001")->meshes.front());
  // The object stays where it was created, so the middle of the mesh's own bounds can serve for
  // the ray. It starts 2 in front of that middle along z and points back at it.
  const Vector3 middle = face->GetMesh()->GetBounds().Center();
  for (auto _ : state) DoNotOptimize(face->Raycast({middle + Vector3(0, 0, 2), {0, 0, -1}}, 5));
}
BENCHMARK(RayOnFace)->Unit(benchmark::kMicrosecond);

// With the model file behind it, as a scene does it once.
void ReadController(benchmark::State& state) {
  Stage stage;
  for (auto _ : state) DoNotOptimize(LoadResource<AnimatorController>("dress_player01_animator"));
}
// One iteration only, because a second load could find the controller and its model file already
// at hand.
BENCHMARK(ReadController)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
