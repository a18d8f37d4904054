#pragma once

// Finds registered classes by their short names and makes objects of them. Components are not made here: they need an
// object to stand on.

#include <functional>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/values/Types.h"
#include "engine/world/World.h"

namespace Quillo {

struct ReflectionUtils {
  using Types = std::vector<const Engine::Type*>;

  static Engine::Ref<Engine::Shared> Create(const std::string& typeName);  // none when nothing can be made of it
  static Engine::Ref<Engine::Shared> Create(const Engine::Type& type);

  // One from each namespace that has a class of that name.
  static Types FindTypes(const std::string& name);

  // Those of which something can be made that fits.
  static Types FindMakers(const std::function<bool(const Engine::Shared&)>& fits);
};

// Makes whatever serves an interface.
template <class T>
class ReflectiveFactory {
  static_assert(std::is_abstract_v<T>, "GetImplementros() only works on interfaces!");

 public:
  static const ReflectionUtils::Types& Implementors() {
    static const ReflectionUtils::Types implementors = ReflectionUtils::FindMakers(Engine::Fits<T>);
    return implementors;
  }
  static Engine::Ref<T> CreateProvider(const std::string& className) {
    for (const Engine::Type* implementor : Implementors())
      if (implementor->ShortName() == className) return ReflectionUtils::Create(*implementor).template As<T>();
    return nullptr;
  }
  static Engine::Ref<T> CreateProvider() {
    return Implementors().empty() ? nullptr : ReflectionUtils::Create(*Implementors().front()).template As<T>();
  }

  // One that stands in the scene goes before a new one.
  static Engine::Ref<T> FindProvider() {
    const Engine::Ref<T> present = Engine::FindComponent<T>();
    return present ? present : CreateProvider();
  }
};

}  // namespace Quillo
