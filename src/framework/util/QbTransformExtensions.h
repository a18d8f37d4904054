/*
 * Static helpers that overwrite or shift single coordinates of a transform, reset it or clear out
 * its children. The one-axis adders fill the other axes with zero and go through Add or AddLocal,
 * so a change to either of those reaches them too. QbTransformExtensions inherits the place
 * helpers, which makes them callable through its name as well.
 */
#pragma once

#include "engine/world/Transform.h"

namespace Brisel {

// Change one coordinate of a place and leave the others alone.
class QbPosition {
 public:
  using Trans = Engine::Ref<Engine::Transform>;

  static void Set_X(const Trans& trans, float x);
  static void Set_Y(const Trans& trans, float y);
  static void Set_Z(const Trans& trans, float z);
  static void SetLocal_X(const Trans& trans, float x);
  static void SetLocal_Y(const Trans& trans, float y);
  static void SetLocal_Z(const Trans& trans, float z);

  static void Add_X(const Trans& trans, float x) { Add(trans, {x, 0, 0}); }
  static void Add_Y(const Trans& trans, float y) { Add(trans, {0, y, 0}); }
  static void Add_Z(const Trans& trans, float z) { Add(trans, {0, 0, z}); }
  static void Add(const Trans& trans, const Engine::Vector3& add);
  static void AddLocal_X(const Trans& trans, float x) { AddLocal(trans, {x, 0, 0}); }
  static void AddLocal_Y(const Trans& trans, float y) { AddLocal(trans, {0, y, 0}); }
  static void AddLocal_Z(const Trans& trans, float z) { AddLocal(trans, {0, 0, z}); }
  static void AddLocal(const Trans& trans, const Engine::Vector3& offset);
};

class QbTransformExtensions : public QbPosition {
 public:
  // Destroys the objects of the direct children; the target itself stays.
  static void RemoveAllChildren(const Trans& target);
  static void SetZero(const Trans& target);  // to the parent's middle, unturned and unscaled
};

class QbEulerAngles {
 public:
  static void Set_Z(const Engine::Ref<Engine::Transform>& trans, float z);  // of the local angles
};

}  // namespace Brisel
