/*
 * Looks up objects by name and tag when it starts, switches them off, and can switch the same ones
 * on again when it is destroyed. The found list is kept between the two steps, so the second does
 * not search again.
 */
#include "ui/scenes/ObjectHider.h"

#include "engine/world/World.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/LoggerModules.h"

namespace Quillo {

ObjectHider::Objects ObjectHider::GetDeactivations() const {
  Objects found;
  // A name adds at most one object, a tag adds each match. One found both ways is listed twice,
  // which merely repeats the same switch.
  for (const std::string& name : deactivateByName)
    if (const auto object = Engine::FindObject(name)) found.push_back(object);
  for (const std::string& tag : deactivateByTag)
    for (const auto& object : Engine::FindAllTagged(tag)) found.push_back(object);
  return found;
}

void ObjectHider::Deactivate() {
  if (!deactivate) return;
  _deactivations = GetDeactivations();
  for (const auto& object : _deactivations) {
    CoreLogger::LogInfo(LoggerModules::SceneManager, "SceneLoader deactivating {0}", object->Name());
    object->SetActive(false);
  }
}

void ObjectHider::Reactivate() {
  if (!reactivate) return;
  for (const auto& object : _deactivations) {
    // An object destroyed since it was hidden reads as null here.
    if (!object) continue;
    CoreLogger::LogInfo(LoggerModules::SceneManager, "SceneLoader reactivating {0}", object->Name());
    object->SetActive(true);
  }
}

void ObjectHider::WhenStarted() {
  Component::WhenStarted();
  Deactivate();
}

void ObjectHider::WhenDestroyed() {
  Reactivate();
  Component::WhenDestroyed();
}

void ObjectHider::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("deactivateByName", deactivateByName)("deactivateByTag", deactivateByTag);
  fields("deactivate", deactivate)("reactivate", reactivate);
}

}  // namespace Quillo
