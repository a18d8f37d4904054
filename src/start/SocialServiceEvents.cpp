#include "start/SocialServiceEvents.h"

#include "kernel/logging/CoreLogger.h"
#include "kernel/signals/SocialSignals.h"
#include "services/ISocialService.h"

namespace Quillo {

void SocialServiceEvents::Wire(Engine::Injector& from) { from.Into(authenticateSignal, socialService); }

void SocialServiceEvents::SetUp() {
  if (socialService->IsAuthenticated())
    OnAuthenticate(true);
  else
    socialService->onAuthenticateEvent.Add(this, &SocialServiceEvents::OnAuthenticate);
}

void SocialServiceEvents::OnAuthenticate(bool res) {
  CoreLogger::LogDebug("SocialServiceEvents", "OnAuthenticate {0}", res);
  socialService->onAuthenticateEvent.Remove(this, &SocialServiceEvents::OnAuthenticate);
  authenticateSignal->Dispatch(res, socialService->SocialId());
}

}  // namespace Quillo
