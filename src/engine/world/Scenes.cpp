#include "engine/world/Scenes.h"

#include <algorithm>
#include <filesystem>
#include <set>

#include "engine/device/Console.h"
#include "engine/device/LogFile.h"
#include "engine/world/Cloner.h"
#include "engine/world/Resources.h"
#include "engine/world/TemplateFile.h"
#include "engine/world/Transform.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

std::vector<std::string> folders = {"content/scenes"};

std::string FileOf(const std::string& name) {
  for (const std::string& folder : folders) {
    std::string file = folder + '/' + name + ".yaml";
    if (!name.empty() && std::filesystem::is_regular_file(file)) return file;
  }
  return "";
}

}  // namespace

void Scenes::SetFolders(std::vector<std::string> next) { folders = std::move(next); }
bool Scenes::Exists(const std::string& name) { return !FileOf(name).empty(); }

bool Scenes::IsSound(const std::string& name) { return Exists(name) && IsSceneSound(FileOf(name)); }

int Scenes::IndexOf(const std::string& name) {
  std::set<std::string> names;
  std::error_code ignored;
  for (const std::string& folder : folders)
    for (const auto& file : std::filesystem::directory_iterator(folder, ignored))
      if (file.path().extension() == ".yaml") names.insert(file.path().stem());
  const auto found = names.find(name);
  return found == names.end() ? -1 : static_cast<int>(std::distance(names.begin(), found));
}

bool Scenes::IsLoaded(const std::string& name) const {
  return std::ranges::any_of(loaded_, [&](const Loaded& scene) { return scene.name == name; });
}

Ref<SceneLoad> Scenes::Ask(const std::string& name, SceneMode mode) {
  if (!Exists(name)) {
    LogError("there is no scene \"" + name + "\"");
    return nullptr;
  }
  const auto load = Make<SceneLoad>();
  load->name_ = name;
  load->mode_ = mode;
  load->askedIn_ = world_.GetClock().frame;
  pending_.push_back(load);
  return load;
}

void Scenes::Load(const std::string& name, SceneMode mode) {
  if (const Ref<SceneLoad> load = Ask(name, mode)) load->atOnce_ = true;
}

Ref<SceneLoad> Scenes::LoadInSteps(const std::string& name, SceneMode mode) { return Ask(name, mode); }

Ref<SceneLoad> Scenes::Unload(const std::string& name) {
  const auto unload = Make<SceneLoad>();
  unload->name_ = name;
  unload->unload_ = true;
  unload->askedIn_ = world_.GetClock().frame;
  unload->done_ = !IsLoaded(name);
  if (!unload->done_) pending_.push_back(unload);
  return unload;
}

void Scenes::Step() {
  if (pending_.empty()) return;
  std::vector<Ref<SceneLoad>> pending = pending_;
  std::ranges::stable_sort(pending, std::ranges::greater(), [](const Ref<SceneLoad>& load) { return load->priority; });
  for (const Ref<SceneLoad>& load : pending) {
    if (load->askedIn_ >= world_.GetClock().frame) continue;
    if (!load->atOnce_ && !load->unload_ && load->progress_ < 0.9f) {
      ReadAhead(*load);
      continue;
    }
    if (!load->allowActivation) continue;
    std::erase(pending_, load);
    try {
      Enter(*load);
    } catch (...) {
      if (loaded_.empty()) throw;  // there is nothing to go on with
      LogMistake(CaughtText());
    }
    load->progress_ = 1;
    load->done_ = true;
  }
}

// One template at least, then as many as the frame has time for.
void Scenes::ReadAhead(SceneLoad& load) const {
  const double began = MachineTime();
  if (load.progress_ == 0) load.toRead_ = TemplatesIn(FileOf(load.name_));
  while (!load.toRead_.empty()) {
    load.read_.push_back(LoadResource<GameObject>(load.toRead_.back()));
    load.toRead_.pop_back();
    if (MachineTime() - began > readingTime) break;
  }
  const auto read = static_cast<float>(load.read_.size()), all = read + static_cast<float>(load.toRead_.size());
  load.progress_ = load.toRead_.empty() ? 0.9f : 0.9f * read / all;
}

void Scenes::Enter(const SceneLoad& load) {
  if (load.unload_) {
    const auto scene = std::ranges::find(loaded_, load.name_, &Loaded::name);
    if (scene == loaded_.end()) return;
    const int number = scene->number;
    loaded_.erase(scene);
    Leave(number);
    if (number != current_ || loaded_.empty()) return;
    current_ = loaded_.back().number;
    active_ = loaded_.back().name;
    return;
  }

  std::vector<GameObject*> originals;
  const Ref<GameObject> scene = ReadScene(FileOf(load.name_));
  for (Transform* root : scene->GetTransform().Children()) originals.push_back(&root->Object());

  const int number = ++lastNumber_;
  if (load.mode_ == SceneMode::Replace) {
    Leave(0);
    loaded_.clear();
    current_ = number;
    active_ = load.name_;
  }
  loaded_.push_back({load.name_, number});

  const std::vector<GameObject*> roots = Cloner().Copy(originals, false);
  for (GameObject* root : roots) {
    root->scene_ = number;
    world_.roots_.push_back(root->transform_);
  }
  world_.Begin(roots);
  onLoaded.Raise(load.name_, load.mode_);
}

void Scenes::Leave(int scene) {
  std::vector<GameObject*> going;
  for (const Transform* root : world_.roots_) {
    GameObject& object = root->Object();
    const bool leaves = scene == 0 || object.scene_ == scene;
    if (leaves && !object.keep_) going.push_back(&object);
  }
  world_.Remove(going);
  Resources::SceneHasGone();
}

}  // namespace Engine
