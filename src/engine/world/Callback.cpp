#include "engine/world/Callback.h"

#include "engine/device/LogFile.h"

namespace Engine {

void Callback::Call() const {
  if (target && !target->Call(method, argument))
    LogMistake("no component of \"" + target->Name() + "\" has a method \"" + method + "\" that may be called by name");
}

}  // namespace Engine
