#pragma once

#include "kernel/app/NullService.h"
#include "services/INexaCoreInitializer.h"

namespace Quillo {

// There is no native kit, so the start-up goes on at once.
class NullNexaCoreInitializer : public NullService, public INexaCoreInitializer {
 public:
  bool Done() const { return true; }
  Engine::Ref<Engine::Promise<>> Init() override {
    promise->Resolve();
    return promise;
  }

 private:
  Engine::Ref<Engine::Promise<>> promise = Engine::Make<Engine::Promise<>>();
};

}  // namespace Quillo
