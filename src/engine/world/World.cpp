#include "engine/world/World.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <stdexcept>

#include "engine/device/Console.h"
#include "engine/device/Preferences.h"
#include "engine/world/Resources.h"
#include "engine/world/Scenes.h"
#include "engine/world/Transform.h"

namespace Engine {
namespace {

World* current = nullptr;

double (*realClock)() = nullptr;
const auto programStart = std::chrono::steady_clock::now();

using Steps = std::array<std::vector<void (*)()>, static_cast<std::size_t>(Step::Count)>;
Steps& AllSteps() {
  static Steps steps;
  return steps;
}

void Run(Step step) {
  for (const auto run : AllSteps()[static_cast<std::size_t>(step)]) {
    try {
      run();
    } catch (...) {
      LogCaught(typeid(World));
    }
  }
}

// An error ends only the hook that it came out of.
template <class Hook>
void Guarded(Component& component, Hook hook) {
  try {
    hook(component);
  } catch (...) {
    LogCaught(&component);
  }
}

// Pausing may be the last that the game hears of a phone.
void SavePreferences() {
  try {
    Preferences::Save();
  } catch (...) {
    LogCaught(typeid(World));
  }
}

bool GoesWithParent(const GameObject& object) {
  for (const GameObject* above = object.Parent(); above; above = above->Parent())
    if (above->IsDestroyed()) return true;
  return false;
}

}  // namespace

void OnStep(Step step, void (*run)()) {
  auto& runs = AllSteps()[static_cast<std::size_t>(step)];
  if (std::ranges::find(runs, run) == runs.end()) runs.push_back(run);
}

double MachineTime() { return std::chrono::duration<double>(std::chrono::steady_clock::now() - programStart).count(); }
double RealTime() { return realClock ? realClock() : MachineTime(); }
void SetRealClock(double (*clock)()) { realClock = clock; }

World& TheWorld() {
  if (!current) throw std::logic_error("there is no world");
  return *current;
}
bool HasWorld() { return current != nullptr; }

World::World() : scenes_(new Scenes(*this)) {
  if (current) throw std::logic_error("there is a world already");
  current = this;
}

World::~World() {
  while (!roots_.empty()) {
    std::vector<GameObject*> objects;
    for (Transform* root : roots_) objects.push_back(&root->Object());
    Remove(objects);
  }
  delete scenes_;
  current = nullptr;
}

void World::Frame(Ticks passed) {
  const double began = MachineTime();
  before_ = clock_;
  clock_.Advance(passed);
  Run(Step::Window);
  Run(Step::Requests);
  RunStartHooks();
  Run(Step::Pointers);

  RunStartHooks();
  scenes_->Step();
  RunStartHooks();

  RunFrameHooks<&Component::EachFrame>(eachFrame_);

  Run(Step::Tweens);
  scheduler_.Step();
  DestroyDue();
  RunStartHooks();

  RunFrameHooks<&Component::LateEachFrame>(lateEachFrame_);
  Run(Step::Physics);
  Run(Step::Animators);
  Run(Step::Particles);
  RunStartHooks();
  Run(Step::Layout);

  RemoveDestroyed();
  RunStartHooks();

  const double drawingBegan = MachineTime();
  Run(Step::Drawing);
  const double drawingEnded = MachineTime();

  scheduler_.StepAtEndOfFrame();
  RemoveDestroyed();
  Resources::UnloadNow();
  cost_.drawing = (drawingEnded - drawingBegan) * 1000;
  cost_.logic = (MachineTime() - began) * 1000 - cost_.drawing;
}

std::size_t World::ObjectCount() const {
  std::size_t count = 0;
  for (const Transform* root : roots_)
    root->Object().Walk(Include::Inactive, [&](GameObject&) { return ++count == 0; });
  return count;
}

void World::Tell(unsigned hook, const std::function<void(Component&)>& tell) {
  std::vector<Component*> listening;
  for (const Transform* root : roots_)
    root->Object().Walk(Include::Active, [&](GameObject& object) {
      for (Component* component : object.Components())
        if (component->running_ && (component->type_->hooks & hook)) listening.push_back(component);
      return false;
    });
  for (Component* component : listening) Guarded(*component, tell);
}

void World::Focus(bool focused) {
  Tell(Hook::Focus, [=](Component& component) { component.WhenFocused(focused); });
}
void World::Pause(bool paused) {
  Tell(Hook::Pause, [=](Component& component) { component.WhenPaused(paused); });
  SavePreferences();
}
void World::Quit() {
  if (std::exchange(quitting_, true)) return;
  Tell(Hook::Quit, [](Component& component) { component.WhenQuitting(); });
  SavePreferences();
}

void World::Place(GameObject& object, Transform* parent) {
  if (parent) {
    object.transform_->Attach(parent, 1 << 30);
  } else {
    object.scene_ = scenes_->current_;
    roots_.push_back(object.transform_);
  }
  Begin({&object});
}

void World::Begin(const std::vector<GameObject*>& objects) {
  std::vector<Component*> components;
  const auto collect = [&](const auto& self, GameObject& each) -> void {
    if (!each.active_ || each.removed_) return;
    each.activeInTree_ = true;
    components.insert(components.end(), each.components_.begin(), each.components_.end());
    for (Transform* child : each.transform_->Children()) self(self, child->Object());
  };
  for (GameObject* object : objects)
    if (!object->Parent() || object->Parent()->IsActive()) collect(collect, *object);

  for (Component* component : components)
    if (!component->created_ && component->object_->activeInTree_) {
      component->created_ = true;
      Guarded(*component, [](Component& created) { created.WhenCreated(); });
    }
  for (Component* component : components) SetRunning(*component, component->IsActiveAndEnabled());
}

void World::Begin(Component& component) {
  component.created_ = true;
  Guarded(component, [](Component& created) { created.WhenCreated(); });
  SetRunning(component, component.IsActiveAndEnabled());
}

void World::End(GameObject& object) {
  std::vector<Component*> components;
  const auto collect = [&](const auto& self, GameObject& each) -> void {
    if (!each.activeInTree_) return;
    each.activeInTree_ = false;
    components.insert(components.end(), each.components_.begin(), each.components_.end());
    for (Transform* child : each.transform_->Children()) self(self, child->Object());
  };
  collect(collect, object);
  for (Component* component : components) {
    scheduler_.StopAll(*component);
    if (!component->object_->activeInTree_) SetRunning(*component, false);
  }
}

void World::SetRunning(Component& component, bool running) {
  if (!component.created_ || component.running_ == running || (running && component.removed_)) return;
  component.running_ = running;
  if (running && !component.started_) toStart_.push_back(&component);
  Guarded(component, [=](Component& each) { running ? each.WhenEnabled() : each.WhenDisabled(); });
}

void World::RunStartHooks() {
  for (std::size_t i = 0; i < toStart_.size(); ++i) {
    Component& component = *toStart_[i];
    if (component.started_ || !component.running_ || component.destroyed_ || component.object_->destroyed_) continue;
    component.started_ = true;
    const unsigned hooks = component.type_->hooks;
    if (hooks & Hook::Frame) eachFrame_.push_back(&component);
    if (hooks & Hook::LateFrame) lateEachFrame_.push_back(&component);
    Guarded(component, [](Component& started) { started.WhenStarted(); });
  }
  toStart_.clear();
}

template <void (Component::*hook)()>
void World::RunFrameHooks(const std::vector<Component*>& list) {
  for (std::size_t i = 0, count = list.size(); i < count; ++i) {
    Component& component = *list[i];
    if (!component.running_) continue;
    try {
      (component.*hook)();
    } catch (...) {
      LogCaught(&component);
    }
  }
}

void World::DestroyDue() {
  std::erase_if(destroyLater_, [&](const auto& later) {
    const bool due = later.second.Over(clock_.game);
    if (due && later.first) later.first->Destroy();
    return due;
  });
}

void World::RemoveDestroyed() {
  while (!doomedObjects_.empty() || !doomedComponents_.empty()) {
    std::vector<GameObject*> objects = std::exchange(doomedObjects_, {});
    std::vector<Component*> components = std::exchange(doomedComponents_, {});
    std::erase_if(objects, [](GameObject* object) { return GoesWithParent(*object); });
    std::erase_if(components, [](Component* component) {
      return component->object_->destroyed_ || GoesWithParent(*component->object_);
    });
    Remove(objects, std::move(components));
  }
}

void World::Remove(const std::vector<GameObject*>& objects, std::vector<Component*> components) {
  const std::vector<Component*> alone = components;  // they leave an object that stays
  std::vector<Component*> allComponents;
  std::vector<GameObject*> all;
  for (Component* component : alone) component->removed_ = true;
  const auto take = [&](GameObject& each) {
    if (!std::exchange(each.removed_, true)) all.push_back(&each);
    for (Component* component : each.components_)
      if (!std::exchange(component->removed_, true)) components.push_back(component);
    return false;
  };
  do {  // once more for what the last hooks hung below
    for (GameObject* object : objects) object->Walk(Include::Inactive, take);
    RunLastHooks(components);
    allComponents.insert(allComponents.end(), components.begin(), components.end());
    for (Component* component : allComponents) scheduler_.BeforeDestroy(*component);  // what those hooks have started
  } while (!std::exchange(components, {}).empty());
  for (Component* component : allComponents) component->Retire();
  for (GameObject* object : all) object->Retire();

  const auto removed = [](const auto* each) { return each->removed_; };
  for (auto* list : {&toStart_, &eachFrame_, &lateEachFrame_, &doomedComponents_}) std::erase_if(*list, removed);
  std::erase_if(doomedObjects_, removed);
  for (Component* component : alone) {
    std::erase(component->object_->components_, component);
    delete component;
  }
  // An object takes along what is below it, but its last hooks may have led it elsewhere.
  std::erase_if(all, [](const GameObject* object) { return object->Parent() && object->Parent()->removed_; });
  for (GameObject* object : all) std::erase(*object->transform_->Siblings(), object->transform_);
  for (GameObject* object : all) delete object;
}

void World::RunLastHooks(const std::vector<Component*>& components) {
  for (Component* component : components) {
    component->destroyed_ = true;
    SetRunning(*component, false);
  }
  for (Component* component : components) {
    scheduler_.BeforeDestroy(*component);
    if (component->created_) Guarded(*component, [](Component& each) { each.WhenDestroyed(); });
    component->StopListening();
  }
}

Ref<GameObject> FindObject(const std::string& name) {
  const std::size_t slash = name.find('/');
  Ref<GameObject> found;
  WalkWorld(Include::Active, [&](GameObject& object) {
    if (object.Name() != name.substr(0, slash)) return false;
    found = slash == std::string::npos ? Ref<GameObject>(&object) : object.Child(name.substr(slash + 1));
    return bool(found);
  });
  return found;
}

std::vector<Ref<GameObject>> FindAllTagged(const std::string& tag) {
  std::vector<Ref<GameObject>> all;
  WalkWorld(Include::Active, [&](GameObject& object) {
    if (object.Tag() == tag) all.push_back(&object);
    return false;
  });
  return all;
}

Ref<GameObject> FindTagged(const std::string& tag) {
  Ref<GameObject> found;
  WalkWorld(Include::Active, [&](GameObject& object) {
    if (object.Tag() != tag) return false;
    found = &object;
    return true;
  });
  return found;
}

void WalkWorld(Include include, const std::function<bool(GameObject&)>& visit) {
  bool stop = false;
  const std::vector<Transform*> roots = TheWorld().Roots();
  for (const Transform* root : roots) {
    if (stop) return;
    root->Object().Walk(include, [&](GameObject& object) { return stop = visit(object); });
  }
}

}  // namespace Engine
