#pragma once

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Brisel {

// Keeps a picture just large enough to cover what it lies on, whatever shape the screen has. Its own shape stays that
// of the size it begins with.
class Backdrop : public Engine::Component {
 public:
  void WhenCreated() override;
  void LateEachFrame() override;

 private:
  void Cover();

  Engine::Vector2 m_Shape;
  Engine::Vector2 m_Covered;
};

}  // namespace Brisel
