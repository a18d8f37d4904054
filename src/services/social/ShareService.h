#pragma once

#include "engine/device/Console.h"
#include "engine/world/Ref.h"
#include "services/IShareService.h"

namespace Quillo {

// Shares nothing: what a child makes stays on the device.
class ShareService : public Engine::Shared, public IShareService {
 public:
  void Init() override { Engine::Log("ShareService : Init"); }
  void ShareWithImage(const std::string&, const std::string&, const std::string&, const std::string&) override {
    Engine::LogError(
        "ShareWithImage is deprecated. Please use ShareVideo, ShareImage or ShareLink according to your need.");
  }
  void ShareScreenshot() {}
  void ShareVideo(const std::string& /*path*/) {}
  void ShareImage(const std::string& /*path*/) {}
  void ShareLink(const std::string& /*link*/) {}
  void ShareAppLink() {}
};

}  // namespace Quillo
