#include "engine/world/TemplateFile.h"

#include <yaml-cpp/yaml.h>

#include <algorithm>

#include "engine/canvas/RectTransform.h"
#include "engine/device/Files.h"
#include "engine/device/LogFile.h"
#include "engine/values/Template.h"
#include "engine/world/Cloner.h"
#include "engine/world/Resources.h"
#include "engine/world/Table.h"

namespace Engine {
namespace {

bool stopAtMistakes = false;
std::vector<std::string> filesUnderWay;  // a template may not use itself

void ReportMistake(const std::string& mistake) {
  if (stopAtMistakes) throw std::runtime_error(mistake);
  LogMistake(mistake);
}

const Type* FindComponent(const std::string& name) {
  const Type* type = AllTypes().Find(name);
  return type && type->isComponent ? type : nullptr;
}
std::string NoComponent(const std::string& name) {
  std::vector<std::string> names;
  for (const Type* type : AllTypes().All())
    if (type->isComponent) names.push_back(type->ShortName());
  return "there is no component \"" + name + "\"; did you mean \"" + NearestTo(name, names) + "\"?";
}

Ref<Shared> ReadText(const std::string& file, const std::string&) {
  const auto text = Make<TextAsset>();
  text->text = ReadFile(file).value_or("");
  return text;
}

// The short words beside component names.
constexpr std::string_view Words[] = {"use",    "rect", "at",    "turn", "scale",
                                      "active", "tag",  "layer", "keep", "children"};

struct Layer {
  const char* name;
  int number;
};
constexpr Layer Layers[] = {{"Default", 0}, {"NoRays", 2}, {"Interface", 5}, {"Background", 8}};

// `rect: { anchor: [0, 1], at: [68, -64], size: [112, 112] }`; an anchor of four numbers spans a part of the parent.
struct RectWords {
  std::vector<float> anchor;
  std::vector<float> at;
  std::vector<float> size;
  std::vector<float> pivot;
  std::vector<float> margins;  // left, bottom, right, top: the space to the anchors, instead of place and size

  void Fields(Archive& fields) { fields("anchor", anchor)("at", at)("size", size)("pivot", pivot)("margins", margins); }

  void Apply(RectTransform& rect) const {
    const auto pair = [](const std::vector<float>& v, std::size_t i) { return Vector2{v.at(i), v.at(i + 1)}; };
    if (anchor.size() == 2) rect.SetAnchors(pair(anchor, 0), pair(anchor, 0));
    if (anchor.size() == 4) rect.SetAnchors(pair(anchor, 0), pair(anchor, 2));
    if (!pivot.empty()) rect.SetPivot(pair(pivot, 0));
    if (!size.empty()) rect.SetSizeDelta(pair(size, 0));
    if (!at.empty()) rect.SetAnchoredPosition(pair(at, 0));
    if (margins.size() == 4) {
      rect.SetOffsetMin(pair(margins, 0));
      rect.SetOffsetMax(-pair(margins, 2));
    }
  }
};

}  // namespace

class TemplateBuilder final : public TemplateLinks {
 public:
  explicit TemplateBuilder(std::string file) : file_(std::move(file)) {}

  // The object above what stands in the file, so that this is one tree in any case.
  Ref<GameObject> ReadScene() {
    top_ = new GameObject("", new Transform);
    top_->template_ = true;
    top_->BelongToRefs();
    Ref<GameObject> scene = top_;
    Read(top_);
    return scene;
  }

  Ref<GameObject> ReadTemplate() {
    Read(nullptr);
    return std::move(root_);
  }

  Ref<Shared> Find(const std::string& path, const Wanted& wanted) override {
    if (!path.starts_with('.') && !path.starts_with('/')) {
      if (Ref<Shared> asset = Resources::Load(path, wanted.type)) return asset;
      const auto found = LoadResource<GameObject>(path);
      return found ? Part(*found, wanted) : nullptr;
    }
    const Ref<GameObject> object =
        path.starts_with('/') ? (top_ ? top_ : root_.Get())->Child(path) : here_->Child(path);
    return object ? Part(*object, wanted) : nullptr;
  }

  void Report(const std::string& mistake) override { ReportMistake(mistake); }

 private:
  void Read(GameObject* parent) {
    if (std::ranges::find(filesUnderWay, file_) != filesUnderWay.end())
      throw std::runtime_error("this template uses itself");
    filesUnderWay.push_back(file_);
    struct Done {
      ~Done() { filesUnderWay.pop_back(); }
    } done;

    for (const auto& line : YAML::LoadFile(file_)) {
      if (root_) throw std::runtime_error("a template has exactly one object at its top");
      Build(line.first.Scalar(), line.second, parent, nullptr);
    }
    for (Filling& filling : fillings_) {
      here_ = &filling.component->Object();
      TemplateReader(filling.node, file_, *this)->Value(*filling.component);
    }
    if (root_) root_->GetLife().CountOnlyOutside(1);
  }

  struct Filling {
    Component* component;
    YAML::Node node;
  };

  static Ref<Shared> Part(GameObject& object, const Wanted& wanted) {
    if (wanted.fits(object)) return &object;
    for (Component* component : object.Components())
      if (wanted.fits(*component)) return component;
    return nullptr;
  }

  void Mistake(const YAML::Node& node, const std::string& text) {
    Report(file_ + ":" + std::to_string(node.Mark().line + 1) + ": " + text);
  }

  GameObject* NewObject(const std::string& name, const YAML::Node& node, GameObject* parent) {
    GameObject* made = nullptr;
    if (const YAML::Node use = Word(node, "use")) {
      if (const auto original = LoadResource<GameObject>(use.Scalar()))
        made = Cloner().Copy({&*original}, true).front();
      else
        Mistake(use, "there is no template \"" + use.Scalar() + "\"");
    }
    const bool onCanvas = parent && dynamic_cast<RectTransform*>(parent->transform_);
    if (!made) made = new GameObject(name, onCanvas || Word(node, "rect") ? new RectTransform : new Transform);
    made->name_ = name;
    made->template_ = true;
    if (parent) {
      made->transform_->parent_ = parent->transform_;
      parent->transform_->children_.push_back(made->transform_);
    } else {
      made->BelongToRefs();
      root_ = made;
    }
    return made;
  }

  static YAML::Node Word(const YAML::Node& node, const char* word) {
    return node.IsMap() ? node[word] : YAML::Node(YAML::NodeType::Undefined);
  }

  // `there` is a child that came with a template and is only changed.
  void Build(const std::string& name, const YAML::Node& node, GameObject* parent, GameObject* there) {
    GameObject& object = there ? *there : *NewObject(name, node, parent);
    if (node.IsNull()) return;
    if (!node.IsMap()) return Mistake(node, "expected the components and words of \"" + name + "\"");
    try {
      ApplyWords(object, node);
    } catch (const std::exception& error) {
      Mistake(node, "the words of \"" + name + "\" do not fit: " + error.what());
    }

    std::vector<Component*> mine;  // so that a name that comes twice makes a second component
    for (const auto& line : node)
      if (std::ranges::find(Words, line.first.Scalar()) == std::end(Words))
        AddComponent(object, line.first, line.second, mine);

    const YAML::Node children = Word(node, "children");
    const bool inherited = there || Word(node, "use");
    for (const auto& line : children) {
      const Ref<GameObject> known = inherited ? object.Child(line.first.Scalar()) : nullptr;
      Build(line.first.Scalar(), line.second, &object, known.Get());
    }
  }

  void AddComponent(GameObject& object, const YAML::Node& name, const YAML::Node& fields,
                    std::vector<Component*>& mine) {
    const Type* type = FindComponent(name.Scalar());
    if (!type) return Mistake(name, NoComponent(name.Scalar()));
    Component* component = nullptr;
    for (Component* known : object.components_)
      if (known->type_ == type && std::ranges::find(mine, known) == mine.end()) component = known;
    if (!component) component = &object.Add(*type);
    mine.push_back(component);
    if (fields.IsMap() && fields["enabled"]) component->enabled_ = fields["enabled"].as<bool>();
    if (!fields.IsNull()) fillings_.push_back({component, fields});
  }

  void ApplyWords(GameObject& object, const YAML::Node& node) {
    Transform& transform = *object.transform_;
    if (const auto active = node["active"]) object.active_ = active.as<bool>();
    if (const auto keep = node["keep"]) object.keep_ = keep.as<bool>();
    if (const auto tag = node["tag"]) object.tag_ = tag.Scalar();
    if (const auto layer = node["layer"]) object.layer_ = LayerNumber(layer);
    if (const auto at = node["at"]) transform.SetLocalPosition(Numbers(at, transform.LocalPosition()));
    if (const auto turn = node["turn"]) transform.SetLocalAngles(Numbers(turn, {}));
    if (const auto scale = node["scale"]) {
      const float even = scale.IsScalar() ? scale.as<float>() : 1;
      transform.SetLocalScale(scale.IsScalar() ? Vector3(even, even, even) : Numbers(scale, {1, 1, 1}));
    }
    if (const auto rect = node["rect"]) {
      auto* rectangle = dynamic_cast<RectTransform*>(&transform);
      if (!rectangle) return Mistake(rect, "\"" + object.Name() + "\" came from a template without a rectangle");
      RectWords words;
      if (rect.IsScalar() && rect.Scalar() == "fill")
        words = {.anchor = {0, 0, 1, 1}, .at = {0, 0}, .size = {0, 0}, .pivot = {}, .margins = {}};
      else
        TemplateReader(rect, file_, *this)->Value(words);
      words.Apply(*rectangle);
    }
  }

  static Vector3 Numbers(const YAML::Node& node, Vector3 numbers) {
    float* parts[] = {&numbers.x, &numbers.y, &numbers.z};
    for (std::size_t i = 0; i < node.size() && i < 3; ++i) *parts[i] = node[i].as<float>();
    return numbers;
  }

  int LayerNumber(const YAML::Node& node) {
    std::vector<std::string> names;
    for (const Layer& layer : Layers) {
      if (node.Scalar() == layer.name) return layer.number;
      names.push_back(layer.name);
    }
    int number = 0;
    if (!YAML::convert<int>::decode(node, number))
      Mistake(node,
              "there is no layer \"" + node.Scalar() + "\"; did you mean \"" + NearestTo(node.Scalar(), names) + "\"?");
    return number;
  }

  std::string file_;
  GameObject* top_ = nullptr;  // of a scene
  Ref<GameObject> root_;       // of a template
  std::vector<Filling> fillings_;
  GameObject* here_ = nullptr;
};

Ref<GameObject> ReadTemplate(const std::string& file) { return TemplateBuilder(file).ReadTemplate(); }
Ref<GameObject> ReadScene(const std::string& file) {
  try {
    return TemplateBuilder(file).ReadScene();
  } catch (const YAML::Exception& error) {
    throw std::runtime_error(file + ": " + error.what());
  }
}

bool IsSceneSound(const std::string& file) {
  try {
    if (YAML::LoadFile(file).IsMap()) return true;
    LogMistake(file + ": the scene is empty");
  } catch (const YAML::Exception& error) {
    LogMistake(file + ": " + error.what());
  }
  return false;
}

std::string FieldsOf(const std::string& component) {
  const Type* type = FindComponent(component);
  if (!type) throw std::runtime_error(NoComponent(component));
  const Ref<GameObject> object = GameObject::CreateTemplate("");
  std::string text = component + ":";
  TemplateWriter(text)->Value(object->Add(*type));
  return text + "\n";
}

std::vector<std::string> TemplatesIn(const std::string& sceneFile) {
  std::vector<std::string> paths;
  const auto walk = [&](const auto& self, const YAML::Node& objects) -> void {
    if (!objects.IsMap()) return;
    for (const auto& object : objects) {
      if (!object.second.IsMap()) continue;
      if (const YAML::Node use = object.second["use"]; use && use.IsScalar()) paths.push_back(use.Scalar());
      if (const YAML::Node children = object.second["children"]) self(self, children);
    }
  };
  try {
    walk(walk, YAML::LoadFile(sceneFile));
  } catch (const YAML::Exception&) {  // reading the scene will tell
  }
  return paths;
}

Ref<Archive> TableReader(const std::string& path) {
  struct Links final : TemplateLinks {
    Ref<Shared> Find(const std::string& asset, const Wanted& wanted) override {
      return Resources::Load(asset, wanted.type);
    }
    void Report(const std::string& mistake) override { ReportMistake(mistake); }
  };
  static Links links;
  for (const std::string& folder : Resources::Folders()) {
    const std::string file = folder + "/" + path + ".yaml";
    const auto text = ReadFile(file);
    if (!text) continue;
    try {
      const YAML::Node rows = YAML::Load(*text);
      if (rows.IsNull()) ReportMistake(file + ": the table is empty");
      return TemplateReader(rows, file, links);
    } catch (const YAML::Exception& error) {
      ReportMistake(file + ": " + error.what());
      return nullptr;
    }
  }
  ReportMistake("there is no table \"" + path + "\"");
  return nullptr;
}

void CheckName(Archive& fields, const std::string& name, bool isThere) {
  if (fields.Reading() && !name.empty() && !isThere)
    fields.Misfit(("something that exists, not \"" + name + "\"").c_str());
}
void CheckPath(Archive& fields, const std::string& path) {
  CheckName(fields, path, !Resources::FindFile(path, typeid(Shared)).empty());
}

void StopAtTemplateMistakes(bool stop) { stopAtMistakes = stop; }

void RegisterTemplates() {
  AllTypes().Add<Transform>("Engine.Transform");
  AllTypes().Add<RectTransform>("Engine.RectTransform");
  Resources::AddKind(typeid(GameObject), {".yaml"},
                     [](const std::string& file, const std::string&) -> Ref<Shared> { return ReadTemplate(file); });
  Resources::AddKind(typeid(TextAsset), {".txt", ".json", ".csv", ".xml"}, ReadText);
}

}  // namespace Engine
