/*
 * Downloads asset bundles by name and keeps the opened ones in memory, one version for each name.
 * DownloadAndCache answers from the `_bundles` map if it can, and otherwise fetches the bundle and
 * hands it to Keep. Keep replaces another version in place, or has CollectGarbage make room before
 * it stores the bundle.
 */
#include "ui/assets/BundleManager.h"

#include <limits>

#include "engine/world/AssetBundle.h"
#include "engine/world/World.h"
#include "kernel/logging/CoreLogger.h"

namespace Quillo {
namespace {

const char* const Log = "BundleManager";

float Now() { return Engine::TheWorld().Time(); }

}  // namespace

// Requests per second since the first one: 6 requests in 3 seconds give 2. An age of zero gives
// infinity, which avoids the division and keeps a bundle that has just come from being dropped.
float BundleManager::LoadedBundle::RequestFrequency() const {
  const float age = Now() - initialRequest;
  return age > 0 ? static_cast<float>(numRequests) / age : std::numeric_limits<float>::infinity();
}

std::string BundleManager::GetBundleUrl(const std::string& bundleName) const {
  return "http://" + bundleServerAddress.ToString() + "/" + bundleName + ".engine3d";
}

BundleManager::Started BundleManager::GetBundle(const std::string& bundleName, Handler handler, int version) {
  return StartCoroutine(DownloadAndCache(bundleName, std::move(handler), version));
}

BundleManager::Bundle BundleManager::GetBundle(const std::string& bundleName, int version) {
  const auto known = _bundles.find(bundleName);
  // A different version counts as a miss, so DownloadAndCache goes on to fetch the one that was
  // asked for.
  if (known == _bundles.end() || known->second.version != version) return nullptr;
  known->second.lastRequest = Now();
  ++known->second.numRequests;
  return known->second.bundle;
}

// The handler is called on a hit, after a download and after a failed one, when it gets null.
Engine::Routine BundleManager::DownloadAndCache(std::string bundleName, Handler handler, int version) {
  if (const Bundle open = GetBundle(bundleName, version)) co_return handler(open);
  if (!maintainBundleCache) Engine::BundleRequest::EmptyCache();
  const std::string url = GetBundleUrl(bundleName);
  CoreLogger::LogInfo(Log, "for bundle {0}, full url is {1}", bundleName, url);
  const Engine::Ref<Engine::BundleRequest> request = Engine::BundleRequest::Send(url, version);
  co_await Engine::Ref<Engine::Operation>(request);

  const Bundle bundle = request->Bundle();
  if (bundle) {
    CoreLogger::LogDebug(Log, "successfully retrieved bundle {0} from {1}", bundleName, url);
    Keep(bundleName, bundle, version);
  } else {
    CoreLogger::LogWarning(ObjectName(), "unable to retrieve bundle {0}:{1}", url, request->Error());
  }
  handler(bundle);
}

void BundleManager::Keep(const std::string& bundleName, const Bundle& bundle, int version) {
  const auto known = _bundles.find(bundleName);
  // Another request may have fetched the same version meanwhile. Whoever got that bundle still reads from it.
  if (known == _bundles.end() || known->second.version == version) {
    // This may erase the entry that `known` points to, so the bundle is stored by name and `known`
    // isn't used again.
    CollectGarbage();
    CoreLogger::LogDebug(Log, "caching version {0} of bundle {1}", version, bundleName);
    _bundles[bundleName] = {bundle, version, Now(), Now()};
    return;
  }
  CoreLogger::LogDebug(Log,
                       "New version ({0}) of bundle {1} retrieved - unloading old version ({2}) and caching new one",
                       version, bundleName, known->second.version);
  // The entry keeps its request count and first request time, so the new version inherits the
  // rating of the old one.
  known->second.bundle->Unload();
  known->second.bundle = bundle;
  known->second.version = version;
}

void BundleManager::CollectGarbage() {
  if (static_cast<int>(_bundles.size()) <= memoryCachedBundles) return;
  // A bundle with 10 requests in 5 seconds rates 2, one with 3 in 30 seconds rates 0.1, and the
  // second is dropped.
  auto rarest = _bundles.end();
  float least = std::numeric_limits<float>::infinity();
  for (auto each = _bundles.begin(); each != _bundles.end(); ++each)
    if (const float frequency = each->second.RequestFrequency(); frequency < least) {
      least = frequency;
      rarest = each;
    }
  // No bundle is chosen if all of them have an age of zero, since infinity isn't less than
  // infinity.
  if (rarest == _bundles.end()) return;
  rarest->second.bundle->Unload();
  _bundles.erase(rarest);
}

void BundleManager::Fields(Engine::Archive& fields) {
  TaskFactory::Fields(fields);
  fields("memoryCachedBundles", memoryCachedBundles)("maintainBundleCache", maintainBundleCache);
  fields("bundleServerAddress", bundleServerAddress);
}

}  // namespace Quillo
