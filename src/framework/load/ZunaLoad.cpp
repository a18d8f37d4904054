#include "framework/load/ZunaLoad.h"

#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "engine/values/Types.h"
#include "engine/world/World.h"
#include "framework/util/QbTransformExtensions.h"

namespace Brisel {

using Engine::Component;
using Engine::GameObject;
using Engine::Include;
using Engine::Ref;

namespace {

Ref<Component> Add(const Engine::Type& type, const ZunaLoad::Object& object) {
  if (type.isComponent && type.make) return &object->Add(type);
  Engine::LogError("ZunaLoad->GetOrAddComponent: component [" + type.ShortName() + "] can NOT be added.");
  return nullptr;
}

Ref<Component> Find(const Engine::Type& type, const GameObject& object) {
  for (Component* component : object.Components())
    if (type.fits(*component)) return component;
  return nullptr;
}

}  // namespace

ZunaLoad::Template::Template(const std::string& path)
    : object(path.empty() ? nullptr : ResourceManager::Load<GameObject>(path)) {}

void ZunaLoad::SetParent(const Object& object, const Parent& parent, TransStayOption stayOption) {
  if (!object) return;
  const bool staysInWorld = stayOption == TransStayOption::World;
  object->GetTransform().SetParent(parent, staysInWorld ? Engine::Keep::WorldPlace : Engine::Keep::LocalValues);
  if (!staysInWorld && stayOption != TransStayOption::Local) QbTransformExtensions::SetZero(&object->GetTransform());
}

ZunaLoad::Object ZunaLoad::Instantiate(const Template& original, const Parent& parent, TransStayOption stayOption) {
  if (!original.object) return nullptr;
  const Object copy = Engine::Instantiate(original.object);
  SetParent(copy, parent, stayOption);
  return copy;
}

ZunaLoad::Object ZunaLoad::InstantiateOrCreate(const Template& original, const Parent& parent,
                                               TransStayOption stayOption) {
  if (original.object) return Instantiate(original, parent, stayOption);
  const Object created = GameObject::Create("GameObject");
  SetParent(created, parent, stayOption);
  return created;
}

Ref<Component> ZunaLoad::InstantiateOrCreate(const Engine::Type& type, const Template& original, const Parent& parent,
                                             TransStayOption stayOption) {
  return GetOrAddComponent(type, InstantiateOrCreate(original, parent, stayOption));
}

Ref<Component> ZunaLoad::InstantiateOrCreateInChildren(const Engine::Type& type, const Template& original,
                                                       const Parent& parent, TransStayOption stayOption,
                                                       Include include) {
  return GetOrAddComponentInChildren(type, InstantiateOrCreate(original, parent, stayOption), include);
}

Ref<Component> ZunaLoad::GetOrAddComponent(const Engine::Type& type, const Object& object) {
  const Ref<Component> found = Find(type, *object);
  return found ? found : Add(type, object);
}

Ref<Component> ZunaLoad::GetOrAddComponentInChildren(const Engine::Type& type, const Object& object, Include include) {
  Ref<Component> found;
  object->Walk(include, [&](GameObject& below) { return bool(found = Find(type, below)); });
  return found ? found : Add(type, object);
}

void ZunaLoad::LogMissing(const std::type_info& type) {
  Engine::LogError(Engine::Format("path is error or can not find \"{0}\" target", Engine::ClassName(type)));
}

}  // namespace Brisel
