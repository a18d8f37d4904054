#pragma once

// Covers the screen while the old scene goes, survives the change, and uncovers the new one. As an exit of the old
// scene it holds the change until the screen is covered.

#include "engine/wiring/Event.h"
#include "ui/scenes/SceneExit.h"

namespace Engine {
class StartedRoutine;
}

namespace Quillo {

class SceneTransition : public SceneExit {
 public:
  enum class Stage : std::int32_t { Inactive, Out, Limbo, In, Done };  // Limbo: covered, no new scene yet
  using Happened = Engine::Event<Engine::Ref<SceneTransition>>;

  Happened StartTransitionIn;
  Happened EndTransitionIn;
  Happened StartTransitionOut;
  Happened EndTransitionOut;

  void OnActivate() override;
  void OnSceneLoaded(int level);  // starts the stage In

  // Routines that end when the screen is covered, and when it is free again.
  RoutineFactory WaitForFadeout();
  RoutineFactory WaitForFadein();

  // How much is covered so many seconds after a stage began.
  void HandleOut(float elapsedTime);
  void HandleIn(float elapsedTime);

  Stage GetStage() const { return _stage; }
  float Progress() const { return _progress; }

  void WhenCreated() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  virtual void OnStartTransitionIn() {}
  virtual void OnEndTransitionIn() {}
  virtual void OnStartTransitionOut() {}
  virtual void OnEndTransitionOut() {}

  float StageTime() const { return _now - _transitionStartTime; }  // game seconds since the stage began
  float InDuration() const { return transitionInMinimalDuration; }

 private:
  void BeginStage(float& elapsed);
  Engine::Routine TransitionOut();
  Engine::Routine TransitionIn();
  Engine::Routine WaitFor(bool SceneTransition::*done);

  float transitionOutMinimalDuration = 0;
  float transitionInMinimalDuration = 3;
  std::string transitionName;
  Stage _stage = Stage::Inactive;
  float _transitionStartTime = 0;
  float _now = 0;
  bool _outDone = false;
  bool _inDone = false;
  float _progress = 0;  // how much of the screen is covered
  Engine::Ref<Engine::StartedRoutine> _transitionOut;
};

inline std::span<const Engine::EnumName> NamesOf(SceneTransition::Stage) {
  return Engine::ReadNames<SceneTransition::Stage>();
}

}  // namespace Quillo
