#pragma once

// How a place colours the girls who stand in it. Stages bring their own; without one, girls are lit plainly. The light
// itself always comes over the camera's shoulder.

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Engine {

class SceneLight final : public Component {
 public:
  Color light = {1, 1, 1, 1};
  Color shade = {1, 1, 1, 1};  // of what the light does not reach

  static SceneLight* Current();  // the one enabled last

  void WhenEnabled() override;
  void WhenDisabled() override;
  void Fields(Archive& fields) override;
};

}  // namespace Engine
