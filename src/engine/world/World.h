#pragma once

// The world runs the frames: who gets its turn when, when new objects begin and when destroyed ones go.
//
//   1  clocks; window, requests, native messages; start hooks; pointers and gestures
//   2  start hooks; a scene load that is due; start hooks of the new objects
//   3  per-frame hooks
//   4  tweens, then routines; start hooks
//   5  late hooks, physics, animators, particles; start hooks; layout groups
//   6  destroyed objects are removed; start hooks of what their last hooks have made
//   7  drawing
//   8  routines that wait for the end of the frame; removal once more

#include <string>
#include <vector>

#include "engine/routine/Scheduler.h"
#include "engine/world/Clock.h"
#include "engine/world/GameObject.h"

namespace Engine {

class Scenes;

// Where the engine's rooms have their turn. Each registers once for all runs, in a plain function.
enum class Step { Window, Requests, Pointers, Tweens, Physics, Animators, Particles, Layout, Drawing, Count };
void OnStep(Step step, void (*run)());

Ref<GameObject> Instantiate(const Ref<GameObject>& original, const Ref<Transform>& parent, Keep keep);

class World {
 public:
  World();
  ~World();

  void Frame(Ticks passed);

  // Focus, pause and quit notices reach every active component that has the hook.
  void Focus(bool focused);
  void Pause(bool paused);
  void Quit();
  bool IsQuitting() const { return quitting_; }

  const Clock& GetClock() const { return clock_; }
  float Time() const { return Seconds(clock_.game); }              // scaled game time
  float UnscaledTime() const { return Seconds(clock_.unscaled); }  // constant within a frame
  float FrameTime() const { return Seconds(clock_.game - before_.game); }
  float UnscaledFrameTime() const { return Seconds(clock_.unscaled - before_.unscaled); }
  double TimeScale() const { return clock_.scale; }
  void SetTimeScale(double scale) { clock_.scale = scale; }

  // How long the last frame worked, in milliseconds.
  struct Cost {
    double logic = 0, drawing = 0;
  };
  const Cost& LastCost() const { return cost_; }

  Scheduler& GetScheduler() { return scheduler_; }
  Scenes& GetScenes() { return *scenes_; }
  const std::vector<Transform*>& Roots() const { return roots_; }
  std::size_t ObjectCount() const;

 private:
  friend class Cloner;
  friend class Component;
  friend class GameObject;
  friend class Scenes;
  friend class TemplateBuilder;
  friend class Transform;
  friend Ref<GameObject> Instantiate(const Ref<GameObject>&, const Ref<Transform>&, Keep);

  static float Seconds(Ticks ticks) { return static_cast<float>(static_cast<double>(ticks) / TicksPerSecond); }

  // A new object takes its place in the tree and begins.
  void Place(GameObject& object, Transform* parent);

  // The whole tree is there: runs what its hooks have waited for.
  void Begin(const std::vector<GameObject*>& objects);
  void Begin(Component& component);
  void End(GameObject& object);  // was switched off
  void SetRunning(Component& component, bool running);
  void RunStartHooks();
  template <void (Component::*hook)()>
  void RunFrameHooks(const std::vector<Component*>& list);
  void Tell(unsigned hook, const std::function<void(Component&)>& tell);
  void DestroyDue();
  void RemoveDestroyed();

  // All destroy hooks, then the memory of everything.
  void Remove(const std::vector<GameObject*>& objects, std::vector<Component*> components = {});
  void RunLastHooks(const std::vector<Component*>& components);

  Clock clock_;
  Clock before_;  // the frame before
  Cost cost_;
  Scheduler scheduler_{clock_};
  Scenes* scenes_;
  std::vector<Transform*> roots_;
  std::vector<Component*> toStart_;
  std::vector<Component*> eachFrame_;  // in the order of their start
  std::vector<Component*> lateEachFrame_;
  std::vector<GameObject*> doomedObjects_;
  std::vector<Component*> doomedComponents_;
  std::vector<std::pair<Ref<GameObject>, Span>> destroyLater_;
  bool quitting_ = false;
};

// Seconds since the program began, read live: it goes on within a frame and while the game is paused. A run that has to
// be repeated puts its own clock here; none is the machine's.
double RealTime();
void SetRealClock(double (*clock)());
double MachineTime();  // the same on the machine's own clock in any case, to measure with

// The one that runs now. There is exactly one while the game runs.
World& TheWorld();
bool HasWorld();

// A copy with all below it, under the given parent or none. Hooks have run when it returns, but for the
// start hooks. Components, fields and references inside the tree are taken along.
Ref<GameObject> Instantiate(const Ref<GameObject>& original, const Ref<Transform>& parent = nullptr,
                            Keep keep = Keep::LocalValues);
template <class T>
Ref<T> Instantiate(const Ref<T>& original, const Ref<Transform>& parent = nullptr) {
  return Instantiate(Ref<GameObject>(&original->Object()), parent)->template Get<T>();
}

// Searches in all loaded scenes and among what is kept across them. Names may be paths: "Canvas/Panel".
Ref<GameObject> FindObject(const std::string& name);
Ref<GameObject> FindTagged(const std::string& tag);
std::vector<Ref<GameObject>> FindAllTagged(const std::string& tag);
void WalkWorld(Include include, const std::function<bool(GameObject&)>& visit);

template <class T>
Ref<T> FindComponent(Include include = Include::Active) {
  Ref<T> found;
  WalkWorld(include, [&](GameObject& object) { return bool(found = object.Get<T>()); });
  return found;
}
template <class T>
std::vector<Ref<T>> FindComponents(Include include = Include::Active) {
  std::vector<Ref<T>> all;
  WalkWorld(include, [&](GameObject& object) {
    for (Ref<T>& found : object.GetAll<T>()) all.push_back(std::move(found));
    return false;
  });
  return all;
}

}  // namespace Engine
