#include "start/FirstSceneLoadedCommand.h"

#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "engine/world/World.h"
#include "kernel/app/ApplicationExtensions.h"
#include "services/IAnalyticsService.h"
#include "services/IAppInfo.h"
#include "ui/scenes/SceneManager.h"

namespace Quillo {
namespace {

constexpr const char* PlatformName = "ANDROID";
constexpr std::int64_t Targets = 4;

EventParams Parameters(const DataRef& clientVersion, const DataRef& loadingTime, const DataRef& platform) {
  return {{"clientVersion", clientVersion}, {"loadingTime", loadingTime}, {"platform", platform}};
}

}  // namespace

void FirstSceneLoadedCommand::Wire(Engine::Injector& from) {
  GameCommand::Wire(from);
  from.Into(analyticsService, appInfoService);
}

void FirstSceneLoadedCommand::Execute(const std::string& sceneName) {
  SceneManager::LogTestEvent("4_1");
  logger->Log(Tag, "FirstSceneLoadedCommand - Scene name :" + sceneName);
  if (!ApplicationExtensions::IsStandalone()) ReportLoadingTime();
}

void FirstSceneLoadedCommand::ReportLoadingTime() {
  SceneManager::LogTestEvent("4_2");
  analyticsService->LogEvent(Targets, "loadingTime", Parameters("", "", ""), false);
  Engine::LogWarning("FirstSceneLoadedCommand -> ReportLoadingTime");
  const auto loadTime = static_cast<std::int32_t>(Engine::RealTime());
  logger->Log(Tag, Engine::Format("ReportLoadingTime - {0}s", loadTime));
  const std::string version = appInfoService->BundleVersion();
  analyticsService->LogEvent(Targets, "loadingTime", Parameters(version, loadTime, PlatformName), false);
  Engine::LogWarning(Engine::Format("FirstSceneLoadedCommand -> ReportLoadingTime - {0} , {1} , {2}", version, loadTime,
                                    PlatformName));
  SceneManager::LogTestEvent("4_3");
}

}  // namespace Quillo
