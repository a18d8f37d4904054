#include "services/RemoteImageService.h"

#include <algorithm>
#include <filesystem>

#include "data/records/AssetData.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Logger.h"
#include "engine/device/WebRequest.h"
#include "engine/render/Texture.h"
#include "engine/values/Encoding.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"
#include "kernel/app/GameApplication.h"
#include "kernel/tree/DataElement.h"
#include "kernel/wiring/IRoutineRunner.h"

namespace Quillo {

using Engine::Ref;

namespace {

constexpr const char* Tag = "RemoteImageService";

std::uint64_t HashOf(const std::string& text) {
  std::uint64_t hash = 14695981039346656037u;
  for (const char letter : text) hash = (hash ^ static_cast<unsigned char>(letter)) * 1099511628211u;
  return hash;
}

// As many letters as the address has, at most 100. The end tells apart addresses that begin alike.
std::string CacheName(const std::string& url) {
  std::string name = Engine::ToBase64(url);
  std::ranges::replace(name, '/', '-');
  const std::string end = Engine::Format("{0:X16}", static_cast<std::int64_t>(HashOf(url)));
  const std::size_t length = std::min<std::size_t>(100, url.size());
  return name.substr(0, length - std::min(length, end.size())) + end;
}

}  // namespace

bool RemoteImage::Done() const { return request_->Done(); }
std::string RemoteImage::Error() const {
  if (!Done() || !request_->Error().empty()) return request_->Error();
  return GetTexture() ? "" : "the answer is no picture";  // but a hotspot's page, for example
}
const std::string& RemoteImage::Bytes() const { return request_->Body(); }
Ref<Engine::Texture> RemoteImage::GetTexture() const { return Engine::Texture::FromPicture(Bytes()); }

void RemoteImageService::Wire(Engine::Injector& from) { from.Into(routineRunner, logger); }

void RemoteImageService::SetUp() {
  const DataRef configuration = GameApplication::GetConfiguration("connection");
  _bucketId = configuration["storageBucketId"].To<std::string>();
  if (configuration->ContainsKey("storageServer")) _storage = configuration["storageServer"].To<std::string>();
}

std::string RemoteImageService::StorageUrl() const {
  if (!_bucketId.empty()) return _storage + "/" + _bucketId;
  logger->LogError(Tag, "Cannot fetch image from storage, bucket Id is not defined");
  return _storage;
}

Ref<RemoteImage> RemoteImageService::LoadRemoteImage(const AssetData& asset) {
  if (asset.assetType == AssetType::Image) return getCachedDownload(asset.value);
  if (asset.assetType == AssetType::ServerImage) return getCachedDownload(StorageUrl() + "/" + asset.value);
  logger->LogError(Tag, "Attempting to loading remote image which is not of ServerImage type");
  return getCachedDownload("");
}

Ref<RemoteImage> RemoteImageService::getCachedDownload(const std::string& url) {
  const std::string path = Engine::TheDevice().dataFolder + "/" + CacheName(url);
  const bool fromCache = Engine::Exists(path);
  if (fromCache) Engine::Log("RemoteImageService - TRYING FROM CACHE " + url + "  file file://" + path);
  const auto request = fromCache ? Engine::WebRequest::ReadFile("file://" + path)
                                 : Engine::WebRequest::Send({.address = url, .followRedirects = true});
  const auto image = Engine::Make<RemoteImage>(request);
  routineRunner->StartCoroutine(Keep(image, url, path, fromCache));
  return image;
}

Engine::Routine RemoteImageService::Keep(Ref<RemoteImage> image, std::string url, std::string path, bool fromCache) {
  if (!image->Done()) co_await image;
  if (!image->Error().empty()) {
    if (fromCache) std::filesystem::remove(path);
    Engine::Log("RemoteImageService - DOWNLOAD ERROR " + image->Error());
    co_return;
  }
  if (fromCache) co_return Engine::Log("RemoteImageService - SUCCESS CACHE LOAD OF " + url);
  Engine::Log("RemoteImageService - SAVING DOWNLOAD  " + url + " to " + path);
  Engine::WriteFile(path, image->Bytes());
  Engine::Log("RemoteImageService - SAVING DONE  " + url + " to " + path);
}

}  // namespace Quillo
