// The viewer: shows one scene, template or model by itself, so that everyone can look at what they make.

#include <algorithm>
#include <cstdio>

#include "engine/canvas/Canvas.h"
#include "engine/device/Window.h"
#include "engine/motion/Animator.h"
#include "engine/motion/ClipState.h"
#include "engine/motion/ModelClips.h"
#include "engine/render/Camera.h"
#include "engine/render/Model.h"
#include "engine/render/Renderer.h"
#include "engine/render/Room.h"
#include "engine/world/Scenes.h"
#include "engine/world/TemplateFile.h"
#include "engine/world/Transform.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

Ref<GameObject> LoadAsset(const std::string& path) {
  if (const Ref<GameObject> found = LoadResource<GameObject>(path)) return found;
  return Resources::LoadFile(path, typeid(GameObject)).As<GameObject>();
}

// "characters/clips/player_01/com_walk" is a clip of a model, "popups/Open" one of its own.
Ref<AnimationClip> FindClip(const std::string& path) {
  if (const auto clip = LoadResource<AnimationClip>(path)) return clip;
  const std::size_t slash = path.rfind('/');
  if (slash == std::string::npos) return nullptr;
  const auto model = LoadResource<ModelClips>(path.substr(0, slash));
  return model ? model->Find(path.substr(slash + 1)) : nullptr;
}

// What belongs to the interface is only seen on a canvas.
Ref<GameObject> Place(const Ref<GameObject>& asset) {
  const bool isElement = dynamic_cast<RectTransform*>(&asset->GetTransform());
  if (!isElement || asset->GetBelow<Canvas>(Include::Inactive)) return Instantiate(asset);
  const Ref<GameObject> ground = GameObject::CreateRect("Canvas");
  ground->Add<Canvas>();
  return Instantiate(asset, &ground->GetTransform());
}

// Stands in front of what there is, as near as it fits into the picture.
void PlaceCamera(GameObject& shown) {
  std::optional<Bounds> bounds;
  for (const Ref<Renderer>& renderer : shown.GetAllBelow<Renderer>()) {
    const Bounds one = renderer->WorldBounds();
    if (!bounds) bounds = one;
    bounds->Include(one.min);
    bounds->Include(one.max);
  }
  const Ref<Camera> camera = GameObject::Create("Viewer")->Add<Camera>();
  camera->backgroundColor = {0.94f, 0.88f, 0.95f, 1};
  camera->fieldOfView = 20;
  if (!bounds) return;
  const Vector3 size = bounds->Size(), middle = bounds->Center();
  const float height = std::max(size.y, size.x / camera->Aspect()) * 1.1f;
  const float distance = height / 2 / std::tan(camera->fieldOfView / 2 * Radians) + size.z / 2;
  camera->farClipPlane = distance + size.z + 10;
  camera->GetTransform().SetPosition(middle + Vector3(0, 0, distance));
  camera->GetTransform().SetAngles({0, 180, 0});
}

// Runs until the moment is there; a clip is held at it.
void RunUntil(World& world, float seconds, const Ref<GameObject>& shown, const Ref<AnimationClip>& clip) {
  constexpr Ticks frame = TicksPerSecond / 30;
  const int frames = clip ? 2 : std::max(2, static_cast<int>(std::lround(seconds * 30)));
  for (int i = 0; i < frames; ++i) world.Frame(frame);
  if (!clip) return;
  const Ref<ClipState> state = Make<ClipState>("", clip);
  state->SetTime(seconds);
  state->Apply(*shown);
}

}  // namespace

int ShowAsset(const std::string& path, const std::string& shot, const std::string& clipName, float seconds) {
  const auto fail = [](const std::string& kind, const std::string& name) {
    std::fprintf(stderr, "there is no %s \"%s\"\n", kind.c_str(), name.c_str());
    return 1;
  };
  if (!Window::IsOpen()) Window::Open({.offscreen = true, .title = ""});
  StopAtTemplateMistakes(true);
  SetDrawing(false);
  World world;
  Ref<GameObject> shown;
  Ref<AnimationClip> clip;
  if (Scenes::Exists(path)) {
    world.GetScenes().Load(path);
  } else if (const Ref<GameObject> asset = LoadAsset(path)) {
    shown = Place(asset);
    const Ref<Animator> animator = shown->GetBelow<Animator>();
    if (animator && animator->Controller() && animator->Controller()->Find(clipName))
      animator->Play(clipName);
    else if (!clipName.empty() && !(clip = FindClip(clipName)))
      return fail("clip", clipName);
  } else {
    return fail("scene, template or model", path);
  }
  RunUntil(world, seconds, shown, clip);
  if (shown && !shown->GetBelow<Camera>()) PlaceCamera(*shown);
  SaveScreen(shot.empty() ? "shot.png" : shot);
  return 0;
}

}  // namespace Engine
