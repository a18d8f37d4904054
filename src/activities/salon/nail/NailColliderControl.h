#pragma once

// The places on a girl's hands where things from the lists can be dropped: small spheres on the joints of her fingers,
// and one at her wrist.

#include <array>
#include <map>

#include "activities/salon/nail/NailItemTag.h"

namespace Game {

class QbNailControl;

class NailColliderControl : public Engine::Component {
 public:
  using Tag = Engine::Ref<NailItemTag>;
  using Bone = Engine::Ref<Engine::Transform>;

  NailColliderControl();

  void SetNailControl(const Engine::Ref<QbNailControl>& nail, const Bone& bone);  // the top of her skeleton
  void InitColliderDict(const Bone& braceletsColliderRoot);
  void Clear();

  Tag GetTouchCollider(NailCategory category, const Engine::Vector3& screenPos) const;  // none: nothing is there
  Tag GetRingPlaceOfFinger(const Engine::Vector3& screenPos) const;  // from her nail down to where a ring sits
  Tag GetColliderTag(NailCategory category, int index) const;
  std::vector<Tag> GetColliderList(NailCategory category) const;
  void ClearNailTextureIndex(NailCategory category, int index);

  Bone GetRingRoot(int index) const;  // 1 to 5 on the left hand, 6 to 10 on the right
  const Bone& AccessoryTransform() const { return m_AccessoryTransform; }

 private:
  void InitRingDict();
  Bone FindBone(const std::string& path) const;
  void AddColliderTag(const Bone& root, NailCategory category, int index, float radius);

  std::array<std::string, 5> nail_pathlist;
  std::array<std::string, 10> ring_pathlist;
  std::string accessory_path;
  std::map<NailCategory, std::vector<Tag>> m_ColliderDict;
  std::map<int, Bone> m_RingDict;
  Bone m_AccessoryTransform;
  Bone m_BoneRoot;
  Engine::Ref<QbNailControl> m_NailControl;
};

}  // namespace Game
