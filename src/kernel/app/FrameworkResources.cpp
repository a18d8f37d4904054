// Configurations and templates from the framework's folders. A local one goes before the shared one, and one for the
// running platform before the general one.

#include <array>
#include <map>

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/world/Resources.h"
#include "engine/world/RunState.h"
#include "kernel/app/GameApplication.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/LoggerModules.h"
#include "kernel/tree/DataElement.h"

namespace Quillo {
namespace {

const std::string s_frameworkResourcePath = "Framework";
const std::string s_defaultConfigName = "gameConfig";

std::map<std::string, DataRef> s_config;
const Engine::ResetsWithRun resets([] { s_config.clear(); });

std::array<std::string, 4> Folders() {
  const std::string platform = Engine::NameOf(Engine::TheDevice().platform) + "/";
  const std::string local = "Local" + s_frameworkResourcePath;
  return {platform + local, local, platform + s_frameworkResourcePath, s_frameworkResourcePath};
}

DataRef Parse(const Engine::TextAsset& text) {
  try {
    return DataElement::Parse(text.text);
  } catch (...) {
    CoreLogger::LogError(LoggerModules::GameApplication, "{0}: {1}", text.Path(), Engine::CaughtText());
    return DataElement::Null();
  }
}

}  // namespace

Engine::Ref<Engine::Shared> GameApplication::LoadFrameworkResource(const std::string& name,
                                                                   const std::type_info& type) {
  const auto folders = Folders();
  for (std::size_t i = 0; i < folders.size(); ++i) {
    if (const Engine::Ref<Engine::Shared> found = Engine::Resources::Load(folders[i] + "/" + name, type)) return found;
    if (i + 1 < folders.size())
      CoreLogger::LogInfo(LoggerModules::GameApplication, "resource {0} not found in {1}, looking in {2}...", name,
                          folders[i], folders[i + 1]);
  }
  CoreLogger::LogWarning(LoggerModules::GameApplication, "resource {0} not found in framework paths!", name);
  return nullptr;
}

std::vector<Engine::Ref<Engine::Shared>> GameApplication::LoadCascadingFrameworkResource(const std::string& name,
                                                                                         const std::type_info& type) {
  std::vector<Engine::Ref<Engine::Shared>> found;
  for (const std::string& folder : Folders())
    if (const Engine::Ref<Engine::Shared> each = Engine::Resources::Load(folder + "/" + name, type))
      found.push_back(each);
  return found;
}

DataRef GameApplication::GetConfiguration(const std::string& id) {
  const std::string path = "Config/" + (id.empty() ? s_defaultConfigName : id);
  if (const auto known = s_config.find(path); known != s_config.end()) return known->second;

  DataRef merged = DataElement::Null();
  for (const auto& text : LoadCascadingFrameworkResource(path, typeid(Engine::TextAsset))) {
    const DataRef further = Parse(*text.As<Engine::TextAsset>());
    if (merged->IsNull())
      merged = further;
    else
      merged->Merge(further);
  }
  if (!merged->IsNull()) s_config[path] = merged;  // one that is missing is looked for again
  return merged;
}

void GameApplication::LoadLoggerConfig() {
  if (Engine::TheDevice().debugBuild) CoreLogger::Enabled = true;
  const DataRef config = GetConfiguration("logger");
  if (config->IsNull()) return;
  const DataRef general = config[CoreLogger::DefaultModuleName];
  const bool isSet = general && !general->IsNull();
  const int threshold = isSet ? CoreLogger::Severity::ParseSeverity(general.To<std::string>()) : 0;

  CoreLogger::LogDebug("/////////////////////////// setting logger thresholds ////////////////////////");
  for (const std::string& module : CoreLogger::Modules()) CoreLogger::SetThreshold(module, threshold);
  for (const auto& [module, level] : config->GetDataPairs())
    CoreLogger::SetThreshold(module, CoreLogger::Severity::ParseSeverity(level.To<std::string>()));
}

}  // namespace Quillo
