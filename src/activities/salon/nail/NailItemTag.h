#pragma once

// Stands on what lies on her hand, a nail, a ring, a pattern, and on the places where such things can be dropped.

#include "activities/salon/nail/NailCategory.h"
#include "engine/physics/MeshCollider.h"

namespace Game {

class NailItemTag : public Engine::Component {
 public:
  using Tag = Engine::Ref<NailItemTag>;
  using Parent = Engine::Ref<Engine::Transform>;
  using Collider = Engine::Ref<Engine::Collider>;

  // In the middle of its parent. What has no model is an empty object that only says what is there.
  static Tag CreateItemTag(NailCategory category, int fingerIndex, int texture_index, const Parent& parent);
  static Tag CreatePattern(int fingerIndex, int texture_index, const Parent& parent);

  NailCategory category = NailCategory::Shape;
  int index = 0;             // the finger, from 1; a ring on the right hand 6 to 10
  int texture_index = 0;     // on a place to drop things: of what lies there, 0 for nothing
  bool IsPatterned = false;  // a nail that polish or a sticker was painted on

  // What a finger on the screen hits: the nail itself while the hand is open, else its larger twin.
  const Engine::Ref<Engine::MeshCollider>& ItemMeshCollider_01() const { return m_MeshCollider_01; }
  const Engine::Ref<Engine::MeshCollider>& ItemMeshCollider_02() const { return m_MeshCollider_02; }

  void InitMeshCollider();
  void AddCollider();
  bool GetTouchEnable(const Engine::Vector3& position);

  std::string GetIconPath() const { return NailCategoryExtensions::GetItemSpritePath(category, index); }
  std::string GetToolPath() const { return NailCategoryExtensions::GetItemToolPath(category, index); }

  void WhenCreated() override;
  void WhenStarted() override;

 private:
  static Tag AddTag(Engine::GameObject& object, NailCategory category, int fingerIndex, int texture_index);

  Collider m_collider;
  Engine::Ref<Engine::MeshCollider> m_MeshCollider_01, m_MeshCollider_02;
};

}  // namespace Game
