#pragma once

#include "engine/wiring/Injector.h"

namespace Quillo {

class ISocialService;
struct SocialServiceAuthenticateSignal;

// Reports the first sign-in to the social service as a signal.
class SocialServiceEvents : public Engine::Shared {
 public:
  void Wire(Engine::Injector& from) override;
  void SetUp() override;
  void OnAuthenticate(bool res);

 private:
  Engine::Ref<SocialServiceAuthenticateSignal> authenticateSignal;
  Engine::Ref<ISocialService> socialService;
};

}  // namespace Quillo
