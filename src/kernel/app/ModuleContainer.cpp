/*
 * Moves modules from available to initialised or failed, and starts and stops those that
 * succeeded. A module is brought up by Init for a range of stages or by Get on demand, either
 * inside the call or through a task with a handler. Both ways note the running task in
 * _modulesInInitState and pass the result to File, which does the moving. Start is meant to follow
 * the early stages; modules that become ready after it are started by StartLate.
 */
#include "kernel/app/ModuleContainer.h"

#include "engine/device/Console.h"
#include "engine/routine/Finally.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/LoggerModules.h"
#include "kernel/tasks/ITask.h"

namespace Quillo {
namespace {

constexpr int Log = LoggerModules::GameApplication;

// The typeid of a reference to a polymorphic object names its real class, not IModule. The maps
// here use that class as their key.
const std::type_info& ClassOf(const IModuleContainer::Found& module) {
  const IModule& object = *module;
  return typeid(object);
}
std::string NameOf(const IModuleContainer::Found& module) { return Engine::ShortClassName(ClassOf(module)); }

}  // namespace

ModuleContainer::ModuleContainer(const Engine::GameObject& owner, Engine::Ref<ITaskFactory> taskFactory,
                                 Engine::Ref<IServiceResolver> serviceResolver)
    : _taskFactory(std::move(taskFactory)), _serviceResolver(std::move(serviceResolver)) {
  // try_emplace keeps the first module found of a class and ignores later ones.
  for (const Found& module : owner.GetAllBelow<IModule>()) _availableModules.try_emplace(ClassOf(module), module);
}

// Both ends count: stages 1 to 3 take in a module of stage 3. The result is a copy, so callers can
// loop over it while File changes _availableModules.
std::vector<IModuleContainer::Found> ModuleContainer::AvailableIn(int fromStage, int toStage) const {
  std::vector<Found> found;
  for (const auto& [type, module] : _availableModules)
    if (fromStage <= module->Stage() && module->Stage() <= toStage) found.push_back(module);
  return found;
}

// A module that gives no task is filed as failed here, so callers only have to pass the failure
// on.
Engine::Ref<ITask> ModuleContainer::InitializerOf(const Found& module) {
  const Engine::Ref<ITask> initializer = module->GetInitializer(Engine::Ref<ModuleContainer>(this));
  if (initializer) return initializer;
  CoreLogger::LogError(Log, "failed to retrieve initializer for module {0}", NameOf(module));
  File(module, TaskEnding::Cancelled);
  return nullptr;
}

TaskEnding ModuleContainer::InitNow(const Found& module) {
  const Engine::Ref<ITask> initializer = InitializerOf(module);
  if (!initializer) return TaskEnding::Cancelled;
  // The entry must stand before Handle runs. If the module's start-up leads back to a request for
  // itself, Get sees the entry and answers none instead of starting it again.
  _modulesInInitState[ClassOf(module)] = initializer;
  // Removes the entry on the way out, even when Handle throws.
  const Engine::Finally over([&] { _modulesInInitState.erase(ClassOf(module)); });
  const TaskEnding ending = initializer->Handle();
  File(module, ending);
  return ending;
}

// A module leaves the available ones for good, whatever the ending. A failed one is therefore not
// tried again: later requests find it neither ready nor available.
bool ModuleContainer::File(const Found& module, TaskEnding ending) {
  _availableModules.erase(ClassOf(module));
  (IsOk(ending) ? _modules : _failedModules)[ClassOf(module)] = module;
  return IsOk(ending);
}

// Each module is available until its own turn has come, so that those before it may ask for it.
void ModuleContainer::Init(int fromStage, int toStage) {
  CoreLogger::LogDebug(Log, "requested blocking initialization of modules stages {0} to {1}", fromStage, toStage);
  for (const Found& module : AvailableIn(fromStage, toStage)) {
    // An earlier module in the list may already have brought this one up through Get. If A asks
    // for B during its own start-up, B has been filed by the time its turn comes.
    if (!_availableModules.contains(ClassOf(module))) continue;
    CoreLogger::LogDebug(Log, "located module {0}", NameOf(module));
    const TaskEnding ending = InitNow(module);
    const char* text = IsOk(ending) ? "successfully initialized module {0}" : "failed to initalize module {0}: {1}";
    CoreLogger::LogDebug(Log, text, NameOf(module), ending);
  }
}

void ModuleContainer::Init(int fromStage, int toStage, std::function<void()> handler) {
  CoreLogger::LogDebug(Log, "requesgted non blocking initialization of modules stages {0} to {1}; total available: {2}",
                       fromStage, toStage, _availableModules.size());
  const std::vector<Found> modules = AvailableIn(fromStage, toStage);
  // With no modules there would be no answer to count, and the handler would never be called.
  if (modules.empty()) return handler();
  // The count is shared by the handlers, which may run after this call has returned. It begins at
  // the full number because Get can answer at once: with 3 modules and one immediate answer it
  // drops to 2, and the handler still waits for the others.
  const auto remaining = Engine::Make<Engine::Boxed<std::size_t>>(modules.size());
  for (const Found& module : modules) {
    CoreLogger::LogDebug(Log, "located module {0} - starting init", NameOf(module));
    Get(ClassOf(module), [module, remaining, handler](TaskEnding ending, const Found&) {
      --remaining->value;
      const char* text = IsOk(ending) ? "successfully done with module {0} ({1}); {2} modules remaining"
                                      : "failed with module {0} ({1}); {2} modules remaining";
      CoreLogger::LogDebug(Log, text, NameOf(module), ending, remaining->value);
      if (remaining->value == 0) handler();
    });
  }
}

// Gives an empty text when no essential module has failed.
std::string ModuleContainer::FailedEssential() const {
  for (const auto& [type, module] : _failedModules)
    if (module->IsEssential()) return NameOf(module);
  return "";
}

void ModuleContainer::Start() {
  if (_started) return CoreLogger::LogWarning(Log, "Start called twice!");
  for (const auto& [type, module] : _modules) {
    CoreLogger::LogDebug(Log, "starting module {0}", NameOf(module));
    // Caught for each module, so one that throws does not keep the rest from starting.
    try {
      module->StartModule();
    } catch (...) {
      CoreLogger::LogError(Log, "failed to initialize module {0}:{1}", NameOf(module), Engine::CaughtText());
    }
  }
  _started = true;
}

// Works once, and only after Start; other calls just leave a warning.
void ModuleContainer::Stop() {
  if (!_started) return CoreLogger::LogWarning(Log, "Stop called before Start!");
  if (_stopped) return CoreLogger::LogWarning(Log, "Stop called twice!");
  for (const auto& [type, module] : _modules) {
    CoreLogger::LogDebug(Log, "stopping and terminating module {0}", NameOf(module));
    module->StopModule();
    module->Terminate();
  }
  _stopped = true;
}

// Before Start there is nothing to do, since Start will reach the module through _modules.
// Afterwards this is the module's only way to be started.
void ModuleContainer::StartLate(const Found& module) {
  if (!_started) return;
  module->StartModule();
  CoreLogger::LogDebug(Log, "starting module {0}", NameOf(module));
}

IModuleContainer::Found ModuleContainer::Get(const std::type_info& moduleClass) {
  if (const auto ready = _modules.find(moduleClass); ready != _modules.end()) return ready->second;
  const auto available = _availableModules.find(moduleClass);
  if (available == _availableModules.end()) return nullptr;
  // A copy of the reference, because File erases the map entry that `available` points to.
  const Found module = available->second;
  // A module under way is still listed as available, so this check has to come before InitNow. The
  // blocking form cannot wait for a task that runs over frames and gives none.
  if (_modulesInInitState.contains(moduleClass)) {
    CoreLogger::LogError(Log, "module {0} is initializing and cannot be retrieved at the moment", NameOf(module));
    return nullptr;
  }
  if (!IsOk(InitNow(module))) {
    CoreLogger::LogDebug(Log, "failed to initialize module {0}", NameOf(module));
    return nullptr;
  }
  CoreLogger::LogDebug(Log, "successfully initialized module {0}", NameOf(module));
  StartLate(module);
  return module;
}

void ModuleContainer::Get(const std::type_info& moduleClass, Handler handler) {
  if (const auto ready = _modules.find(moduleClass); ready != _modules.end())
    return handler(TaskEnding::Done, ready->second);
  const auto available = _availableModules.find(moduleClass);
  if (available == _availableModules.end()) return handler(TaskEnding::Cancelled, nullptr);
  const Found module = available->second;
  // Hides the module from the handler unless the ending is a success.
  const auto answer = [handler = std::move(handler), module](TaskEnding ending) {
    handler(ending, IsOk(ending) ? module : nullptr);
  };

  // A second request joins the running task instead of starting the module twice.
  if (const auto running = _modulesInInitState.find(moduleClass); running != _modulesInInitState.end()) {
    running->second->Done.Add(this, answer);
    return;
  }
  const Engine::Ref<ITask> initializer = InitializerOf(module);
  if (!initializer) return answer(TaskEnding::Cancelled);
  // Noted before Start, as the callback erases the entry. Were the task to end within Start, the
  // reverse order would leave a stale entry behind.
  _modulesInInitState[moduleClass] = initializer;
  initializer->Start(this, [this, module, answer](TaskEnding ending) {
    _modulesInInitState.erase(ClassOf(module));
    const bool success = File(module, ending);
    CoreLogger::LogDebug(Log, success ? "successfully initialized module {0}" : "failed to initialize module {0}",
                         NameOf(module));
    // The handler is answered before a late module is started, so it cannot count on StartModule
    // having run.
    answer(ending);
    if (success) StartLate(module);
  });
}

}  // namespace Quillo
