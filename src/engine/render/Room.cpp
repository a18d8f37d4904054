#include "engine/render/Room.h"

#include <map>
#include <sstream>

#include "engine/device/Files.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Model.h"
#include "engine/render/SceneLight.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/render/Sprite.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

Ref<Shared> ReadTexture(const std::string& file, const std::string&) {
  const auto bytes = ReadFile(file);
  if (!bytes) throw std::runtime_error("cannot be read");
  const Ref<Texture> texture = Texture::FromPicture(*bytes);
  if (!texture) throw std::runtime_error("is no sound picture");
  return texture;
}

// The borders of 9-slice sprites, by path: "ui/card 64 72 64 64".
using Slices = std::map<std::string, SpriteBorder>;
const Slices& SlicesIn(const std::string& folder) {
  static std::map<std::string, Slices> known;
  const auto found = known.find(folder);
  if (found != known.end()) return found->second;
  Slices& slices = known[folder];
  std::istringstream lines(ReadFile(folder + "/slices.txt").value_or(""));
  std::string path;
  for (SpriteBorder border; lines >> path >> border.left >> border.bottom >> border.right >> border.top;)
    slices[path] = border;
  return slices;
}

Ref<Shared> ReadSprite(const std::string& file, const std::string& path) {
  Ref<Texture> texture = LoadResource<Texture>(path);
  if (!texture) texture = Resources::LoadFile(file, typeid(Texture)).As<Texture>();
  if (!texture) return nullptr;
  const Vector2 size = texture->Size();
  SpriteBorder border;
  if (file.size() > path.size() + 4) {
    const Slices& slices = SlicesIn(file.substr(0, file.size() - path.size() - 5));
    if (const auto found = slices.find(path); found != slices.end()) border = found->second;
  }
  return Sprite::Create(texture, {0, 0, size.x, size.y}, border);
}

Ref<Shared> ReadModel(const std::string& file, const std::string&) { return LoadModel(file); }

Ref<Shared> ReadModelFile(const std::string& file, const std::string&) { return ModelFile::Load(file); }

// The first one of a model, for colliders and for surfaces made by hand.
Ref<Shared> ReadMesh(const std::string& file, const std::string&) {
  const Ref<ModelFile> model = ModelFile::Load(file);
  return model && !model->meshes.empty() ? model->meshes.front() : nullptr;
}
Ref<Shared> ReadMaterial(const std::string& file, const std::string&) {
  const Ref<ModelFile> model = ModelFile::Load(file);
  return model && !model->materials.empty() ? model->materials.front() : nullptr;
}

}  // namespace

void RegisterRender() {
  AllTypes().Add<Camera>("Engine.Camera");
  AllTypes().Add<MeshRenderer>("Engine.MeshRenderer");
  AllTypes().Add<SkinnedMeshRenderer>("Engine.SkinnedMeshRenderer");
  AllTypes().Add<SceneLight>("Engine.SceneLight");
  Resources::AddKind(typeid(Texture), {".png", ".jpg"}, ReadTexture);
  Resources::AddKind(typeid(Sprite), {".png", ".jpg"}, ReadSprite);
  Resources::AddKind(typeid(GameObject), {".glb"}, ReadModel);
  Resources::AddKind(typeid(ModelFile), {".glb"}, ReadModelFile);
  Resources::AddKind(typeid(Mesh), {".glb"}, ReadMesh);
  Resources::AddKind(typeid(Material), {".glb"}, ReadMaterial);
  OnStep(Step::Drawing, DrawFrameIfWanted);
}

}  // namespace Engine
