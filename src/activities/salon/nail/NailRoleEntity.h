#pragma once

// One of the girls in the nail salon. Her gloves are off for the whole visit; the rest of what she wears only goes
// while her hand fills the screen, and nothing else of her is in sight.

#include "activities/salon/nail/QbNailControl.h"
#include "characters/dress/ZunaRoleEntity.h"

namespace Game {

class NailRoleEntity : public Engine::Shared {
 public:
  using Girl = Engine::Ref<Brisel::ZunaRoleEntity>;

  NailRoleEntity(const Girl& girl, const Engine::Ref<Engine::Transform>& braceletsColliderRoot);

  const Girl role;

  const Engine::Ref<QbNailControl>& NailControl() const { return m_NailControl; }
  bool Modified() const { return m_NailControl->m_Modified; }

  void SetDressActive(bool active);
  void EndShow();
  Engine::Routine ShowNail();  // she holds up her hand once
  void PlayShow();
  void Clear();

 private:
  void ShowFineHand(bool show);

  Brisel::ZunaDressItemModelSets m_DressList, m_GloveList;
  Engine::Ref<QbNailControl> m_NailControl;
};

}  // namespace Game
