#pragma once

// The three girls in the nail salon: how they stand in line, show what was done to their nails, and hold out a hand.

#include "activities/salon/nail/NailRoleEntity.h"

namespace Game {

class NailRoleControl : public Quillo::GameView {
 public:
  using Entity = Engine::Ref<NailRoleEntity>;

  const Entity& CurRole() const { return m_CurRole; }                   // treated now, or last
  const std::vector<Entity>& RolesList() const { return m_RolesList; }  // Zov, Zuna, Vovez: from the right

  void InitRole();
  void SetSelectState();                       // all in a line
  Engine::Routine SetSelectRole(Entity role);  // she comes to the middle
  Entity GetRandomRole();                      // one whose nails were done, another than last time
  void ShowNail();                             // only she is there, with her hand before the player
  void Clear();

  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 private:
  void InitShowList();
  Engine::Routine PlayShowAnimation();
  void MoveRole();

  Engine::Ref<Brisel::ZunaRoleControl> roleControl;

  std::vector<Entity> m_RolesList;
  Entity m_CurRole;
  std::vector<Entity> m_ShowList;  // whose nails were done
  Entity m_LastShowRole;
  Engine::Ref<Engine::Transform> m_BraceletsColliderRoot;  // where a bracelet can be dropped
};

}  // namespace Game
