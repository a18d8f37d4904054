#include "engine/world/Component.h"

#include "engine/device/Console.h"
#include "engine/world/Transform.h"
#include "engine/world/World.h"

namespace Engine {

Transform& Component::GetTransform() const { return object_->GetTransform(); }
const std::string& Component::ObjectName() const { return object_->Name(); }

bool Component::IsActiveAndEnabled() const { return enabled_ && object_->IsActive(); }

void Component::SetEnabled(bool enabled) {
  if (enabled_ == enabled) return;
  enabled_ = enabled;
  if (created_) TheWorld().SetRunning(*this, IsActiveAndEnabled());
}

void Component::Destroy() {
  if (destroyed_ || object_->IsTemplate()) return;
  destroyed_ = true;
  TheWorld().doomedComponents_.push_back(this);
}

Ref<StartedRoutine> Component::StartRoutine(Routine routine) {
  if (object_->IsActive()) return TheWorld().GetScheduler().Start(*this, std::move(routine));
  LogError("a routine of " + ClassName(typeid(*this)) + " was not started: \"" + ObjectName() + "\" is inactive");
  return Make<StartedRoutine>();
}

void Component::StopRoutine(const Ref<StartedRoutine>& routine) { TheWorld().GetScheduler().Stop(routine); }
void Component::StopAllRoutines() { TheWorld().GetScheduler().StopAll(*this); }

}  // namespace Engine
