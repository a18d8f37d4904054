#pragma once

// Fetches asset bundles from a server and keeps a few of them open. When there are too many, the one that is asked for
// least often goes.

#include <functional>
#include <string>

#include "engine/values/OrderedMap.h"
#include "kernel/tasks/TaskFactory.h"
#include "kernel/util/ServerAddress.h"

namespace Engine {
class AssetBundle;
}

namespace Quillo {

class BundleManager : public TaskFactory {
 public:
  using Bundle = Engine::Ref<Engine::AssetBundle>;
  using Handler = std::function<void(const Bundle&)>;  // gets none when it cannot be had

  std::string GetBundleUrl(const std::string& bundleName) const;

  // Over frames, unless it is open already.
  Started GetBundle(const std::string& bundleName, Handler handler, int version);

  // At once: only one that is open.
  Bundle GetBundle(const std::string& bundleName, int version);

  Engine::Routine DownloadAndCache(std::string bundleName, Handler handler, int version);

  void Fields(Engine::Archive& fields) override;

 private:
  struct LoadedBundle {
    Bundle bundle;
    int version = 0;
    float initialRequest = 0;  // game time
    float lastRequest = 0;
    int numRequests = 1;

    float RequestFrequency() const;
  };

  void Keep(const std::string& bundleName, const Bundle& bundle, int version);
  void CollectGarbage();

  std::int32_t memoryCachedBundles = 3;
  bool maintainBundleCache = true;  // false: nothing on the disk is used again
  ServerAddress bundleServerAddress = {"", 8080};
  Engine::OrderedMap<std::string, LoadedBundle> _bundles;
};

}  // namespace Quillo
