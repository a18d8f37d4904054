/*
 * Keeps a table of modules with their thresholds and the one provider that takes finished lines. A
 * call on a Level object ends in Write, which asks Passes first and only then formats the text and
 * hands it on. The state sits behind TheState, so it is built on first use, even when another
 * file's static initializer logs.
 */
#include "kernel/logging/CoreLogger.h"

#include <algorithm>

#include "engine/world/RunState.h"
#include "kernel/logging/EngineLoggerProvider.h"
#include "kernel/logging/LoggerModules.h"

namespace Quillo {
namespace {

struct Module {
  std::string name;
  int threshold = 0;
};

// A module's number is its index in the vector, so the constructor adds the names in the order of
// the LoggerModules enum: Tasks is 5, and the first name registered later gets 7.
struct State {
  std::vector<Module> modules;
  Engine::Ref<CoreLogger::ILoggerProvider> provider = Engine::Make<EngineLoggerProvider>();

  State() {
    for (const char* name : LoggerModules::Names) modules.push_back({name});
  }
  int Find(const std::string& name) const {
    const auto module = std::ranges::find(modules, name, &Module::name);
    return module == modules.end() ? -1 : static_cast<int>(module - modules.begin());
  }
};

State& TheState() {
  static State state;
  return state;
}

// Modules registered since are forgotten too, so a kept number from 7 up has to be fetched again
// by name.
const Engine::ResetsWithRun resets([] {
  TheState() = State();
  CoreLogger::Enabled = false;
});

struct Word {
  const char* name;
  int severity;
};
constexpr Word Words[] = {{"Trace", 100},   {"Info", 200},  {"Debug", 300},   {"Notice", 400},
                          {"Warning", 500}, {"Error", 600}, {"Critical", 700}};

// With a threshold of 500 a Notice (400) is dropped and an Error (600) passes. Info and Debug need
// Enabled as well, while Trace is written whatever the switch and the threshold say.
bool Passes(int severity, const CoreLogger::ModuleKey& module) {
  if (severity == CoreLogger::Severity::Trace) return true;
  const bool needsSwitch = severity == CoreLogger::Severity::Info || severity == CoreLogger::Severity::Debug;
  return (CoreLogger::Enabled || !needsSwitch) && CoreLogger::GetThreshold(module) <= severity;
}

}  // namespace

const std::string CoreLogger::DefaultModuleName = LoggerModules::Names[LoggerModules::Default];
bool CoreLogger::Enabled = false;

int CoreLogger::Severity::ParseSeverity(const std::string& text) {
  const auto level = std::ranges::find(Words, text, &Word::name);
  return level == std::end(Words) ? Trace : level->severity;
}

// The severity has to be one of the numbers in Words; a value in between, such as 450, has no
// name.
const char* CoreLogger::Severity::Name(int severity) {
  return std::ranges::find(Words, severity, &Word::severity)->name;
}

// An unknown name is judged by the default module's threshold, though its lines still bear the
// name as given.
int CoreLogger::ModuleKey::Number() const { return number_ >= 0 ? number_ : std::max(TheState().Find(name_), 0); }

const std::string& CoreLogger::ModuleKey::Name() const {
  return number_ >= 0 ? TheState().modules.at(static_cast<std::size_t>(number_)).name : name_;
}

const Engine::Ref<CoreLogger::ILoggerProvider>& CoreLogger::GetProvider() { return TheState().provider; }
void CoreLogger::SetProvider(const Engine::Ref<ILoggerProvider>& provider) { TheState().provider = provider; }

int CoreLogger::RegisterModule(const std::string& name) {
  std::vector<Module>& modules = TheState().modules;
  if (const int known = TheState().Find(name); known >= 0) return known;
  // The 7 built-in modules count towards the 100, which leaves room for 93 more.
  if (modules.size() >= MaxModules) {
    LogWarning("Logger", "unable to register module {0} - too many modules already!", name);
    return LoggerModules::Default;
  }
  const int number = static_cast<int>(modules.size());
  LogDebug("Logger", "module {0} registered as {1}", name, number);
  modules.push_back({name, modules.front().threshold});
  return number;
}

int CoreLogger::RegisterModule(const std::string& name, int defaultThreshold) {
  const bool isNew = TheState().Find(name) < 0;
  const int number = RegisterModule(name);
  // A known module keeps its threshold, and a full table must not lead to overwriting the default
  // module's.
  if (isNew && number != LoggerModules::Default) SetThreshold(number, defaultThreshold);
  return number;
}

std::vector<std::string> CoreLogger::Modules() {
  std::vector<std::string> names;
  for (const Module& module : TheState().modules) names.push_back(module.name);
  return names;
}

int CoreLogger::GetThreshold(const ModuleKey& module) {
  return TheState().modules.at(static_cast<std::size_t>(module.Number())).threshold;
}

// Modules that exist already keep theirs; those registered later start from this one.
void CoreLogger::SetThreshold(int threshold) { SetThreshold(LoggerModules::Default, threshold); }

void CoreLogger::SetThreshold(const ModuleKey& module, int threshold) {
  const int number = RegisterModule(module.Name());
  if (number == LoggerModules::Default && module.Name() != DefaultModuleName) return;  // there was no room for it
  TheState().modules.at(static_cast<std::size_t>(number)).threshold = threshold;
}

// A Critical of 700 goes out as Error, and a Notice of 400 as Debug, which needs Enabled.
void CoreLogger::Log(int severity, const ModuleKey& module, const std::string& message) {
  const Level& level = severity >= Severity::Error ? LogError : severity >= Severity::Warning ? LogWarning : LogDebug;
  level(module, message);
}

void CoreLogger::Log(const ModuleKey& module, const std::exception& error) { LogError(module, error.what()); }

void CoreLogger::Write(int severity, const ModuleKey& module, std::string_view text,
                       std::span<const Engine::FormatValue> values) {
  if (!Passes(severity, module)) return;
  const Engine::Ref<ILoggerProvider> provider = GetProvider();
  provider->Write(severity, module.Name(), values.empty() ? std::string(text) : Engine::FormatAll(text, values));
}

}  // namespace Quillo
