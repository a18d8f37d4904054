#pragma once

// All that lies on one girl's hands. Each nail of the left hand has three layers: the ground, into which polish and
// stickers are painted, a pattern, and rhinestones; she wears one of the last two. Rings sit on the same finger of both
// hands. What she wears stays on her until her next visit.

#include <functional>

#include "activities/salon/nail/NailColliderControl.h"

namespace Brisel {
class ZunaMakeupPattern;
class ZunaPaintKit;
class ZunaRoleDress;
}  // namespace Brisel
namespace Engine {
class Material;
class SkinnedMeshRenderer;
}  // namespace Engine

namespace Game {

enum class NailHandState : std::int32_t { Close, Open };  // the whole hand is seen, or one finger from near

class QbNailControl : public Engine::Component {
 public:
  using Tag = Engine::Ref<NailItemTag>;
  using PaintKit = Engine::Ref<Brisel::ZunaPaintKit>;
  using Vector3 = Engine::Vector3;

  bool m_Modified = false;  // something was done to her nails in this visit

  const Engine::Ref<NailColliderControl>& ColliderControl() const { return m_ColliderControl; }

  // In this order, at the beginning of a visit. The hand is plain again.
  void InitCharacter(const Engine::Ref<Brisel::ZunaRoleDress>& dress);
  void InitCollider(const Engine::Ref<Engine::Transform>& boneRoot);
  void InitPaintDict();
  void ClearPaintData();

  PaintKit GetPaintKit(int finger) const;
  void SetHandState(NailHandState state);

  // What the next strokes paint, at places on the screen.
  void SetPaintPattern(NailCategory category, int texture_index);
  void Paint(const Vector3& screenPos, const std::function<void(int finger)>& onPaint);
  void RemovePolish(const Vector3& screenPos, const std::function<void(int finger)>& onRemove);
  void RemoveItemPolish(const Tag& item);

  void SetShape(int finger, int texture, bool copyMat);  // the new one may take over all that lay on the old one
  void SetPattern(int finger, int texture);
  void SetRhinestone(int finger, int texture);
  void RemovePattern(int finger);
  void RemoveRhinestone(int finger);
  void SetRing(int finger, int texture);
  void RemoveRing(int finger);
  void SetAccessory(int finger, int texture);

  void AddItem(const Tag& tag);
  void RemoveItem(NailCategory category, int finger);
  Tag GetItem(NailCategory category, int finger) const;
  std::vector<Tag> GetItems(NailCategory category) const;

  void WhenCreated() override;

 private:
  enum Layer : std::size_t { Ground, PatternLayer, RhinestoneLayer };

  Engine::Ref<Engine::SkinnedMeshRenderer> NailRenderer(int finger) const;
  void SetLayer(int finger, Layer layer, const Engine::Ref<Engine::Material>& material);
  Engine::Ref<Engine::Material> Overlay(int finger, NailCategory category, int texture) const;
  Engine::RayHit HitNail(const NailItemTag& nail, const Vector3& screenPos) const;

  std::map<NailCategory, std::vector<Tag>> m_NailTagDict;
  Engine::Ref<NailColliderControl> m_ColliderControl;
  Engine::Ref<Brisel::ZunaRoleDress> m_Dress;
  NailHandState m_HandState = NailHandState::Close;
  std::map<int, PaintKit> m_PaintDict;  // by finger
  Engine::Ref<Brisel::ZunaMakeupPattern> m_Parttern;
};

}  // namespace Game
