#pragma once

#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "framework/debug/ZunaDebugSettingsData.h"

namespace Brisel {

// What the loading of resources tells those who work on it, while their debug settings ask for it.
class ResourceDebug {
 public:
  template <class... Values>
  static void Log(std::string_view format, const Values&... values) {
    if (ZunaDebugSettingsData::Instance().IsResourceLogEnabled()) Engine::LogError(Engine::Format(format, values...));
  }

  // The text's {0} is the class of the object that tells it.
  template <class T, class... Values>
  static void LogOf(const T& object, std::string_view format, const Values&... values) {
    Log(format, Engine::ShortClassName(typeid(object)), values...);
  }
};

}  // namespace Brisel
