/*
 * Stores modules in a map by asked type and then by id key. Adding checks for a free place with
 * `MayAdd`, binds the module, and lets `Keep` place, initialise and store it. Removing goes
 * through `Take`, which cleans the module and drops its entry before the caller unbinds it and
 * destroys its object.
 */
#include "framework/modules/ZunaModuleContainer.h"

#include "engine/device/Console.h"
#include "engine/values/Format.h"

namespace Brisel {

using Engine::Format;
using Engine::Name;
using Engine::Ref;

std::string ZunaModuleContainer::GetModuleKeyById(const Name& moduleId) {
  const std::string& text = moduleId.Text();
  // Strips the quotes around a quoted name: `"Shop"` has six characters, and four are taken from
  // position 1, giving `Shop`.
  return text.starts_with('"') ? text.substr(1, text.size() - 2) : text;
}

Name ZunaModuleContainer::Id(const Name& moduleId) {
  return GetModuleKeyById(moduleId).empty() ? Engine::Unnamed : moduleId;
}

bool ZunaModuleContainer::MayAdd(const std::type_info& type, const Ref<ZunaModuleBase>& module, const Name& id) {
  // `typeid` on this reference gives the module's real class for the message.
  const ZunaModuleBase& added = *module;
  // Only the same asked type and id clash; one id may serve several types.
  if (!m_TypeModuleDic[type].contains(GetModuleKeyById(id))) return true;
  Engine::LogError(Format("{0}->AddModule: can NOT add module [{1}<{2}>], because the one with same id already exists!",
                          Engine::ClassName(typeid(*this)), GetModuleKeyById(id),
                          Engine::ShortClassName(typeid(added))));
  return false;
}

void ZunaModuleContainer::Keep(const std::type_info& type, const Ref<ZunaModuleBase>& module, const Name& id) {
  if (module->GetTransform().Parent() != &GetTransform())
    ZunaLoad::SetParent(module, &GetTransform(), ZunaLoad::TransStayOption::Non);
  // The entry is stored after the phases have run, so a module can't find itself with `GetModule`
  // during them. Modules it adds there are stored before it.
  module->Init(id);
  m_TypeModuleDic[type][GetModuleKeyById(id)] = module;
}

Ref<ZunaModuleBase> ZunaModuleContainer::Create(const Engine::Type& type, const std::string& path, const Name& id) {
  const ZunaLoad::Object object = ZunaLoad::InstantiateOrCreate(path, &GetTransform());
  const Ref<ZunaModuleBase> module = ZunaLoad::GetOrAddComponent(type, object).As<ZunaModuleBase>();
  if (module) return module;
  Engine::LogError(Format("{0}->AddModule: can NOT add module [{1}<{2}>], because the type is NOT module!",
                          Engine::ClassName(typeid(*this)), GetModuleKeyById(id), type.ShortName()));
  // The caller gets only an empty reference, so the object made above has to be destroyed here.
  object->Destroy();
  return nullptr;
}

Ref<ZunaModuleBase> ZunaModuleContainer::Find(const std::type_info& type, const Name& id) const {
  const auto modules = m_TypeModuleDic.find(type);
  // Looks up with `find`, as `[]` would add an empty entry for an unknown type.
  if (modules != m_TypeModuleDic.end())
    if (const auto found = modules->second.find(GetModuleKeyById(id)); found != modules->second.end())
      return found->second;
  Engine::LogWarning(Format("{0}->GetModule: can NOT get module [{1}<{2}>], because id don't exist!",
                            Engine::ClassName(typeid(*this)), GetModuleKeyById(id), Engine::ShortClassName(type)));
  return nullptr;
}

Ref<ZunaModuleBase> ZunaModuleContainer::Take(const std::type_info& type, const Name& id) {
  Modules& modules = m_TypeModuleDic[type];
  const auto found = modules.find(GetModuleKeyById(id));
  if (found == modules.end()) {
    Engine::LogWarning(Format("{0}->RemoveModule: NOT need remove module [{1}<{2}>], because id don't exist!",
                              Engine::ClassName(typeid(*this)), GetModuleKeyById(id), Engine::ShortClassName(type)));
    return nullptr;
  }
  // Holds its own reference, since erasing the entry drops the map's. The entry stays until
  // `Clean` is done, and `found` remains valid if `Clean` removes other modules, because erasing
  // from a `std::map` leaves other iterators intact.
  const Ref<ZunaModuleBase> module = found->second;
  module->Clean();
  modules.erase(found);
  return module;
}

}  // namespace Brisel
