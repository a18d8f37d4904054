/*
 * Finds out which bundle holds an asset and loads the asset from there, or from local resources
 * when no bundle can be had. Init fetches the catalogue and OnCatalog turns it into a lookup by
 * asset path, which both ways of loading then use. LoadResource gives a task that waits for the
 * catalogue and downloads the bundle if need be, while GetResource answers at once from what is in
 * memory. The cachers only fetch bundles ahead of time. The initializer has to run, because loader
 * tasks wait until the catalogue is set.
 */
#include "ui/assets/AssetManager.h"

#include <algorithm>

#include "engine/device/WebRequest.h"
#include "engine/world/AssetBundle.h"
#include "engine/world/World.h"
#include "kernel/app/IServiceResolver.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/LoggerModules.h"
#include "kernel/services/EngineAssetManager.h"
#include "kernel/tasks/CoroutineTask.h"
#include "kernel/tasks/EnumerableAction.h"
#include "kernel/tree/DataObject.h"

namespace Quillo {

using Engine::Ref;

namespace {

constexpr int Log = LoggerModules::AssetManager;

// "bundles": [{"path": bundle, "asset_set": [{"path": asset path, "name": name in the bundle}]}]
DataRef IndexOf(const DataRef& bundles) {
  // Turns the nested lists inside out, so that the asset path alone finds the entry. A bundle "ui"
  // that lists the path "Icons/Gold" under the name "gold" gives "Icons/Gold": {"name": "gold",
  // "bundle": "ui"}.
  const auto index = Engine::Make<DataObject>();
  for (int i = 0; i < bundles->Count(); ++i) {
    const DataRef assets = bundles[i]["asset_set"];
    for (int j = 0; j < assets->Count(); ++j)
      index->Set(assets[j]["path"].To<std::string>(),
                 Engine::Make<DataObject>(std::vector<DataPair>{{"name", assets[j]["name"].To<std::string>()},
                                                                {"bundle", bundles[i]["path"].To<std::string>()}}));
  }
  return DataRef(index.Get());
}

}  // namespace

// Loads one asset: from its bundle, else from the game's own resources.
class AssetManager::LoadFromBundleTask : public CoroutineTask {
 public:
  // The base is initialised before the members, so it gets its copy of `manager` before `_manager`
  // takes the original by move.
  LoadFromBundleTask(Ref<AssetManager> manager, std::string path, const std::type_info& type)
      : CoroutineTask(manager, EnumerableAction::Create([this] { return LoadAsset(); })),
        _manager(std::move(manager)),
        _path(std::move(path)),
        _type(type) {}

  float Progress() const override {
    // Stays at 0 while the catalogue and the bundle are awaited. Only the request for the asset
    // inside the bundle moves it.
    return State() == TaskState::Done ? 1 : _bundleRequest ? _bundleRequest->Progress() : 0;
  }

 private:
  // Waits for the catalogue first, since an empty bundle name means "not in any bundle" only once
  // the catalogue is there.
  Engine::Routine LoadAsset() {
    while (!_manager->CatalogReady()) co_await Engine::NextFrame();
    const std::string bundleName = _manager->GetBundleName(_path);
    if (bundleName.empty()) {
      CoreLogger::LogWarning(Log, "unable to find asset bundle for asset {0}", _path);
    } else {
      // The callback holds the task, so the task is still there when the bundle arrives. Version 0
      // is asked for here as in the rest of this class, which is how bundles fetched ahead by
      // GetBundleCacher are found again.
      const Ref<LoadFromBundleTask> self = this;
      co_await _manager->GetBundle(
          bundleName, [self](const Bundle& bundle) { self->_bundle = bundle; }, 0);
      if (!_bundle)
        CoreLogger::LogWarning(Log, "unable to load bundle {0} for asset {1} - will try to load locally", bundleName,
                               _path);
    }
    if (_bundle) co_await LoadFromBundle(bundleName);
    const bool told = bool(_result);
    // Reached without a result in three cases: the catalogue doesn't list the asset, the bundle
    // couldn't be loaded, or the bundle didn't yield the asset.
    if (!_result) _result = Engine::Resources::Load(_path, _type);
    if (_result && (told || !_bundle)) InvokeResultSet();
    if (told) CoreLogger::LogInfo(Log, "finished loading asset {0}", _path);
  }

  // The name is passed by value because a coroutine keeps only a reference to a reference
  // parameter, which could dangle after a pause.
  Engine::Routine LoadFromBundle(std::string bundleName) {
    const std::string name = _manager->GetAssetName(_path);
    CoreLogger::LogInfo(Log, "requesting load of asset {0} from bundle {1} - waiting...", name, bundleName);
    // Kept in a member so that Progress can read it while this coroutine is paused.
    _bundleRequest = _bundle->RequestAsset(name, _type);
    while (!_bundleRequest->Done()) {
      co_await Engine::NextFrame();
      _bundleRequest->Step();
    }
    _result = _bundleRequest->Asset();
    if (!_result)
      CoreLogger::LogWarning(Log, "failed to retrieve asset {0} from bundle {1} - will try to load locally", _path,
                             bundleName);
  }

  Ref<AssetManager> _manager;
  std::string _path;
  const std::type_info& _type;
  Bundle _bundle;
  Ref<Engine::AssetRequest> _bundleRequest;
};

Ref<ITask> AssetManager::GetInitializer(const Ref<IServiceResolver>& resolver) {
  return resolver->GetTaskFactory()->FromEnumerableAction([this] { return Init(); });
}

Engine::Routine AssetManager::Init() {
  return LoadValue("http://" + assetServerAddress.ToString() + "/api/assetcatalogs",
                   [this](const DataRef& answer) { OnCatalog(answer); });
}

// The handler is called after a failure too, then with a null reference. OnCatalog depends on that
// to end the wait for the catalogue.
Engine::Routine AssetManager::LoadValue(std::string url, std::function<void(const DataRef&)> handler) {
  CoreLogger::LogInfo(Log, "url {0} requested", url);
  const Ref<Engine::WebRequest> request = Engine::WebRequest::Send({.address = url});
  co_await Ref<Engine::Operation>(request);
  DataRef answer;
  if (!request->Error().empty()) {
    CoreLogger::LogWarning(Log, "failed to retrieve url - {0}", request->Error());
  } else {
    try {
      answer = DataElement::Parse(request->Body());
    } catch (const std::exception& error) {
      CoreLogger::LogWarning(Log, "{0}: {1}", url, error.what());
    }
  }
  handler(answer);
}

void AssetManager::OnCatalog(const DataRef& answer) {
  // Set before the answer is checked, so the catalogue counts as ready even if the request failed.
  // Otherwise tasks in LoadAsset would wait forever.
  _catalog = DataRef(Engine::Make<DataObject>().Get());
  if (!answer || answer->GetDataType() != DataType::Array)
    return CoreLogger::LogWarning(Log, "response is not a json array - no catalog will be available");
  if (answer->Count() == 0) return;
  CoreLogger::LogInfo(Log, "received catalog: {0}", answer->ToString());
  // Only the first catalogue in the array is used.
  _catalog = IndexOf(answer[0]["assetbundle_set"]);
}

// Gives "" for a path that isn't listed and also while there is no catalogue. Callers that must
// tell the two apart ask CatalogReady.
std::string AssetManager::CatalogText(const std::string& assetPath, const char* key) const {
  if (!_catalog) return "";
  const DataRef entry = _catalog[assetPath];
  return entry->IsNull() ? "" : entry[key].To<std::string>();
}

Ref<Engine::Shared> AssetManager::GetResource(const std::string& path, const std::type_info& type, bool) {
  const double start = Engine::RealTime();
  const std::string bundleName = GetBundleName(path);
  // The overload without a handler looks only among the bundles in memory. An unlisted path has
  // the bundle name "", which the loaders here skip, so it ends up with the local resources.
  const Bundle bundle = GetBundle(bundleName, 0);
  if (!bundle) {
    CoreLogger::LogDebug(Log, "unable to obtain bundle {0} from cache; loading {1} locally in {2} seconds", bundleName,
                         path, Engine::RealTime() - start);
    return Engine::Resources::Load(path, type);
  }
  const Ref<Engine::Shared> asset = bundle->LoadAsset(GetAssetName(path), type);
  CoreLogger::LogDebug(Log, "resource {0} requested immediately, loaded from bundle {1} in {2} seconds", path,
                       bundleName, Engine::RealTime() - start);
  return asset;
}

Ref<ITask> AssetManager::LoadResource(const std::string& path, const std::type_info& type) {
  CoreLogger::LogDebug(Log, "resource {0} requested - adding a loader task from bundle", path);
  return Engine::Make<LoadFromBundleTask>(this, path, type);
}

void AssetManager::LoadResources(const std::vector<std::string>& resourceNames,
                                 std::function<void(const Assets&)> handler) {
  LoadTogether(*this, resourceNames, std::move(handler));
}

RoutineFactory AssetManager::GetBundleCacher(const std::vector<std::string>& bundleNames) {
  std::vector<RoutineFactory> downloads;
  // The downloads start only when the returned factory runs, so each holds the manager and its own
  // copy of the name. Empty names stand for assets without a bundle and are left out.
  const Ref<AssetManager> self = this;
  for (const std::string& name : bundleNames)
    if (!name.empty())
      downloads.push_back([self, name] {
        return self->DownloadAndCache(
            name, [](const Bundle&) {}, 0);
      });
  return EnumerableAction::Serialize(std::move(downloads));
}

// Call this once the catalogue is there, because the bundle names are looked up right away and not
// when the returned factory runs. Before that, each name gives "" and nothing is left to download.
RoutineFactory AssetManager::GetResourceCacher(const std::vector<std::string>& resourceNames) {
  std::vector<std::string> bundles;
  for (const std::string& name : resourceNames) {
    const std::string bundle = GetBundleName(name);
    // Assets in the bundles "a", "b" and "a" give the list "a", "b", so a shared bundle is asked
    // for once, in the order first seen.
    if (std::ranges::find(bundles, bundle) == bundles.end()) bundles.push_back(bundle);
  }
  return GetBundleCacher(bundles);
}

void AssetManager::Fields(Engine::Archive& fields) {
  BundleManager::Fields(fields);
  fields("assetServerAddress", assetServerAddress);
}

}  // namespace Quillo
