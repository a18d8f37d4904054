#pragma once

#include "characters/dress/ZunaRoleEntity.h"

namespace Game {

// A passer-by: a girl in random clothes who walks along the street and stops here and there.
class NPCController : public Quillo::GameView {
 public:
  const Engine::Ref<Brisel::ZunaRoleEntity>& role() const { return mRole; }

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void WhenEnabled() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void InitCharacter();
  Engine::Routine Walk();
  void Step();
  void BeginAnew();
  bool ReachesStop();
  Engine::Routine StandStill();
  void ResetStopStatus();
  void RandomSpeed();
  float WalkingAngle() const { return m_MoveRight ? 90.f : -90.f; }

  Engine::Ref<Brisel::ZunaRoleControl> roleControl;

  std::int32_t NpcIndex = 0;
  Engine::Ref<Engine::Transform> m_StopPosParent;  // its children mark where one may stop
  bool m_MoveRight = true;
  bool m_CanStop = true;
  float mLeftPos = 0, mRightPos = 0;  // where she turns

  struct Stop {
    float x = 0;
    bool used = true;
  };
  Stop mStops[2];  // of the current walk
  Engine::Ref<Brisel::ZunaRoleEntity> mRole;
};

}  // namespace Game
