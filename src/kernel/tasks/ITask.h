#pragma once

// Work that is over one day, and reports once how it went:
//
//   const Ref<ITask> load = factory->FromPredicate([this] { return catalogue_->IsLoaded(); }, "catalogue");
//   load->Start(this, &DressShop::OnCatalogue, 5);

#include <cstdint>
#include <span>
#include <string>

#include "engine/values/Names.h"
#include "engine/wiring/Event.h"

namespace Quillo {

enum class TaskState : std::int32_t { Ready, Started, Paused, Done };

inline std::span<const Engine::EnumName> NamesOf(TaskState) { return Engine::ReadNames<TaskState>(); }
constexpr bool IsRunning(TaskState state) { return state == TaskState::Started || state == TaskState::Paused; }
constexpr bool IsDone(TaskState state) { return state == TaskState::Done; }

enum class TaskEnding : std::int32_t { Cancelled, Timeout, Done, Exception };

inline std::span<const Engine::EnumName> NamesOf(TaskEnding) { return Engine::ReadNames<TaskEnding>(); }
constexpr bool IsOk(TaskEnding ending) { return ending == TaskEnding::Done; }

class IProgress {
 public:
  virtual ~IProgress() = default;
  virtual float Progress() const = 0;  // nominally from 0 to 1
};

class ITask : public Engine::Shared, public IProgress {
 public:
  static constexpr float NoTimeout = -1;

  // Raised once, within the start or in a later frame.
  Engine::Event<TaskEnding> Done;

  // What the work has found, if it looks for something: `task->Result().As<Texture>()`.
  Engine::Event<Engine::Ref<Engine::Shared>> ResultSet;
  virtual Engine::Ref<Engine::Shared> Result() const { return nullptr; }

  virtual TaskState State() const = 0;
  virtual TaskEnding Ending() const = 0;  // once the state is Done

  // Tasks are started once. A time limit of 0 or less is none.
  virtual void Start(float timeout = NoTimeout) = 0;
  template <class Owner, class Callback>
  void Start(Owner* owner, Callback callback, float timeout = NoTimeout) {
    Done.Add(owner, std::move(callback));
    Start(timeout);
  }

  // Asks the task to stop. What it reports then is its own affair: some cannot.
  virtual void Cancel() = 0;
  template <class Owner, class Callback>
  void Cancel(Owner* owner, Callback callback) {
    Done.Add(owner, std::move(callback));
    Cancel();
  }

  // Runs the task to its end inside the call. Only for work that needs no frames to pass.
  virtual TaskEnding Handle() = 0;

  virtual float StartTime() const = 0;
  virtual const std::string& Name() const = 0;
  virtual void SetName(const std::string& name) = 0;
};

}  // namespace Quillo
