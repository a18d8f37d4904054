#include "engine/render/SceneLight.h"

#include <vector>

namespace Engine {
namespace {

std::vector<SceneLight*> enabled;

}  // namespace

SceneLight* SceneLight::Current() { return enabled.empty() ? nullptr : enabled.back(); }

void SceneLight::WhenEnabled() {
  Component::WhenEnabled();
  enabled.push_back(this);
}
void SceneLight::WhenDisabled() {
  Component::WhenDisabled();
  std::erase(enabled, this);
}

void SceneLight::Fields(Archive& fields) {
  Component::Fields(fields);
  fields("light", light)("shade", shade);
}

}  // namespace Engine
