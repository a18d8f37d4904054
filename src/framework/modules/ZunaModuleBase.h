#pragma once

// A module wires one part of the game: it binds signals, data and further modules while it is there, and takes them
// back when it goes. Overrides of the phases call the base's version first, those that clean last:
//
//   void SpaModule::InitDatas() { ZunaSceneModuleBase::InitDatas(); Bind<SpaData>(); }
//   void SpaModule::CleanDatas() { Unbind<SpaData>(); ZunaSceneModuleBase::CleanDatas(); }

#include <initializer_list>

#include "framework/modules/ZunaRoot.h"
#include "ui/views/GameView.h"

namespace Brisel {

class ZunaModuleContainer;

class ZunaModuleBase : public Quillo::GameView {
 public:
  const Engine::Name& ID() const { return m_ID; }
  void SetID(const Engine::Name& id);  // also names the scene object

  // Called by the container.
  void Init(const Engine::Name& moduleId);
  void Clean();

  // The phases, in their order. The `Stuff` ones bind defaults where nothing is bound yet.
  virtual void StartModule() {}
  virtual void InitSignals() {}
  virtual void CleanSignals() {}
  virtual void StuffSignals() {}
  virtual void InitDatas() {}
  virtual void CleanDatas() {}
  virtual void StuffDatas() {}
  virtual void InitObjects() {}
  virtual void CleanObjects() {}
  virtual void StuffObjects() {}
  virtual void InitSubModules() {}
  virtual void CleanSubModules() {}
  virtual void StuffSubModules() {}

  // Bindings in the game's context, under the module's id.
  template <class T>
  auto Bind() {
    return ZunaRoot::Bind<T>(m_ID);
  }
  template <class T, class TType>
  auto BindType() {
    return ZunaRoot::BindType<T, TType>(m_ID);
  }
  template <class T>
  auto BindType(const Engine::Type& type) {
    return ZunaRoot::BindType<T>(type, m_ID);
  }
  template <class T>
  auto BindValue(const Engine::Ref<T>& value) {
    return ZunaRoot::BindValue<T>(value, m_ID);
  }
  template <class T>
  void Unbind() {
    ZunaRoot::Unbind<T>(m_ID);
  }
  template <class T>
  void StuffBind() {
    ZunaRoot::StuffBind<T>(m_ID);
  }
  template <class T, class TType>
  void StuffBindType() {
    ZunaRoot::StuffBindType<T, TType>(m_ID);
  }
  template <class T>
  void StuffBindType(const Engine::Type& type) {
    ZunaRoot::StuffBindType<T>(type, m_ID);
  }
  template <class T>
  void StuffBindValue(const Engine::Ref<T>& value) {
    ZunaRoot::StuffBindValue<T>(value, m_ID);
  }
  template <class T, class TCommand>
  void BindCommand() {
    ZunaRoot::BindCommand<T, TCommand>();
  }

  // Further modules stand beside this one, below the main controller. The arguments are those of its `AddModule`; a
  // file that calls these includes "framework/modules/ZunaModuleContainer.h".
  template <class... Modules, class... Arguments>
  auto BindSubModule(const Arguments&... arguments);
  template <class TModule>
  void UnbindSubModule(const Engine::Name& moduleId = Engine::Unnamed);

 private:
  // An error ends only its phase. A scene that sets up badly can still be left, and the curtain opens again.
  void Run(std::initializer_list<void (ZunaModuleBase::*)()> phases);

  static ZunaModuleContainer& Container();

  Engine::Name m_ID;
};

}  // namespace Brisel
