#include "ui/scenes/AssetPreloader.h"

#include "kernel/app/GameApplication.h"
#include "kernel/services/IAssetManager.h"

namespace Quillo {

void AssetPreloader::WhenStarted() {
  SceneEntry::WhenStarted();
  const Engine::Ref<AssetPreloader> self = this;
  GameApplication::Instance()->GetAssetManager()->LoadResources(resourceNames, [self](const auto& assets) {
    if (!self) return;  // its scene has gone meanwhile
    self->_resources = assets;
    self->_done = true;
  });
}

// One of another type is none, so that the scene's next library is asked.
Engine::Ref<Engine::Shared> AssetPreloader::GetResource(const std::string& name, const std::type_info& type, bool) {
  const auto found = _resources.find(name);
  if (found == _resources.end() || !found->second) return nullptr;
  const Engine::Shared& asset = *found->second;
  return type == typeid(asset) || type == typeid(Engine::Shared) ? found->second : nullptr;
}

void AssetPreloader::Fields(Engine::Archive& fields) {
  SceneEntry::Fields(fields);
  fields("resourceNames", resourceNames);
}

}  // namespace Quillo
