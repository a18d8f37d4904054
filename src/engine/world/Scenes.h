#pragma once

// Scenes by name: a text file in content/scenes. Loading one takes effect in the next frame, whole.

#include <string>
#include <vector>

#include "engine/routine/Routine.h"
#include "engine/wiring/Event.h"

namespace Engine {

class GameObject;
class World;

enum class SceneMode { Replace, Add };

// A load or an unload on its way. Its templates are read first, over as many frames as that takes; held back, it then
// waits at a progress of 0.9.
class SceneLoad : public Operation {
 public:
  bool Done() const override { return done_; }
  float Progress() const { return progress_; }
  int priority = 0;
  bool allowActivation = true;

 private:
  friend class Scenes;

  std::string name_;
  std::int64_t askedIn_ = 0;  // the frame
  SceneMode mode_ = SceneMode::Replace;
  bool unload_ = false;
  bool atOnce_ = false;
  bool done_ = false;
  float progress_ = 0;
  std::vector<std::string> toRead_;    // templates, the last one first
  std::vector<Ref<GameObject>> read_;  // kept until the scene is there
};

class Scenes : public Shared {
 public:
  explicit Scenes(World& world) : world_(world) {}

  // Returns at once; the scene is there in the next frame. An unknown name is a logged error and changes nothing.
  void Load(const std::string& name, SceneMode mode = SceneMode::Replace);

  // The same in steps that can be watched and held back. None for an unknown name.
  Ref<SceneLoad> LoadInSteps(const std::string& name, SceneMode mode = SceneMode::Replace);
  Ref<SceneLoad> Unload(const std::string& name);

  const std::string& Active() const { return active_; }
  bool IsLoaded(const std::string& name) const;
  static bool Exists(const std::string& name);
  static bool IsSound(const std::string& name);  // it can be read, too
  static int IndexOf(const std::string& name);   // its place among all scenes, by their names; -1 for an unknown one
  static void SetFolders(std::vector<std::string> folders);  // tests add their own

  // How many seconds of a frame a load in steps may take. Runs that have to repeat themselves set no limit.
  double readingTime = 1e9;

  // Comes after the creation hooks of the new objects, before their start hooks.
  Event<std::string, SceneMode> onLoaded;

 private:
  friend class GameObject;
  friend class Transform;
  friend class World;

  struct Loaded {
    std::string name;
    int number;
  };

  void Step();
  void ReadAhead(SceneLoad& load) const;
  Ref<SceneLoad> Ask(const std::string& name, SceneMode mode);
  void Enter(const SceneLoad& load);
  void Leave(int scene);  // 0: all of them

  World& world_;
  std::string active_;
  std::vector<Loaded> loaded_;
  std::vector<Ref<SceneLoad>> pending_;
  int current_ = 1;  // the scene that new roots belong to
  int lastNumber_ = 1;
};

}  // namespace Engine
