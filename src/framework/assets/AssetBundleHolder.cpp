#include "framework/assets/AssetBundleHolder.h"

#include "framework/assets/ResourceManager.h"

namespace Brisel {

void AssetBundleHolder::Take(const Engine::Ref<Engine::AssetBundle>& entity) {
  m_Entity = entity;
  if (m_Entity) m_ReferenceCount = 1;
}

bool AssetBundleHolder::LoadProcess() {
  for (const Dependency& dependency : m_Dependencies) dependency->Load();
  Take(m_Location->LoadAssetBundle(*this));
  return bool(m_Entity);
}

void AssetBundleHolder::Reference() {
  if (!m_Entity) return;
  ++m_ReferenceCount;
  ResourceDebug::LogOf(*this, "{0}->Reference: [{1}] count ({2})", m_Name, m_ReferenceCount);
}

void AssetBundleHolder::UnReference() {
  if (!m_Entity || !HasReference()) return;
  --m_ReferenceCount;
  ResourceDebug::LogOf(*this, "{0}->UnReference: [{1}] count ({2})", m_Name, m_ReferenceCount);
}

bool AssetBundleHolder::UnloadProcess() {
  if (!HasReference()) return true;
  for (const Dependency& dependency : m_Dependencies) dependency->Unload();
  UnReference();
  if (HasReference()) return false;
  m_Entity->Unload();
  m_Entity = nullptr;
  OnUnload.Raise();
  return true;
}

AssetBundleUnit::Holder AssetBundleUnit::CreateHolder(const AssetBundleData& data) {
  const auto location = ResourceManager::GetLoadedLocationHolder(data.InLocation->Id);
  if (!location) {
    ResourceDebug::LogOf(*this,
                         "{0}->CreateHolder: can NOT create asset bundle holder because location [{1}] not be loaded.",
                         data.InLocation->Id);
    return nullptr;
  }
  std::vector<Holder> dependencies;
  for (const AssetBundleData* dependency : data.DependencyDatas)
    if (const Holder holder = GetOrCreateHolder(*dependency)) dependencies.push_back(holder);
  return Engine::Make<AssetBundleHolder>(data.Id, std::move(dependencies), location);
}

}  // namespace Brisel
