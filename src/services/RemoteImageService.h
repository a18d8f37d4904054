#pragma once

#include <string>

#include "engine/routine/Routine.h"
#include "kernel/wiring/VelaConstants.h"

namespace Engine {
class ILogger;
class Texture;
class WebRequest;
}  // namespace Engine

namespace Quillo {

class IRoutineRunner;
struct AssetData;

// A picture on its way. A routine can wait for it.
class RemoteImage : public Engine::Operation {
 public:
  explicit RemoteImage(Engine::Ref<Engine::WebRequest> request) : request_(std::move(request)) {}

  bool Done() const override;
  std::string Error() const;
  const std::string& Bytes() const;
  Engine::Ref<Engine::Texture> GetTexture() const;  // none when it is no picture

 private:
  Engine::Ref<Engine::WebRequest> request_;
};

// Loads pictures from the web, and keeps a copy of each in the player's folder.
class RemoteImageService : public Engine::Shared {
 public:
  std::string StorageUrl() const;
  Engine::Ref<RemoteImage> LoadRemoteImage(const AssetData& asset);
  Engine::Ref<RemoteImage> getCachedDownload(const std::string& url);

  void Wire(Engine::Injector& from) override;
  void SetUp() override;

 private:
  Engine::Routine Keep(Engine::Ref<RemoteImage> image, std::string url, std::string path, bool fromCache);

  Engine::Ref<IRoutineRunner> routineRunner;
  Engine::Ref<Engine::ILogger> logger;
  std::string _storage = VelaConstants::StorageServer;
  std::string _bucketId;
};

}  // namespace Quillo
