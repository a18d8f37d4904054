#include "services/core/NexaCoreInitializer.h"

#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"
#include "kernel/app/ApplicationExtensions.h"
#include "services/PublishingSignals.h"
#include "services/kit/QOPCore.h"
#include "services/kit/QOPOpenAds.h"

namespace Quillo {

void NexaCoreInitializer::Wire(Engine::Injector& from) { from.Into(nexaSessionStartSignal); }

Engine::Ref<Engine::Promise<>> NexaCoreInitializer::Init() {
  Engine::Log("QO_DEBUG:: NexaCoreInitializer: Init");
  QOPCore::OnNewQOPSessionEvent.Add(this, &NexaCoreInitializer::OnNewSession);
  QOPOpenAds::OnShowingOpenAdsHasFinished.Add(this, [this](const QOPILRDData&) { OnOpenAdsFinished(); });
  if (ApplicationExtensions::IsStandalone())
    Engine::Log("QO_DEBUG:: NexaCoreInitializer: Init -> Standalone - initializedPromise");
  else
    SetupKitCore();
  initializedPromise->Resolve();
  Engine::Log("QO_DEBUG:: NexaCoreInitializer: Init -> DONE");
  return initializedPromise;
}

void NexaCoreInitializer::SetupKitCore() {
  _consentProcessDone = true;  // the kit asks for the player's consent by itself
  QOPCore::Setup();
}

void NexaCoreInitializer::OnNewSession() {
  Engine::Log("QO_DEBUG:: NexaCoreInitializer: OnNewQOPSessionEvent");
  _onNexaReady = true;
  CheckSessionReady();
}

void NexaCoreInitializer::OnOpenAdsFinished() {
  Engine::Log("QO_DEBUG:: NexaCoreInitializer: OnShowingOpenAdsHasFinished");
  _onOpenAdsFinished = true;
  CheckSessionReady();
}

// Every later message begins another session.
void NexaCoreInitializer::CheckSessionReady() {
  Engine::Log(
      Engine::Format("QO_DEBUG:: NexaCoreInitializer: _onNexaReady {0}, _onOpenAdsFinished {1}, "
                     "_consentProcessDone {2}",
                     _onNexaReady, _onOpenAdsFinished, _consentProcessDone));
  if (_onNexaReady && _onOpenAdsFinished && _consentProcessDone) nexaSessionStartSignal->Dispatch();
}

}  // namespace Quillo
