/*
 * Takes a module through its phases: signals, data, objects, then further modules, with each
 * `Stuff` phase after its `Init` phase so that defaults come second. `Clean` goes through the
 * groups in reverse.
 */
#include "framework/modules/ZunaModuleBase.h"

#include "engine/device/Console.h"
#include "framework/ZunaMainController.h"

namespace Brisel {

void ZunaModuleBase::SetID(const Engine::Name& id) {
  m_ID = id;
  const std::string key = ZunaModuleContainer::GetModuleKeyById(id);
  // An id `Shop` on a `SpaModule` gives `Module_SpaModule_Shop`; an empty key leaves out the last
  // part.
  Object().SetName("Module_" + Engine::ShortClassName(typeid(*this)) + (key.empty() ? "" : "_" + key));
}

void ZunaModuleBase::Run(std::initializer_list<void (ZunaModuleBase::*)()> phases) {
  for (const auto phase : phases) {
    try {
      (this->*phase)();
    } catch (...) {
      Engine::LogCaught(this);
    }
  }
}

void ZunaModuleBase::Init(const Engine::Name& moduleId) {
  // Comes before the phases, because their bindings are made under `m_ID`.
  SetID(moduleId);
  Run({&ZunaModuleBase::InitSignals, &ZunaModuleBase::StuffSignals, &ZunaModuleBase::InitDatas,
       &ZunaModuleBase::StuffDatas, &ZunaModuleBase::InitObjects, &ZunaModuleBase::StuffObjects,
       &ZunaModuleBase::InitSubModules, &ZunaModuleBase::StuffSubModules});
}

void ZunaModuleBase::Clean() {
  Run({&ZunaModuleBase::CleanSubModules, &ZunaModuleBase::CleanObjects, &ZunaModuleBase::CleanDatas,
       &ZunaModuleBase::CleanSignals});
}

ZunaModuleContainer& ZunaModuleBase::Container() { return *ZunaMainController::Instance; }

}  // namespace Brisel
