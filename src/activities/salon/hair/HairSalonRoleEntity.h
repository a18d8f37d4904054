#pragma once

// One of the girls in the hair salon: the hair she leaves with, and what she tries on meanwhile. While she sits in the
// chair nothing of it is saved but what the player has chosen, so a game that ends there leaves her as she came.

#include "activities/salon/hair/HairsalonCategory.h"
#include "characters/dress/ZunaRoleEntity.h"

namespace Engine {
class ParticleSystem;
}

namespace Game {

class HairSalonAnimationData;

class HairSalonRoleEntity : public Engine::Shared {
 public:
  using Ids = std::vector<std::string>;

  explicit HairSalonRoleEntity(const Engine::Ref<Brisel::ZunaRoleEntity>& girl);

  const Engine::Ref<Brisel::ZunaRoleEntity> role;
  Engine::Ref<Engine::ParticleSystem> hairParticle;
  Engine::Ref<HairSalonAnimationData> salonAnimation;  // what she does in the chair
  bool hair_updated = false;                           // the player has chosen something for her
  Ids hair_origin;                                     // what she wore when she was taken into the chair
  int shape_index = 1, color_index = 1;                // the hair she leaves with
  int m_CurShapeIndex = 1;                             // the shape she wears now

  // None while she has no hair.
  Engine::Ref<Engine::SkinnedMeshRenderer> hariRenderer() const;
  void ShowHair(bool show);

  void SetHair(int shape, int color, bool updateKey);  // a choice, or a trial
  void SetHairShape(int index, bool updateKey);
  void SetHairColor(int index) { SetHair(shape_index, index, true); }
  void UpdateHairOrigin();
  // A shape or colour that she came with, into the game or into this visit: it costs nothing.
  bool IsHers(HairsalonCategory category, int index) const;
  void PutKeptHairOn();
  void ResetHair();  // she leaves the salon

  void SitDown();  // in a cape, and what she tries is not saved
  void StandUp();

  void SetSelectAnimation();
  void SetHairAnimation();
  void Clear();

 private:
  void PutUnderCape();  // from now on nothing that she tries is saved
  void ShowHeadwear(bool show);
  void ShowClothes(bool show);

  bool m_Sits = false;
};

}  // namespace Game
