#pragma once

// A world with the game's application object, as far as views, popups and sounds need it.

#include "Rooms.h"
#include "data/models/GameStateModel.h"
#include "engine/canvas/Aim.h"
#include "engine/canvas/PointerInput.h"
#include "engine/world/Resources.h"
#include "engine/world/TemplateFile.h"
#include "kernel/app/GameApplication.h"
#include "kernel/services/IBackButtonListener.h"
#include "kernel/services/IBackButtonService.h"
#include "kernel/signals/LifecycleSignals.h"
#include "kernel/wiring/WiringRoot.h"
#include "tests/kernel/Play.h"

namespace Quillo {

// Asks its listeners for the back key, the newest first.
struct TestBackButton : Engine::Shared, IBackButtonService {
  std::vector<Engine::Ref<IBackButtonListener>> listeners;

  Engine::Ref<ITask> GetInitializer(const Engine::Ref<IServiceResolver>&) override { return nullptr; }
  void AddListener(const Engine::Ref<IBackButtonListener>& listener) override { listeners.push_back(listener); }
  void RemoveListener(const Engine::Ref<IBackButtonListener>& listener) override { std::erase(listeners, listener); }
  void DefaultBackButtonAction() override {}
  void Press() {
    if (!listeners.empty()) Engine::Ref(listeners.back())->HandleBackButtonPress();
  }
};

class UiWorld : public Play {
 protected:
  UiWorld() {
    StartRooms();  // else only what ran before would have bound their signals
    Engine::StopAtTemplateMistakes(true);
    Engine::Resources::SetFolders({"tests/content/resources", "content/resources"});
    Engine::AllTypes().Add<GameApplication>("Quillo.GameApplication");
    Engine::AllTypes().Add<WiringRoot>("Quillo.WiringRoot");
  }

  void SetUp() override {
    application = Engine::Instantiate(Engine::LoadResource<Engine::GameObject>("UiApplication"));
    Engine::Routine start = application->Get<GameApplication>()->Init(true);
    while (!start.Ended()) start.Step();
    const auto wiring = application->GetBelow<WiringRoot>();
    wiring->StopAllRoutines();  // the start signal would begin the game
    context = wiring->GetContext();
    context->Rebind<IBackButtonService>().ToValue(backButton).CrossContext();
    lines.clear();
  }

  void Tap(Engine::Vector2 pixel) {
    Engine::ThePointers().Press(1, pixel);
    Frame();
    Engine::ThePointers().Release(1, pixel);
    Frame();
  }
  void Tap(const Engine::Ref<Engine::GameObject>& element) { Tap(Engine::AimAt(*element).pixel); }

  std::vector<std::string> Taken() { return std::exchange(lines, {}); }

  Engine::Ref<TestBackButton> backButton = Engine::Make<TestBackButton>();
  Engine::Ref<Engine::GameObject> application;
  Engine::Ref<Engine::Context> context;  // the main one
};

}  // namespace Quillo
