#include "ui/assets/ObjectPool.h"

#include <algorithm>

#include "engine/device/Console.h"
#include "engine/world/Transform.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/services/IAssetManager.h"
#include "kernel/services/IResourceLibrary.h"

namespace Quillo {

ObjectPool::Pool& ObjectPool::PoolOf(const Object& prefab) {
  const auto pool = std::ranges::find(_poolDictionary, prefab, &Pool::prefab);
  return pool != _poolDictionary.end() ? *pool : _poolDictionary.emplace_back(Pool{prefab, {}});
}

ObjectPool::Object ObjectPool::Create(const Object& prefab) { return Engine::Instantiate(prefab, &GetTransform()); }

ObjectPool::Object ObjectPool::Load(const std::string& path) {
  const auto library = GameApplication::Instance()->GetAssetManager().As<IResourceLibrary>();
  return _paths[path] = library->GetResource<Engine::GameObject>(path);
}

void ObjectPool::AddToPool(const Object& prefab, int count) {
  for (int i = 0; i < count; ++i) {
    const Object instance = Create(prefab);
    _allocatedDictionary.push_back({instance, prefab});
    Release(instance);
  }
}

void ObjectPool::AddToPool(const std::string& path, int count) { AddToPool(Load(path), count); }

ObjectPool::Object ObjectPool::TakeIdle(const Object& prefab) {
  std::deque<Object>& idle = PoolOf(prefab).idle;
  while (!idle.empty()) {
    const Object instance = idle.front();
    idle.pop_front();
    if (instance && !instance->IsDestroyed()) return instance;
  }
  return nullptr;
}

ObjectPool::Object ObjectPool::HandOut(const Object& prefab, const Object& instance) {
  std::erase_if(_allocatedDictionary, [](const Allocation& each) { return !each.instance; });
  _allocatedDictionary.push_back({instance, prefab});
  instance->SetActive(true);
  return instance;
}

ObjectPool::Object ObjectPool::Allocate(const Object& prefab) {
  if (!prefab) return nullptr;
  const Object idle = TakeIdle(prefab);
  return HandOut(prefab, idle ? idle : Create(prefab));
}

ObjectPool::Object ObjectPool::Allocate(const Object& prefab, const Engine::Vector3& position,
                                        const Engine::Quaternion& rotation) {
  if (!prefab) return nullptr;
  const auto place = [&](const Object& instance) {
    instance->GetTransform().SetPosition(position);
    instance->GetTransform().SetRotation(rotation);
    return instance;
  };
  if (const Object idle = TakeIdle(prefab)) return HandOut(prefab, place(idle));
  const Object made = place(Engine::Instantiate(prefab));
  made->GetTransform().SetParent(&GetTransform(), Engine::Keep::LocalValues);
  return HandOut(prefab, made);
}

ObjectPool::Object ObjectPool::Allocate(const std::string& path) {
  const auto known = _paths.find(path);
  return Allocate(known != _paths.end() ? known->second : Load(path));
}

void ObjectPool::Release(const Object& instance) {
  if (!instance) return;
  const auto allocation = std::ranges::find(_allocatedDictionary, instance, &Allocation::instance);
  if (allocation == _allocatedDictionary.end()) return instance->Destroy();
  const Object prefab = allocation->prefab;
  _allocatedDictionary.erase(allocation);
  instance->SetActive(false);
  instance->GetTransform().SetParent(&GetTransform(), Engine::Keep::LocalValues);
  PoolOf(prefab).idle.push_back(instance);
}

bool ObjectPool::IsInPool(const Object& prefab) const {
  return prefab && std::ranges::find(_poolDictionary, prefab, &Pool::prefab) != _poolDictionary.end();
}

bool ObjectPool::IsInPool(const std::string& path) const {
  const auto known = _paths.find(path);
  return known != _paths.end() && IsInPool(known->second);
}

bool ObjectPool::IsInstanceAllocated(const Object& instance) const {
  return instance &&
         std::ranges::find(_allocatedDictionary, instance, &Allocation::instance) != _allocatedDictionary.end();
}

void ObjectPool::RemoveFromPool(const Object& prefab) {
  std::erase_if(_allocatedDictionary, [&](const Allocation& each) { return each.prefab == prefab; });
  for (auto known = _paths.begin(); known != _paths.end();)
    known = known->second == prefab ? _paths.erase(known) : std::next(known);
  const auto pool = std::ranges::find(_poolDictionary, prefab, &Pool::prefab);
  if (pool == _poolDictionary.end()) return;
  for (const Object& instance : pool->idle)
    if (instance) instance->Destroy();
  _poolDictionary.erase(pool);
}

void ObjectPool::RemoveFromPool(const std::string& path) {
  const auto known = _paths.find(path);
  if (known != _paths.end()) RemoveFromPool(Object(known->second));
}

void ObjectPool::RemoveFromPoolAll() {
  for (const Pool& pool : _poolDictionary)
    for (const Object& instance : pool.idle)
      if (instance) instance->Destroy();
  for (std::size_t i = _allocatedDictionary.size(); i-- > 0;)
    if (const Object& instance = _allocatedDictionary[i].instance) instance->Destroy();
  _poolDictionary.clear();
  _allocatedDictionary.clear();
  _paths.clear();
}

void ObjectPool::DebugPrint() const {
  Engine::Log("============DebugPrint");
  for (const Pool& pool : _poolDictionary)
    Engine::Log("=========" + pool.prefab->Name() + " " + std::to_string(pool.idle.size()));
}

}  // namespace Quillo
