/*
 * Logs share requests without their texts and shares nothing. Init sets no state, so a request
 * made before it is logged just the same.
 */
#pragma once

#include "engine/device/Console.h"
#include "services/IShareService.h"

namespace Quillo {

class NullShareServiceProvider : public Engine::Shared, public IShareService {
 public:
  void Init() override { Engine::Log("NullShareServiceProvider - Initialisaion complete"); }
  void ShareWithImage(const std::string&, const std::string&, const std::string&, const std::string&) override {
    Engine::Log("NullShareServiceProvider - Sharing an image");
  }
};

}  // namespace Quillo
