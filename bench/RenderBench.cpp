// Three dressed girls who move, with a full interface, at the size of a usual screen; and what plain OpenGL calls need
// for the same triangles and about the same pixels. The processor time is that of all cores.

#include <benchmark/benchmark.h>

#include "bench/PlainCalls.h"
#include "engine/Engine.h"
#include "engine/device/Window.h"
#include "engine/motion/ClipState.h"
#include "engine/motion/ModelClips.h"
#include "engine/render/Model.h"
#include "engine/render/Room.h"
#include "engine/world/Scenes.h"
#include "engine/world/Transform.h"
#include "engine/world/World.h"

using namespace Engine;

namespace {

struct Girl {
  Ref<GameObject> object;
  Ref<ClipState> clip;
};

constexpr int GirlsLayer = 8;

// Hangs what she wears on her skeleton.
void PutOn(GameObject& girl, const std::string& item) {
  // The model is only a carrier: its renderers are moved over to the girl and the rest is
  // destroyed.
  const auto model = Instantiate(LoadResource<GameObject>("characters/models/" + item));
  for (const auto& renderer : model->GetAllBelow<SkinnedMeshRenderer>()) {
    std::vector<Ref<Transform>> bones;
    // Bones are matched by name and kept in the renderer's order, since skin weights refer to them
    // by index. Each name must exist on the skeleton, because the result is used unchecked.
    for (const auto& bone : renderer->Bones()) bones.push_back(&girl.FindBelow(bone->ObjectName())->GetTransform());
    renderer->SetBones(bones);
    renderer->SetRootBone(&girl.FindBelow("Bip001")->GetTransform());
    // Has to happen before the model is destroyed, so that the renderer no longer belongs to it.
    renderer->GetTransform().SetParent(&girl.GetTransform(), Keep::LocalValues);
    renderer->Object().SetLayer(GirlsLayer);
  }
  model->Destroy();
}

Girl MakeGirl(int number, float x, std::initializer_list<const char*> items) {
  const auto file = LoadResource<ModelClips>("characters/clips/player_0" + std::to_string(number));
  Girl girl;
  girl.object = Instantiate(LoadResource<GameObject>("characters/models/skeleton"));
  girl.object->GetTransform().SetLocalPosition({x, 0, 0});
  for (const char* item : items) PutOn(*girl.object, item);
  // Each girl gets a clip state of her own, so each keeps her own time.
  girl.clip = Make<ClipState>("", file->Find("com_walk"));
  return girl;
}

struct Ground {
  Ground() {
    StartEngine();
    Resources::SetFolders({"content/resources", "tests/content/resources"});
    Scenes::SetFolders({"tests/content/scenes"});
  }
};

// The base is built before the members, so the engine runs and the folders are set before the
// world is made.
struct Stage : Ground {
  World world;
  std::vector<Girl> girls;

  explicit Stage(bool interface) {
    Window::Open({.width = 1366, .height = 768, .offscreen = true, .title = ""});
    SetDrawing(false);
    if (interface) world.GetScenes().Load("Kit");
    world.Frame(TicksPerSecond / 30);
    girls = {
        MakeGirl(1, 0.6f, {"head_001", "body_001", "hair_001", "designer_dress_001", "shoes_001"}),
        MakeGirl(2, 0, {"head_002", "body_002", "hair_002", "hiphop_top_001", "hiphop_bottom_001", "shoes_002"}),
        MakeGirl(3, -0.6f, {"head_003", "body_003", "hair_003", "nightclub_dress_001", "shoes_003"}),
    };
    // Gives the cameras that exist so far every layer but 8, so they leave the girls out. The
    // camera made next is not touched by this and shows them. The order matters: a camera made
    // before this loop would lose the girls too.
    for (const auto& other : Camera::All()) other->cullingMask = ~(1u << GirlsLayer);
    const auto camera = GameObject::Create("Camera")->Add<Camera>();
    camera->depth = 1;
    // With an interface only the depth is cleared, so that the picture already drawn stays behind
    // the girls. Without one this camera has to clear the colour itself.
    camera->clearFlags = interface ? ClearFlags::Depth : ClearFlags::SolidColor;
    camera->fieldOfView = 25;
    camera->GetTransform().SetPosition({0, 0.85f, 4.4f});
    // The girls stand at z = 0 and the camera at 4.4, so it is turned half round to face them.
    camera->GetTransform().SetAngles({0, 180, 0});
    // One frame is run and drawn here, so that work done only the first time stays out of the
    // measured loop.
    world.Frame(TicksPerSecond / 30);
    DrawFrame();
  }

  // Advances the clips by a fixed thirtieth of a second, however long a pass takes, and poses the
  // skeletons. It must come before the drawing. The world's own frame is not run in the loop, so
  // only the girls move.
  void Move() {
    for (Girl& girl : girls) {
      girl.clip->SetTime(girl.clip->Time() + 1 / 30.f);
      girl.clip->Apply(*girl.object);
    }
  }
};

void ThreeGirls(benchmark::State& state) {
  // The argument chooses whether the scene with the interface is loaded; the difference between
  // the two results is its share.
  Stage stage(state.range(0) != 0);
  for (auto _ : state) {
    stage.Move();
    DrawFrame();
  }
  state.counters["calls"] = DrawCallCount();
}
BENCHMARK(ThreeGirls)
    ->ArgName("interface")
    ->Arg(0)
    ->Arg(1)
    ->Unit(benchmark::kMillisecond)
    ->MeasureProcessCPUTime()
    ->UseRealTime();

void ThreeGirlsInPlainCalls(benchmark::State& state) {
  Stage stage(false);
  // Relies on the stage's camera, the last one made, being the last in the list.
  PlainCalls plain(*Camera::All().back());
  // The stage does not move here, so each piece is baked once in the pose the girls were made in.
  for (const Girl& girl : stage.girls)
    for (const auto& renderer : girl.object->GetAllBelow<SkinnedMeshRenderer>()) plain.Add(*renderer);
  // One picture over the whole view fills about as many pixels as an interface would.
  plain.AddPicture(LoadResource<Texture>("back/boutique"));
  for (auto _ : state) plain.Draw();
  state.counters["triangles"] = plain.Triangles();
}
BENCHMARK(ThreeGirlsInPlainCalls)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

}  // namespace
