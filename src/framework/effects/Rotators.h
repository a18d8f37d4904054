#pragma once

// Turn their object, or the one that a template names, a little in every frame.

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Brisel {

enum class AroundAxis : std::int32_t { Non = 0, X = 1, Y = 2, Z = 3 };
inline std::span<const Engine::EnumName> NamesOf(AroundAxis) { return Engine::ReadNames<AroundAxis>(); }

enum class Space : std::int32_t { World = 0, Self = 1 };  // whose axes
inline std::span<const Engine::EnumName> NamesOf(Space) { return Engine::ReadNames<Space>(); }

class ZunaTransformRotate : public Engine::Component {
 public:
  float speed = 10;  // degrees a second
  AroundAxis axis = AroundAxis::Y;
  Space relativeTo = Space::World;

  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;
};

// About its own axes. With all three it is the last one alone.
class QbRotate : public Engine::Component {
 public:
  float speed = 2;  // degrees a second
  bool m_Rotate_X = false;
  bool m_Rotate_Y = false;
  bool m_Rotate_Z = false;

  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;
};

class UIAutoRotate : public Engine::Component {
 public:
  Engine::Ref<Engine::GameObject> targetAnimObj;
  Engine::Vector3 rotateAxis = {0, 1, 0};
  float rotateSpeed = 60;  // degrees a second
  bool stopEffect = false;

  void ShowEffect(bool pShow) { stopEffect = pShow; }

  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;
};

}  // namespace Brisel
