/*
 * Turns the listed string assets into one routine that a scene loader can run before its load.
 * Action hands out a factory, and the names are collected when that factory is called, not before.
 */
#include "ui/scenes/ResourcesLoader.h"

#include "kernel/app/GameApplication.h"
#include "kernel/services/IAssetManager.h"
#include "kernel/tasks/EnumerableAction.h"
#include "kernel/util/StringListAsset.h"

namespace Quillo {
namespace {

// Order and duplicates are kept: lists {a, b} and {b} give a, b, b. Each entry must be set, as it
// is dereferenced unchecked.
std::vector<std::string> AllOf(const ResourcesLoader::Lists& lists) {
  std::vector<std::string> all;
  for (const auto& list : lists) all.insert(all.end(), list->strings.begin(), list->strings.end());
  return all;
}

}  // namespace

RoutineFactory ResourcesLoader::Action() {
  return [self = Engine::Ref<ResourcesLoader>(this)] { return self->Load(); };
}

Engine::Routine ResourcesLoader::Load() {
  const Engine::Ref<IAssetManager> assets = GameApplication::Instance()->GetAssetManager();
  const RoutineFactory resources = assets->GetResourceCacher(AllOf(resourceLists));
  const RoutineFactory bundles = assets->GetBundleCacher(AllOf(bundleLists));
  _progress = 1;
  return EnumerableAction::Concat(bundles, resources)();
}

void ResourcesLoader::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("resourceLists", resourceLists)("bundleLists", bundleLists);
}

}  // namespace Quillo
