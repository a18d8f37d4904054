#pragma once

#include "services/INexaCoreInitializer.h"

namespace Quillo {

struct NexaSessionStartSignal;

// Sets up the native kit, and says when the publisher's session has begun: the kit has a session, and the
// advertisement at the opening is over.
class NexaCoreInitializer : public Engine::Shared, public INexaCoreInitializer {
 public:
  Engine::Ref<Engine::Promise<>> Init() override;

  void Wire(Engine::Injector& from) override;

 private:
  void SetupKitCore();
  void OnNewSession();
  void OnOpenAdsFinished();
  void CheckSessionReady();

  Engine::Ref<NexaSessionStartSignal> nexaSessionStartSignal;
  Engine::Ref<Engine::Promise<>> initializedPromise = Engine::Make<Engine::Promise<>>();
  bool _consentProcessDone = false;
  bool _onNexaReady = false;
  bool _onOpenAdsFinished = false;
};

}  // namespace Quillo
