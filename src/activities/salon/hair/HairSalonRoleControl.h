#pragma once

// The girls in the hair salon: who stands where, who sits in the chair, and what her hair goes through there.

#include "activities/salon/hair/HairSalonRoleEntity.h"
#include "activities/salon/hair/HairsalonCategory.h"

namespace Game {

class GameGlobalData;
class HairMoveAnimationControl;
class HairSalonDyeWaterHideControl;

class HairSalonRoleControl : public Quillo::GameView {
 public:
  using Entity = Engine::Ref<HairSalonRoleEntity>;

  const Entity& CurRole() const { return m_CurRole; }
  const std::vector<Entity>& RolesList() const { return m_RolesList; }  // Zov, Zuna, Vovez: from the right

  void InitRoleList();
  void SetSelectRole(const Entity& role);
  void SetHairState();    // the current one in the middle, the others aside
  void HideOthers();      // out of the mirror
  void SetSelectState();  // all in a line, as they shall leave
  bool GetSceneCompleteEnable() const;
  void PlayEnd();
  void ClearCharacter();

  // Her hair while it is wet.
  void AddMoveHair();
  void AddMoveWater();
  void RemoveMoveHair();
  void HideWater(int index);  // of one place
  void PlayBlowAnimation(HailsalonAnimationType type);
  void PlayFinishedEffect();

  // By the place on her hair, from 1 on.
  void ShowFoam(int index, int shampooId);
  void MeltFoam(int index);

  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Object = Engine::Ref<Engine::GameObject>;

  void HangOnHead(const Entity& role);  // the root of all that hangs on her hair; none: on nobody
  Engine::Routine SwitchFoamOff(Object foam);
  void ClearFoam();
  void SetSteam(bool on);

  Engine::Ref<Brisel::ZunaRoleControl> roleControl;
  Engine::Ref<GameGlobalData> gameGlobalData;

  Engine::Ref<HairMoveAnimationControl> m_MoveHair, m_MoveWater;
  Engine::Ref<HairSalonDyeWaterHideControl> m_DropWater;
  Object m_FakeHair;
  Object m_Foam;
  Engine::Ref<Engine::ParticleSystem> m_Steam;
  Entity m_LeftRole, m_MiddleRole, m_RightRole, m_CurRole;
  std::vector<Entity> m_RolesList;
  Engine::Ref<Engine::Transform> m_HairRoot;
};

}  // namespace Game
