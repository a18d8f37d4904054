/*
 * Makes objects from the engine's type registry, by type or by short name, and finds types by
 * making a trial object of each. Types without a maker and components are passed over when making.
 */
#include "kernel/util/ReflectionUtils.h"

#include <memory>

namespace Quillo {

using Engine::Ref;
using Engine::Shared;

Ref<Shared> ReflectionUtils::Create(const Engine::Type& type) {
  if (!type.make || type.isComponent) return nullptr;
  const Ref<Shared> made = type.make();
  made->BelongToRefs();
  made->SetUp();
  return made;
}

Ref<Shared> ReflectionUtils::Create(const std::string& typeName) {
  // Several namespaces may share the name; the first type that yields an object wins.
  for (const Engine::Type* type : FindTypes(typeName))
    if (const Ref<Shared> made = Create(*type)) return made;
  return nullptr;
}

ReflectionUtils::Types ReflectionUtils::FindTypes(const std::string& name) {
  Types found;
  for (const Engine::Type* type : Engine::AllTypes().All())
    if (type->ShortName() == name) found.push_back(type);
  return found;
}

std::multimap<std::type_index, std::any>& ReflectionUtils::Constructors() {
  // Created on first use, so it is ready even for registrations made during static initialisation.
  static std::multimap<std::type_index, std::any> constructors;
  return constructors;
}

// The registry does not know what a class derives from, so one of each is made to see.
ReflectionUtils::Types ReflectionUtils::FindMakers(const std::function<bool(const Shared&)>& fits) {
  Types found;
  for (const Engine::Type* type : Engine::AllTypes().All()) {
    if (!type->make || type->isComponent) continue;
    // The trial is owned here and deleted after the test, without the SetUp that Create runs.
    const std::unique_ptr<Shared> trial(type->make());
    if (fits(*trial)) found.push_back(type);
  }
  return found;
}

}  // namespace Quillo
