#pragma once

// The classes that text files may name: components of scenes and templates, services of binding files, and the methods
// that a button, a clip event or a native message calls by name. Only what is registered here can be built from data.
//
//   types.Add<GoldCounter>("Brisel.GoldCounter").Method("OnFull", &GoldCounter::OnFull);

#include <functional>
#include <span>
#include <string>
#include <typeinfo>
#include <vector>

#include "engine/values/Numbers.h"
#include "engine/world/Ref.h"

namespace Engine {

class Component;

struct Type {
  struct Method {
    std::string name;
    std::function<void(Shared&, const std::string& argument)> call;
  };

  const std::type_info* info = nullptr;
  std::string name;             // with its namespace; texts may also use the last part alone
  Shared* (*make)() = nullptr;  // none for an interface
  bool (*fits)(const Shared&) = nullptr;
  bool isComponent = false;
  unsigned hooks = 0;  // those of a component that its class has (see Component.h)
  std::vector<Method> methods;

  std::string ShortName() const { return name.substr(name.rfind('.') + 1); }
};

template <class T>
unsigned HooksOf();  // in Component.h

template <class T>
Type& TypeOf() {
  static Type type = [] {
    Type made;
    made.info = &typeid(T);
    made.fits = Fits<T>;
    if constexpr (std::is_default_constructible_v<T> && std::derived_from<T, Shared>)
      made.make = []() -> Shared* { return new T; };
    if constexpr (std::derived_from<T, Component>) {
      made.isComponent = true;
      made.hooks = HooksOf<T>();
    }
    return made;
  }();
  return type;
}

// The argument of a call by name, read from the text that the data holds.
template <class T>
T FromText(const std::string& text) {
  if constexpr (std::is_same_v<T, bool>)
    return text == "true" || text == "1";
  else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>)
    return static_cast<T>(std::strtoll(text.c_str(), nullptr, 10));
  else if constexpr (std::is_floating_point_v<T>)
    return static_cast<T>(ParseReal(text).value_or(0));
  else
    return T(text);
}

template <class T>
class TypeEntry {
 public:
  explicit TypeEntry(Type& type) : type_(type) {}

  // A method without parameter, or with one: a text, a number or a truth value.
  template <class Owner>
  TypeEntry& Method(const char* name, void (Owner::*method)()) {
    return Keep(name, [method](Shared& object, const std::string&) { (dynamic_cast<T&>(object).*method)(); });
  }
  template <class Owner, class Parameter>
  TypeEntry& Method(const char* name, void (Owner::*method)(Parameter)) {
    return Keep(name, [method](Shared& object, const std::string& argument) {
      (dynamic_cast<T&>(object).*method)(FromText<std::remove_cvref_t<Parameter>>(argument));
    });
  }

 private:
  TypeEntry& Keep(const char* name, std::function<void(Shared&, const std::string&)> call) {
    for (const auto& old : type_.methods)
      if (old.name == name) return *this;
    type_.methods.push_back({name, std::move(call)});
    return *this;
  }

  Type& type_;
};

class Types {
 public:
  template <class T>
  TypeEntry<T> Add(const std::string& name) {
    Type& type = TypeOf<T>();
    Keep(type, name);
    return TypeEntry<T>(type);
  }

  // By full or short name, none when it is not registered.
  const Type* Find(const std::string& name) const;
  std::span<const Type* const> All() const { return types_; }

  // Calls the method of that name, if the object's class or a base of it has registered one.
  bool Call(Shared& object, const std::string& method, const std::string& argument = "") const;

 private:
  void Keep(Type& type, const std::string& name);

  std::vector<const Type*> types_;
};

// All registered types. They are the same in every run, so this is never reset.
Types& AllTypes();

// The name that needs the fewest changes, for messages about a misspelt one.
std::string NearestTo(const std::string& wrong, std::span<const std::string> names);

}  // namespace Engine
