#pragma once

#include <functional>
#include <string>
#include <typeinfo>
#include <vector>

#include "engine/values/OrderedMap.h"
#include "kernel/app/IService.h"
#include "kernel/tasks/IEnumerableAction.h"

namespace Quillo {

// Loads assets over frames. A missing one is no error: its result is none.
class IAssetManager : public virtual IService {
 public:
  using Assets = Engine::OrderedMap<std::string, Engine::Ref<Engine::Shared>>;

  template <class T>
  Engine::Ref<ITask> LoadResource(const std::string& name) {
    return LoadResource(name, typeid(T));
  }
  virtual Engine::Ref<ITask> LoadResource(const std::string& name, const std::type_info& type) = 0;

  // Hands all over together. Whatever their kind, assets are found by their names.
  virtual void LoadResources(const std::vector<std::string>& resourceNames,
                             std::function<void(const Assets&)> handler) = 0;

  // Routines that bring bundles into the cache: by their own names, or by those of the assets in them.
  virtual RoutineFactory GetBundleCacher(const std::vector<std::string>& bundleNames) = 0;
  virtual RoutineFactory GetResourceCacher(const std::vector<std::string>& resourceNames) = 0;
};

}  // namespace Quillo
