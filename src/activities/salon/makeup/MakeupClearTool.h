#pragma once

// The parts of a face that the eraser knows: colliders in the scene, each with its tag.

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Game {

enum class MakeupClearTag : std::int32_t { Mouth, Cheek, Eye, face };
inline std::span<const Engine::EnumName> NamesOf(MakeupClearTag) { return Engine::ReadNames<MakeupClearTag>(); }

class MakeupClearColliderTag : public Engine::Component {
 public:
  MakeupClearTag tag = MakeupClearTag::Mouth;

  void Fields(Engine::Archive& fields) override {
    Component::Fields(fields);
    fields("tag", tag);
  }
};

class MakeupClearTool {
 public:
  // Whether the finger is over one.
  static bool IsTouchCollider(MakeupClearTag tag);

  // The nearest one at a place on the screen, or none.
  static Engine::Ref<MakeupClearColliderTag> GetTouchClearTag(MakeupClearTag tag, Engine::Vector2 pos);
};

}  // namespace Game
