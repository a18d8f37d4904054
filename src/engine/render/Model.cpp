#include "engine/render/Model.h"

#define TINYGLTF_IMPLEMENTATION
#define TINYGLTF_NO_STB_IMAGE
#define TINYGLTF_NO_STB_IMAGE_WRITE
#define TINYGLTF_NO_INCLUDE_STB_IMAGE
#define TINYGLTF_NO_INCLUDE_STB_IMAGE_WRITE
#include <tiny_gltf.h>

#include <algorithm>
#include <cstring>
#include <deque>
#include <map>
#include <optional>

#include "engine/device/Files.h"
#include "engine/device/LogFile.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/SceneLight.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/world/Transform.h"

namespace Engine {
namespace {

using tinygltf::Value;

// A sound model is far from it, and each level costs stack.
constexpr int DeepestLevel = 100;

bool IsTooDeep(std::string_view json) {
  int level = 0;
  bool inText = false;
  for (std::size_t i = 0; i < json.size(); ++i) {
    const char letter = json[i];
    if (letter == '"')
      inText = !inText;
    else if (inText)
      i += letter == '\\';
    else if (letter == '{' || letter == '[')
      ++level;
    else if (letter == '}' || letter == ']')
      --level;
    if (level > DeepestLevel) return true;
  }
  return false;
}

// Pictures are unpacked later, aside, and only if somebody looks at them. For one within the file the loader has not
// looked whether it lies there, so its bytes are taken later, too.
bool KeepPacked(tinygltf::Image* image, int, std::string*, std::string*, int, int, const unsigned char* bytes, int size,
                void*) {
  if (image->bufferView < 0) image->image.assign(bytes, bytes + size);
  return true;
}

Vector3 Mirrored(const Vector3& v) { return {-v.x, v.y, v.z}; }

Color ToColor(const Value& list) {
  const auto part = [&](int i) { return static_cast<float>(list.Get(i).GetNumberAsDouble()); };
  return {part(0), part(1), part(2), 1};
}

class ModelReader {
 public:
  explicit ModelReader(const std::string& path) : path_(path) {
    const std::optional<std::string> bytes = ReadFile(path);
    if (!bytes) throw std::runtime_error("is missing");
    std::uint32_t describing = 0;  // how long the text is that begins after the header
    if (bytes->size() >= 20) std::memcpy(&describing, &(*bytes)[12], sizeof describing);
    if (IsTooDeep(std::string_view(*bytes).substr(std::min<std::size_t>(20, bytes->size()), describing)))
      throw std::runtime_error("has too many levels");
    tinygltf::TinyGLTF loader;
    loader.SetImageLoader(KeepPacked, nullptr);
    std::string error, warning;
    if (!loader.LoadBinaryFromMemory(&gltf_, &error, &warning, reinterpret_cast<const unsigned char*>(bytes->data()),
                                     static_cast<unsigned>(bytes->size()), path.substr(0, path.rfind('/'))))
      throw std::runtime_error(error);
  }

  Ref<ModelFile> Read() {
    result_ = Make<ModelFile>();
    for (const tinygltf::Material& material : gltf_.materials) result_->materials.push_back(ReadMaterial(material));
    for (const tinygltf::Mesh& mesh : gltf_.meshes) result_->meshes.push_back(ReadMesh(mesh));
    ReadObjects();
    return result_;
  }

 private:
  // Any kind of number as floats; normalized whole ones as parts of 1.
  std::vector<float> Floats(int index) const {
    const tinygltf::Accessor& accessor = gltf_.accessors.at(static_cast<std::size_t>(index));
    const tinygltf::BufferView& view = gltf_.bufferViews.at(static_cast<std::size_t>(accessor.bufferView));
    const auto& bytes = gltf_.buffers.at(static_cast<std::size_t>(view.buffer)).data;
    const int parts = tinygltf::GetNumComponentsInType(static_cast<unsigned>(accessor.type));
    const int bytesOfEach = tinygltf::GetComponentSizeInBytes(static_cast<unsigned>(accessor.componentType));
    if (parts <= 0 || bytesOfEach <= 0 || accessor.ByteStride(view) < parts * bytesOfEach)
      throw std::runtime_error("a list of an unknown kind");
    const auto width = static_cast<std::size_t>(parts), size = static_cast<std::size_t>(bytesOfEach);
    const auto stride = static_cast<std::size_t>(accessor.ByteStride(view));
    const std::size_t start = std::min(view.byteOffset, bytes.size()) + std::min(accessor.byteOffset, bytes.size());
    if (accessor.count > 0 &&
        (start + width * size > bytes.size() || accessor.count - 1 > (bytes.size() - start - width * size) / stride))
      throw std::runtime_error("a list reaches beyond the file's end");
    std::vector<float> floats(accessor.count * width);
    for (std::size_t i = 0; i < floats.size(); ++i)
      floats[i] = Number(&bytes[start + i / width * stride + i % width * size], accessor);
    return floats;
  }

  static float Number(const unsigned char* at, const tinygltf::Accessor& accessor) {
    const auto read = [&]<class T>(T number, float whole) {
      std::memcpy(&number, at, sizeof number);
      return static_cast<float>(number) / (accessor.normalized ? whole : 1);
    };
    switch (accessor.componentType) {
      case TINYGLTF_COMPONENT_TYPE_FLOAT:
        return read(0.f, 1);
      case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT:
        return read(std::uint16_t(), 65535);
      case TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT:
        return read(std::uint32_t(), 1);
      case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE:
        return read(std::uint8_t(), 255);
      default:
        throw std::runtime_error("a list of numbers of an unknown kind");
    }
  }

  std::string PackedPicture(const tinygltf::Image& image) const {
    if (image.bufferView < 0) return {image.image.begin(), image.image.end()};
    const tinygltf::BufferView& view = gltf_.bufferViews.at(static_cast<std::size_t>(image.bufferView));
    const auto& bytes = gltf_.buffers.at(static_cast<std::size_t>(view.buffer)).data;
    if (view.byteOffset > bytes.size() || view.byteLength > bytes.size() - view.byteOffset)
      throw std::runtime_error("a picture reaches beyond the file's end");
    const auto start = bytes.begin() + static_cast<std::ptrdiff_t>(view.byteOffset);
    return {start, start + static_cast<std::ptrdiff_t>(view.byteLength)};
  }

  Ref<Texture> ReadTexture(int index) {
    if (index < 0) return nullptr;
    Ref<Texture>& texture = textures_[index];
    if (texture) return texture;
    const tinygltf::Texture& use = gltf_.textures.at(static_cast<std::size_t>(index));
    const tinygltf::Image& image = gltf_.images.at(static_cast<std::size_t>(use.source));
    texture = Texture::FromPicture(PackedPicture(image));
    if (!texture) throw std::runtime_error("the picture \"" + image.name + image.uri + "\" is not sound");
    if (use.sampler >= 0)
      texture->SetRepeating(gltf_.samplers.at(static_cast<std::size_t>(use.sampler)).wrapS ==
                            TINYGLTF_TEXTURE_WRAP_REPEAT);
    return texture;
  }

  // Whether the surfaces that show it have such a list.
  bool IsUsedWith(const tinygltf::Material& material, const char* list) const {
    const auto index = static_cast<int>(&material - gltf_.materials.data());
    for (const tinygltf::Mesh& mesh : gltf_.meshes)
      for (const tinygltf::Primitive& part : mesh.primitives)
        if (part.material == index) return part.attributes.contains(list);
    return false;
  }

  std::string ShaderFor(const tinygltf::Material& material) const {
    // Scenery has no normals and brings its light along. A file without surfaces holds a dye for a girl's hair.
    const bool lit = gltf_.meshes.empty() || IsUsedWith(material, "NORMAL");
    if (material.alphaMode == "BLEND") return lit ? "Character Sheer" : "Scenery Light";
    if (material.alphaMode == "MASK") return lit ? "Character CutOut" : "Scenery CutOut";
    if (!lit) return "Scenery";
    return IsUsedWith(material, "TEXCOORD_1") ? "Character Layers" : "Character";
  }

  Ref<Material> ReadMaterial(const tinygltf::Material& from) {
    const Ref<Material> material = Material::Create(ShaderFor(from));
    material->SetName(from.name);
    material->SetTwoSided(from.doubleSided);
    const auto& color = from.pbrMetallicRoughness.baseColorFactor;
    const auto part = [&](std::size_t i) { return static_cast<float>(color.at(i)); };
    material->SetMainColor({part(0), part(1), part(2), part(3)});
    material->SetMainTexture(ReadTexture(from.pbrMetallicRoughness.baseColorTexture.index));
    if (!from.extras.IsObject()) return material;
    if (from.extras.Has("shader")) material->SetShader(from.extras.Get("shader").Get<std::string>());
    const std::pair<const char*, const char*> numbers[] = {
        {"wrap", "_Wrap"}, {"rim", "_Rim"}, {"gloss", "_Gloss"}, {"power", "_GlossPower"}};
    for (const auto& [key, property] : numbers)
      if (from.extras.Has(key))
        material->SetFloat(property, static_cast<float>(from.extras.Get(key).GetNumberAsDouble()));
    if (from.extras.Has("shade")) material->SetColor("_Shade", ToColor(from.extras.Get("shade")));
    return material;
  }

  Ref<Mesh> ReadMesh(const tinygltf::Mesh& from) {
    const Ref<Mesh> mesh = Make<Mesh>();
    mesh->SetName(from.name);
    for (const tinygltf::Primitive& part : from.primitives) ReadPart(part, *mesh);
    ReadRegions(from.extras, from.extras, *mesh);
    if (from.extras.IsObject() && from.extras.Has("far")) mesh->lighter = ReadLighter(from.extras, *mesh);
    return mesh;
  }

  Ref<Mesh> ReadLighter(const Value& extras, const Mesh& whole) {
    const Value& far = extras.Get("far");
    const Ref<Mesh> mesh = Make<Mesh>();
    mesh->SetName(whole.Name());
    const auto count = static_cast<std::size_t>(far.Get("points").GetNumberAsInt());
    if (count > whole.points.size()) throw std::runtime_error("a lighter version with more points");
    const auto take = [&](auto list) {
      const auto& from = whole.*list;
      (*mesh.*list).assign(from.begin(), from.begin() + static_cast<std::ptrdiff_t>(std::min(from.size(), count)));
    };
    take(&Mesh::points), take(&Mesh::normals), take(&Mesh::texels), take(&Mesh::texels2);
    take(&Mesh::colors), take(&Mesh::behind), take(&Mesh::influences);
    for (float& metres : mesh->behind) metres *= 1.5f;  // its few corners lie deeper in one another
    ReadIndices(far.Get("indices").GetNumberAsInt(), 0, *mesh);
    ReadRegions(far, extras, *mesh);
    return mesh;
  }

  void ReadPart(const tinygltf::Primitive& from, Mesh& mesh) {
    const auto list = [&](const char* name) {
      const auto found = from.attributes.find(name);
      return found == from.attributes.end() ? std::vector<float>() : Floats(found->second);
    };
    Mesh part;
    const std::vector<float> points = list("POSITION"), normals = list("NORMAL");
    for (std::size_t i = 0; i < points.size() / 3; ++i)
      part.points.push_back({-points[i * 3], points[i * 3 + 1], points[i * 3 + 2]});
    for (std::size_t i = 0; i < normals.size() / 3; ++i)
      part.normals.push_back({-normals[i * 3], normals[i * 3 + 1], normals[i * 3 + 2]});
    const auto readTexels = [&](const char* name, std::vector<Vector2>& into) {
      const std::vector<float> texels = list(name);
      for (std::size_t i = 0; i < texels.size() / 2; ++i) into.push_back({texels[i * 2], 1 - texels[i * 2 + 1]});
    };
    readTexels("TEXCOORD_0", part.texels);
    readTexels("TEXCOORD_1", part.texels2);
    ReadColors(from, part);
    part.behind = list("_BEHIND");
    ReadInfluences(list("JOINTS_0"), list("WEIGHTS_0"), part);

    // Parts with and without a list cannot share one: the missing places are filled.
    const std::size_t first = mesh.points.size(), count = part.points.size();
    const auto join = [&](auto list, auto missing) {
      auto& all = mesh.*list;
      const auto& added = part.*list;
      if (all.empty() && added.empty()) return;
      all.resize(first, missing);
      all.insert(all.end(), added.begin(), added.end());
      all.resize(first + count, missing);
    };
    join(&Mesh::points, Vector3()), join(&Mesh::normals, Vector3()), join(&Mesh::behind, 0.f);
    join(&Mesh::texels, Vector2()), join(&Mesh::texels2, Vector2()), join(&Mesh::influences, Mesh::Influence());
    join(&Mesh::colors, Color32{255, 255, 255, 255});
    ReadIndices(from.indices, first, mesh);
  }

  static void ReadInfluences(const std::vector<float>& joints, const std::vector<float>& weights, Mesh& mesh) {
    for (std::size_t i = 0; i < std::min(joints.size(), weights.size()) / 4; ++i) {
      Mesh::Influence& influence = mesh.influences.emplace_back();
      for (std::size_t k = 0; k < 4; ++k) {
        const float joint = joints[i * 4 + k];
        if (!(joint >= 0 && joint < 256)) throw std::runtime_error("a point hangs on a joint that is not there");
        influence.bones[k] = static_cast<std::uint8_t>(joint);
        influence.weights[k] = weights[i * 4 + k];
      }
    }
  }

  // A part of the mesh: triangles between points that begin with `first`.
  void ReadIndices(int list, std::size_t first, Mesh& mesh) {
    const std::size_t count = mesh.points.size() - first;
    const std::vector<float> order = Floats(list);
    const auto start = static_cast<std::uint32_t>(mesh.indices.size());
    for (std::size_t i = 0; i + 2 < order.size(); i += 3)
      for (const std::size_t corner : {i, i + 2, i + 1}) {  // mirrored, they run the other way round
        if (!(order[corner] >= 0 && order[corner] < static_cast<float>(count)))
          throw std::runtime_error("a triangle without its points");
        mesh.indices.push_back(static_cast<std::uint32_t>(first + static_cast<std::size_t>(order[corner])));
      }
    mesh.parts.push_back({start, static_cast<std::uint32_t>(mesh.indices.size()) - start});
  }

  void ReadColors(const tinygltf::Primitive& from, Mesh& mesh) {
    const auto found = from.attributes.find("COLOR_0");
    if (found == from.attributes.end()) return;
    const tinygltf::Accessor& accessor = gltf_.accessors.at(static_cast<std::size_t>(found->second));
    const std::size_t width = accessor.type == TINYGLTF_TYPE_VEC4 ? 4 : 3;
    const float whole = accessor.normalized || accessor.componentType == TINYGLTF_COMPONENT_TYPE_FLOAT ? 1 : 255;
    const std::vector<float> colors = Floats(found->second);
    for (std::size_t i = 0; i + width <= colors.size(); i += width) {
      const auto part = [&](std::size_t k) { return colors[i + k] / whole; };
      mesh.colors.push_back(Color32::From({part(0), part(1), part(2), width > 3 ? part(3) : 1}));
    }
  }

  static void ReadRegions(const Value& ranges, const Value& extras, Mesh& mesh) {
    if (!extras.IsObject()) return;
    if (extras.Has("hides"))
      for (std::size_t i = 0; i < extras.Get("hides").ArrayLen(); ++i)
        mesh.hides.push_back(extras.Get("hides").Get(static_cast<int>(i)).Get<std::string>());
    if (!ranges.Has("regions")) return;
    const Value& instead = extras.Get("instead");
    for (const std::string& name : ranges.Get("regions").Keys()) {
      const Value& range = ranges.Get("regions").Get(name);
      const auto number = [&](int i) { return static_cast<std::uint32_t>(range.Get(i).GetNumberAsInt()); };
      if (std::size_t(number(0)) + number(1) > mesh.indices.size()) throw std::runtime_error("region " + name);
      const bool replaces = instead.IsObject() && instead.Has(name);
      mesh.regions.push_back({name, number(0), number(1), replaces ? instead.Get(name).Get<std::string>() : ""});
    }
  }

  void ReadObjects() {
    objects_.resize(gltf_.nodes.size());
    const tinygltf::Scene& scene = gltf_.scenes.at(static_cast<std::size_t>(std::max(gltf_.defaultScene, 0)));
    if (scene.nodes.size() == 1) {
      result_->object = ReadObject(scene.nodes.front(), nullptr);
    } else {
      const std::string file = path_.substr(path_.rfind('/') + 1);
      result_->object = GameObject::CreateTemplate(file.substr(0, file.rfind('.')));
      for (const int node : scene.nodes) ReadObject(node, result_->object);
    }
    for (std::size_t i = 0; i < gltf_.nodes.size(); ++i)
      if (gltf_.nodes[i].mesh >= 0 && objects_[i]) AddRenderer(gltf_.nodes[i], *objects_[i]);
    if (scene.extras.IsObject() && scene.extras.Has("light")) {
      const Ref<SceneLight> light = result_->object->Add<SceneLight>();
      light->light = ToColor(scene.extras.Get("light"));
      if (scene.extras.Has("shade")) light->shade = ToColor(scene.extras.Get("shade"));
    }
  }

  Ref<GameObject> ReadObject(int index, const Ref<GameObject>& parent, int level = 0) {
    if (level > DeepestLevel) throw std::runtime_error("has too many levels");
    const tinygltf::Node& node = gltf_.nodes.at(static_cast<std::size_t>(index));
    if (objects_[static_cast<std::size_t>(index)]) throw std::runtime_error("an object hangs in two places");
    const Ref<GameObject> object = GameObject::CreateTemplate(node.name, parent);
    objects_[static_cast<std::size_t>(index)] = object.Get();
    const auto number = [](const std::vector<double>& list, std::size_t i) { return static_cast<float>(list[i]); };
    Transform& place = object->GetTransform();
    if (const auto& t = node.translation; t.size() == 3)
      place.SetLocalPosition(Mirrored({number(t, 0), number(t, 1), number(t, 2)}));
    if (const auto& r = node.rotation; r.size() == 4)
      place.SetLocalRotation({number(r, 0), -number(r, 1), -number(r, 2), number(r, 3)});
    if (const auto& s = node.scale; s.size() == 3) place.SetLocalScale({number(s, 0), number(s, 1), number(s, 2)});
    for (const int child : node.children) ReadObject(child, object, level + 1);
    return object;
  }

  void AddRenderer(const tinygltf::Node& node, GameObject& object) {
    const Ref<Mesh> mesh = result_->meshes.at(static_cast<std::size_t>(node.mesh));
    std::vector<Ref<Material>> materials;
    for (const tinygltf::Primitive& part : gltf_.meshes[static_cast<std::size_t>(node.mesh)].primitives)
      materials.push_back(part.material < 0 ? Material::Create("Character")
                                            : result_->materials.at(static_cast<std::size_t>(part.material)));
    Ref<Renderer> renderer;
    if (node.skin >= 0)
      renderer = AddSkinned(gltf_.skins.at(static_cast<std::size_t>(node.skin)), *mesh, object);
    else
      renderer = object.Add<MeshRenderer>();
    renderer->SetMesh(mesh);
    renderer->SetSharedMaterials(std::move(materials));
  }

  Ref<Renderer> AddSkinned(const tinygltf::Skin& skin, Mesh& mesh, GameObject& object) {
    const Ref<SkinnedMeshRenderer> renderer = object.Add<SkinnedMeshRenderer>();
    const std::vector<float> binds = Floats(skin.inverseBindMatrices);
    if (binds.size() < skin.joints.size() * 16) throw std::runtime_error("a joint without its place at rest");
    mesh.binds.clear();
    mesh.boneNames.clear();
    std::vector<Ref<Transform>> bones;
    for (std::size_t i = 0; i < skin.joints.size(); ++i) {
      GameObject* bone = objects_.at(static_cast<std::size_t>(skin.joints[i]));
      if (!bone) throw std::runtime_error("a joint that hangs nowhere");
      bones.push_back(&bone->GetTransform());
      mesh.boneNames.push_back(bone->Name());
      Matrix4& bind = mesh.binds.emplace_back();
      std::copy_n(&binds[i * 16], 16, bind.m);
      for (const int mirrored : {1, 2, 3, 4, 8, 12}) bind.m[mirrored] *= -1;
    }
    if (mesh.lighter) {
      mesh.lighter->binds = mesh.binds;
      mesh.lighter->boneNames = mesh.boneNames;
    }
    for (const Mesh::Influence& influence : mesh.influences)
      for (const std::uint8_t bone : influence.bones)
        if (bone >= bones.size()) throw std::runtime_error("a point hangs on a joint that is not there");
    if (!bones.empty()) renderer->SetRootBone(TopOf(*bones.front()));
    renderer->SetBones(std::move(bones));
    return renderer;
  }

  // The skeleton's first joint: right below the model's top.
  Ref<Transform> TopOf(Transform& bone) const {
    Transform* top = &bone;
    while (top->Parent() && top->Parent() != &result_->object->GetTransform()) top = top->Parent();
    return top;
  }

  std::string path_;
  tinygltf::Model gltf_;
  Ref<ModelFile> result_;
  std::map<int, Ref<Texture>> textures_;
  std::vector<GameObject*> objects_;  // by node
};

}  // namespace

Ref<ModelFile> ModelFile::Load(const std::string& file) {
  // Whoever wants the meshes usually comes right after who wanted the model.
  static std::deque<std::pair<std::string, Ref<ModelFile>>>& recent =
      *new std::deque<std::pair<std::string, Ref<ModelFile>>>;
  const auto known = std::ranges::find(recent, file, &std::pair<std::string, Ref<ModelFile>>::first);
  if (known != recent.end()) return known->second;
  try {
    const Ref<ModelFile> model = ModelReader(file).Read();
    recent.emplace_back(file, model);
    if (recent.size() > 4) recent.pop_front();
    return model;
  } catch (const std::exception& error) {
    LogMistake(file + ": " + error.what());
    return nullptr;
  }
}

Ref<GameObject> LoadModel(const std::string& file) {
  const Ref<ModelFile> model = ModelFile::Load(file);
  return model ? model->object : nullptr;
}

}  // namespace Engine
