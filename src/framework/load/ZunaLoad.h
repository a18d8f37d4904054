#pragma once

// Makes scene objects from templates, given by themselves or by their path:
//
//   const auto card = ZunaLoad::Instantiate<CardView>("contest/card", &list->GetTransform());
//
// The `OrCreate` ones make an empty object when there is no template, and add the component that is asked for.

#include <string>

#include "engine/world/GameObject.h"
#include "engine/world/Transform.h"
#include "framework/assets/ResourceManager.h"

namespace Brisel {

class ZunaLoad {
 public:
  using Object = Engine::Ref<Engine::GameObject>;
  using Parent = Engine::Ref<Engine::Transform>;

  // What a new parent does to an object's place.
  enum class TransStayOption : std::int32_t {
    Non,    // it moves to the parent's middle, unturned and unscaled
    Local,  // its own numbers stay
    World,  // it stays where it is seen
  };

  // A template, or the path of one. There may be none.
  struct Template {
    Template(Object object) : object(std::move(object)) {}
    Template(const std::string& path);
    Template(const char* path) : Template(std::string(path)) {}
    Object object;
  };

  static void SetParent(const Object& object, const Parent& parent, TransStayOption stayOption);
  template <std::derived_from<Engine::Component> T>
  static void SetParent(const Engine::Ref<T>& component, const Parent& parent, TransStayOption stayOption) {
    if (component) SetParent(Object(&component->Object()), parent, stayOption);
  }

  static Object Instantiate(const Template& original, const Parent& parent = nullptr,
                            TransStayOption stayOption = TransStayOption::Non);
  template <class T>
  static Engine::Ref<T> Instantiate(const Template& original, const Parent& parent = nullptr,
                                    TransStayOption stayOption = TransStayOption::Non) {
    const Object object = Instantiate(original, parent, stayOption);
    return object ? object->Get<T>() : nullptr;
  }

  static Object InstantiateOrCreate(const Template& original, const Parent& parent = nullptr,
                                    TransStayOption stayOption = TransStayOption::Non);
  static Engine::Ref<Engine::Component> InstantiateOrCreate(const Engine::Type& type, const Template& original,
                                                            const Parent& parent = nullptr,
                                                            TransStayOption stayOption = TransStayOption::Non);
  template <class T>
  static Engine::Ref<T> InstantiateOrCreate(const Template& original, const Parent& parent = nullptr,
                                            TransStayOption stayOption = TransStayOption::Non) {
    return GetOrAddComponent<T>(InstantiateOrCreate(original, parent, stayOption));
  }
  static Engine::Ref<Engine::Component> InstantiateOrCreateInChildren(const Engine::Type& type,
                                                                      const Template& original, const Parent& parent,
                                                                      TransStayOption stayOption,
                                                                      Engine::Include include);
  template <class T>
  static Engine::Ref<T> InstantiateOrCreateInChildren(const Template& original, const Parent& parent,
                                                      TransStayOption stayOption, Engine::Include include) {
    return GetOrAddComponentInChildren<T>(InstantiateOrCreate(original, parent, stayOption), include);
  }

  // A copy of any asset, free to change. None, with a line in the log, when there is none at the path.
  template <class T>
  static Engine::Ref<T> InstantiateOrCreateAssets(const std::string& path) {
    const Engine::Ref<T> original = ResourceManager::Load<T>(path);
    if (!original) LogMissing(typeid(T));
    return original ? original->Copy() : nullptr;
  }

  // None, with a line in the log, when the type is no component.
  static Engine::Ref<Engine::Component> GetOrAddComponent(const Engine::Type& type, const Object& object);
  static Engine::Ref<Engine::Component> GetOrAddComponentInChildren(const Engine::Type& type, const Object& object,
                                                                    Engine::Include include);
  template <class T>
  static Engine::Ref<T> GetOrAddComponent(const Object& object) {
    const Engine::Ref<T> found = object->Get<T>();
    return found ? found : object->Add<T>();
  }
  template <class T>
  static Engine::Ref<T> GetOrAddComponentInChildren(const Object& object, Engine::Include include) {
    const Engine::Ref<T> found = object->GetBelow<T>(include);
    return found ? found : object->Add<T>();
  }
  template <class T>
  static void RemoveComponent(const Object& object) {
    if (const Engine::Ref<T> found = object->Get<T>()) found->Destroy();
  }

 private:
  static void LogMissing(const std::type_info& type);
};

}  // namespace Brisel
