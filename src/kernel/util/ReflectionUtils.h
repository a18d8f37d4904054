#pragma once

// Finds registered classes by their short names and makes objects of them. Components are not made here: they need an
// object to stand on.

#include <any>
#include <functional>
#include <map>
#include <string>
#include <tuple>
#include <type_traits>
#include <typeindex>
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

  // Only those that are a Base, or serve it.
  template <class Base>
  static Types FindTypes(const std::string& name) {
    Types found = FindMakers(Engine::Fits<Base>);
    std::erase_if(found, [&](const Engine::Type* type) { return type->ShortName() != name; });
    return found;
  }

  // Those of which something can be made that fits.
  static Types FindMakers(const std::function<bool(const Engine::Shared&)>& fits);

  // Lets a registered class be made with arguments, too. They have to come in these very types.
  template <class T, class... Arguments>
  static void AddConstructor() {
    Constructor<Arguments...> make = [](const Arguments&... arguments) -> Engine::Ref<Engine::Shared> {
      return Engine::Make<T>(arguments...);
    };
    Constructors().emplace(typeid(T), make);
  }
  template <class... Arguments>
  static Engine::Ref<Engine::Shared> Create(const Engine::Type& type, const Arguments&... arguments) {
    const auto [first, last] = Constructors().equal_range(*type.info);
    for (auto each = first; each != last; ++each)
      if (const auto* make = std::any_cast<Constructor<Arguments...>>(&each->second)) return (*make)(arguments...);
    return nullptr;
  }

 private:
  template <class... Arguments>
  using Constructor = Engine::Ref<Engine::Shared> (*)(const Arguments&... arguments);
  static std::multimap<std::type_index, std::any>& Constructors();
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

  // By its short name, or the first that can be made so.
  template <class... Arguments>
  static Engine::Ref<T> CreateProvider(const std::string& className, const Arguments&... arguments) {
    for (const Engine::Type* implementor : Implementors())
      if (implementor->ShortName() == className) return CreateProvider(*implementor, arguments...);
    return nullptr;
  }
  template <class... Arguments>
  static Engine::Ref<T> CreateProvider(const Engine::Type& implementor, const Arguments&... arguments) {
    return ReflectionUtils::Create(implementor, arguments...).template As<T>();
  }
  template <class... Arguments>
  static Engine::Ref<T> CreateProvider(const std::tuple<Arguments...>& arguments = {}) {
    for (const Engine::Type* implementor : Implementors()) {
      const auto make = [&](const Arguments&... each) { return CreateProvider(*implementor, each...); };
      if (const Engine::Ref<T> made = std::apply(make, arguments)) return made;
    }
    return nullptr;
  }

  // One that stands in the scene goes before a new one.
  static Engine::Ref<T> FindProvider() {
    const Engine::Ref<T> present = Engine::FindComponent<T>();
    return present ? present : CreateProvider();
  }
};

}  // namespace Quillo
