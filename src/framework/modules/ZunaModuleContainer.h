#pragma once

// Holds the modules by the type they were asked for and their id. A module stands below it, on an object of its own,
// and can be injected as that type.
//
//   AddModule<ZunaStartModule, GameStartModule>("GameStartModule");

#include <map>
#include <string>
#include <typeindex>

#include "framework/load/ZunaLoad.h"
#include "framework/modules/ZunaModuleBase.h"

namespace Brisel {

class ZunaModuleContainer : public Quillo::GameView {
 public:
  // One that is already there. Answers none when the id is taken.
  template <class TModule>
  Engine::Ref<TModule> AddModule(const Engine::Ref<ZunaModuleBase>& module,
                                 const Engine::Name& moduleId = Engine::Unnamed) {
    const Engine::Name id = Id(moduleId);
    if (!MayAdd(typeid(TModule), module, id)) return nullptr;
    const Engine::Ref<TModule> asked = module.As<TModule>();
    ZunaRoot::BindValue<TModule>(asked, id);
    Keep(typeid(TModule), module, id);
    return asked;
  }

  // A new one from its template, or on an empty object.
  template <class TModule, class TModuleEntity = TModule>
  Engine::Ref<TModule> AddModule(const std::string& assetPath, const Engine::Name& moduleId = Engine::Unnamed) {
    return AddNew<TModule>(ZunaLoad::InstantiateOrCreate<TModuleEntity>(assetPath, &GetTransform()), moduleId);
  }

  // Of a class known only at run time; without one it is the asked class itself.
  template <class TModule>
  Engine::Ref<TModule> AddModule(const Engine::Type* moduleType, const std::string& assetPath,
                                 const Engine::Name& moduleId = Engine::Unnamed) {
    if (!moduleType) return AddModule<TModule>(assetPath, moduleId);
    return AddNew<TModule>(Create(*moduleType, assetPath, moduleId), moduleId);
  }

  template <class TModule>
  Engine::Ref<TModule> GetModule(const Engine::Name& moduleId = Engine::Unnamed) const {
    return Find(typeid(TModule), moduleId).template As<TModule>();
  }

  // Its object goes, too.
  template <class TModule>
  void RemoveModule(const Engine::Name& moduleId = Engine::Unnamed) {
    const Engine::Name id = Id(moduleId);
    const Engine::Ref<ZunaModuleBase> module = Take(typeid(TModule), id);
    if (!module) return;
    ZunaRoot::Unbind<TModule>(id);
    module->Object().Destroy();
  }

  // An empty text counts as no id.
  static std::string GetModuleKeyById(const Engine::Name& moduleId);

 private:
  using Modules = std::map<std::string, Engine::Ref<ZunaModuleBase>>;

  template <class TModule>
  Engine::Ref<TModule> AddNew(const Engine::Ref<ZunaModuleBase>& module, const Engine::Name& moduleId) {
    if (!module) return nullptr;
    const Engine::Ref<TModule> added = AddModule<TModule>(module, moduleId);
    if (!added) module->Object().Destroy();
    return added;
  }

  static Engine::Name Id(const Engine::Name& moduleId);
  bool MayAdd(const std::type_info& type, const Engine::Ref<ZunaModuleBase>& module, const Engine::Name& id);
  void Keep(const std::type_info& type, const Engine::Ref<ZunaModuleBase>& module, const Engine::Name& id);
  Engine::Ref<ZunaModuleBase> Create(const Engine::Type& type, const std::string& path, const Engine::Name& id);
  Engine::Ref<ZunaModuleBase> Find(const std::type_info& type, const Engine::Name& id) const;
  Engine::Ref<ZunaModuleBase> Take(const std::type_info& type, const Engine::Name& id);

  std::map<std::type_index, Modules> m_TypeModuleDic;
};

template <class... AskedModules, class... Arguments>
auto ZunaModuleBase::BindSubModule(const Arguments&... arguments) {
  return Container().AddModule<AskedModules...>(arguments...);
}
template <class TModule>
void ZunaModuleBase::UnbindSubModule(const Engine::Name& moduleId) {
  Container().RemoveModule<TModule>(moduleId);
}

}  // namespace Brisel
