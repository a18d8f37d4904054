/*
 * Logs an error headed by its component's object name and class; `typeid` on the reference gives
 * the derived class, not `Component`.
 */
#include "characters/dress/ErrorOf.h"

#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "engine/world/Component.h"

namespace Brisel {

void LogErrorOf(const Engine::Component& teller, const std::string& text) {
  Engine::LogError(
      Engine::Format("[{0}<{1}>]->{2}", teller.ObjectName(), Engine::ShortClassName(typeid(teller)), text));
}

}  // namespace Brisel
