#pragma once

// Keeps copies of templates that are used again and again. Idle ones wait below the pool's object, switched off; the
// one that has waited longest is used first.

#include <deque>
#include <string>
#include <vector>

#include "engine/values/OrderedMap.h"
#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Quillo {

class ObjectPool : public Engine::Component {
 public:
  using Object = Engine::Ref<Engine::GameObject>;

  // Puts so many idle copies aside.
  void AddToPool(const Object& prefab, int count);
  void AddToPool(const std::string& path, int count);

  // An active copy: an idle one if there is any, else a new one. None without a template.
  Object Allocate(const Object& prefab);
  Object Allocate(const Object& prefab, const Engine::Vector3& position, const Engine::Quaternion& rotation);
  Object Allocate(const std::string& path);

  // Takes a copy back. What this pool did not hand out is destroyed.
  void Release(const Object& instance);

  // Whether the pool has ever had copies of the template, idle or not.
  bool IsInPool(const Object& prefab) const;
  bool IsInPool(const std::string& path) const;
  bool IsInstanceAllocated(const Object& instance) const;

  // Destroys the idle copies. Those in use stay in the scene, and the pool knows them no more.
  void RemoveFromPool(const Object& prefab);
  void RemoveFromPool(const std::string& path);
  void RemoveFromPoolAll();  // destroys those in use, too

  void DebugPrint() const;

 private:
  struct Pool {
    Object prefab;
    std::deque<Object> idle;
  };
  struct Allocation {
    Object instance;
    Object prefab;
  };

  Pool& PoolOf(const Object& prefab);
  Object TakeIdle(const Object& prefab);
  Object Create(const Object& prefab);
  Object HandOut(const Object& prefab, const Object& instance);
  Object Load(const std::string& path);

  std::vector<Pool> _poolDictionary;
  std::vector<Allocation> _allocatedDictionary;
  Engine::OrderedMap<std::string, Object> _paths;
};

}  // namespace Quillo
