#pragma once

#include <map>

#include "kernel/publishing/ApplicationLocation.h"
#include "services/ILocationManager.h"

namespace Quillo {

class ICrashTools;

// Shows the publisher's locations through the native kit: the start of a session, the more-apps stand, and
// advertisements everywhere else.
class NexaLocationManagerProvider : public Engine::Shared, public ILocationManager {
 public:
  bool IsReady(const ApplicationLocation& location) override;
  bool IsViewVisible() override { return isLocationActive; }
  Engine::Ref<IPopupHandle> Get(const ApplicationLocation& location) override;

  // Answers as soon as it is shown or not. Only what was shown closes.
  Engine::Ref<Engine::Promise<LocationResult>> Show(const ApplicationLocation& location) override;

  void Wire(Engine::Injector& from) override;
  void SetUp() override;

 private:
  using Result = Engine::Ref<Engine::Promise<LocationResult>>;

  void OnInterstitialReady(bool isReady);
  void OnCrossPromotionReady(bool isReady);
  void OnPromotionReady(bool isReady);
  void ReportLoaded(const std::string& name);
  bool ShowThroughKit(const ApplicationLocation& location);
  void ReportShown(const ApplicationLocation& location, bool success);
  void OnClosed(const ApplicationLocation& location);

  Engine::Ref<ICrashTools> crashTools;
  Engine::Ref<PauseGameMusicSignal> pauseGameMusicSignal;
  Engine::Ref<LocationShownSignal> locationShownSignal;
  std::map<ApplicationLocation, Result> locationResultPromises;
  bool isLocationActive = false;  // something is on the screen
};

}  // namespace Quillo
