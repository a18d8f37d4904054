#include "services/kit/KitService.h"

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/world/RunState.h"

namespace Quillo {

using Engine::NativeObject;
using Engine::Ref;

namespace {

struct Kit {
  bool asked = false;
  Ref<NativeObject> communication;
  Ref<NativeObject> manager;
  std::map<std::string, Ref<NativeObject>> services;  // by getter
  IncludedServices included;
};
Kit kit;
const Engine::ResetsWithRun resets([] { kit = Kit(); });

Ref<NativeObject> Ask(const Ref<NativeObject>& object, const char* getter) {
  return object ? object->Call(getter).Object() : nullptr;
}

}  // namespace

bool KitService::Exists() { return Engine::TheDevice().platform == Engine::Platform::Android; }

void KitService::SetIncluded(const IncludedServices& included) { kit.included = included; }
bool KitService::IsLeftOut() const { return included_ && !(kit.included.*included_); }

Ref<NativeObject> KitService::Communication() {
  if (std::exchange(kit.asked, true)) return kit.communication;
  Engine::Log("QOPCore::AndroidImpl created");
  kit.communication = Ask(Engine::NativeClass("com.quillo.qoplugins.qopcore.QOPCommunicationInterface"), "getInstance");
  if (!kit.communication)
    Engine::LogError("QOPCore::AndroidImpl: could not find class of native android service manager.");
  return kit.communication;
}

Ref<NativeObject> KitService::Manager() {
  if (kit.manager) return kit.manager;
  const Ref<NativeObject> communication = Communication();
  if (!communication)
    Engine::LogError("QOPCore::AndroidImpl:GetServiceJavaObject could not get instance of QOPCommunicationInterface.");
  else if (!(kit.manager = Ask(communication, "getServiceManager")))
    Engine::LogError(
        "QOPCore::AndroidImpl:GetServiceJavaObject could not get instance of native android service manager.");
  return kit.manager;
}

Ref<NativeObject> KitService::Object() const {
  if (!Exists() || IsLeftOut()) return nullptr;
  Ref<NativeObject>& service = kit.services[getter_];
  if (!service) service = Ask(Manager(), getter_);
  if (!service) Engine::LogError(error_);
  return service;
}

Engine::NativeValue KitService::Call(const char* method, const NativeObject::Arguments& arguments) const {
  const Ref<NativeObject> service = Object();
  return service ? service->Call(method, arguments) : Engine::NativeValue();
}

}  // namespace Quillo
