#pragma once

// How the wrappers of this room reach the publisher's native kit: an entry object, its service manager, and one object
// for each service. What is missing is an error in the log and answers nothing; it is looked for again at the next
// call.

#include "engine/device/Native.h"
#include "services/kit/IncludedServices.h"

namespace Quillo {

class KitService {
 public:
  constexpr KitService(const char* getter, const char* error, bool IncludedServices::*included = nullptr)
      : getter_(getter), error_(error), included_(included) {}

  static bool Exists();    // only phones have the kit
  bool IsLeftOut() const;  // of this build
  Engine::NativeValue Call(const char* method, const Engine::NativeObject::Arguments& arguments = {}) const;
  bool IsThere() const { return bool(Object()); }

  // The objects that all services come from.
  static Engine::Ref<Engine::NativeObject> Communication();
  static Engine::Ref<Engine::NativeObject> Manager();

  static void SetIncluded(const IncludedServices& included);

 private:
  Engine::Ref<Engine::NativeObject> Object() const;

  const char* getter_;
  const char* error_;
  bool IncludedServices::*included_;
};

}  // namespace Quillo
