#pragma once

#include "kernel/commands/GameCommand.h"

namespace Quillo {

class IAnalyticsService;
class IAppInfo;

// Reports how long the start took.
class FirstSceneLoadedCommand : public GameCommand {
 public:
  enum class PlatformType { IOS_MOBILE, IOS_TABLET, ANDROID, ANDROID_MOBILE, ANDROID_TABLET };
  static PlatformType Platform() { return PlatformType::ANDROID; }

  void Wire(Engine::Injector& from) override;
  void Execute(const std::string& sceneName);

 private:
  void ReportLoadingTime();

  Engine::Ref<IAnalyticsService> analyticsService;
  Engine::Ref<IAppInfo> appInfoService;
};

}  // namespace Quillo
