#include "engine/device/Native.h"

#include "engine/device/Console.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

struct Class {
  Ref<NativeObject> (*make)();
  Ref<NativeObject> made;  // in this run
};

struct Message {
  std::string object, method, text;
};

std::map<std::string, Class>& Classes() {
  static std::map<std::string, Class> classes;
  return classes;
}

std::vector<Message> messages;

const ResetsWithRun resets([] {
  messages.clear();
  for (auto& [name, known] : Classes()) known.made = nullptr;
});

void Deliver(const Message& message) {
  const Ref<GameObject> object = FindObject(message.object);
  if (!object)
    LogError("there is no object " + message.object + " for the native message " + message.method);
  else if (!object->Call(message.method, message.text))
    LogError(message.object + " has nothing that hears the native message " + message.method);
}

}  // namespace

NativeObject& NativeObject::On(const std::string& method, Method answer) {
  methods_[method] = std::move(answer);
  return *this;
}

NativeValue NativeObject::Call(const std::string& method, const Arguments& arguments) {
  const auto known = methods_.find(method);
  if (known != methods_.end()) return known->second(arguments);
  LogError("the native class " + name_ + " has no method " + method);
  return {};
}

Ref<NativeObject> NativeClass(const std::string& name) {
  const auto known = Classes().find(name);
  if (known == Classes().end()) {
    LogError("this device has no native class " + name);
    return nullptr;
  }
  if (!known->second.made) known->second.made = known->second.make();
  return known->second.made;
}

void AddNativeClass(const std::string& name, Ref<NativeObject> (*make)()) { Classes()[name] = {make, nullptr}; }

void SendNativeMessage(const std::string& object, const std::string& method, const std::string& text) {
  messages.push_back({object, method, text});
}

void DeliverNativeMessages() {
  const std::vector<Message> arrived = std::exchange(messages, {});  // what they cause comes in the next frame
  for (const Message& message : arrived) Deliver(message);
}

}  // namespace Engine
