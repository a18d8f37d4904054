#pragma once

// The device's own services: ads, shares, sign-ins. The game knows their classes and methods only by name. What answers
// here is made known by the game; on a phone it would be the platform's side.

#include <functional>
#include <map>
#include <string>
#include <variant>
#include <vector>

#include "engine/world/Ref.h"

namespace Engine {

class NativeObject;

// What goes over the bridge: nothing, a truth value, a number, a text or an object. Asked for another kind it answers
// false, 0, an empty text or none.
class NativeValue {
 public:
  NativeValue() = default;
  NativeValue(bool value) : value_(value) {}
  NativeValue(std::int32_t value) : value_(std::int64_t{value}) {}
  NativeValue(std::int64_t value) : value_(value) {}
  NativeValue(double value) : value_(value) {}
  NativeValue(std::string value) : value_(std::move(value)) {}
  NativeValue(const char* value) : value_(std::string(value)) {}
  NativeValue(Ref<NativeObject> value) : value_(std::move(value)) {}

  bool Truth() const { return As<bool>(); }
  std::int64_t Whole() const { return As<std::int64_t>(); }
  double Real() const { return As<double>(); }
  std::string Text() const { return As<std::string>(); }
  Ref<NativeObject> Object() const { return As<Ref<NativeObject>>(); }

 private:
  template <class T>
  T As() const {
    const T* held = std::get_if<T>(&value_);
    return held ? *held : T();
  }

  std::variant<std::monostate, bool, std::int64_t, double, std::string, Ref<NativeObject>> value_;
};

// A native object, or a class with its static methods.
class NativeObject : public Shared {
 public:
  using Arguments = std::vector<NativeValue>;
  using Method = std::function<NativeValue(const Arguments&)>;

  explicit NativeObject(std::string name) : name_(std::move(name)) {}

  NativeObject& On(const std::string& method, Method answer);

  // A missing method is an error in the log and answers nothing.
  NativeValue Call(const std::string& method, const Arguments& arguments = {});

 private:
  std::string name_;
  std::map<std::string, Method> methods_;
};

// By its full name. None, with an error in the log, when this device has no such class.
Ref<NativeObject> NativeClass(const std::string& name);

// Says how a class comes about. It is made when a run first needs it.
void AddNativeClass(const std::string& name, Ref<NativeObject> (*make)());

// A message from a native service to the scene object of that name. It arrives at the start of a later frame, at each
// component that has the method.
void SendNativeMessage(const std::string& object, const std::string& method, const std::string& text);
void DeliverNativeMessages();

}  // namespace Engine
