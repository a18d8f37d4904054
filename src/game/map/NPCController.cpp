#include "game/map/NPCController.h"

#include <cmath>

#include "characters/dress/StrangersOutfit.h"
#include "characters/dress/ZunaRoleControl.h"
#include "engine/motion/Animator.h"
#include "engine/values/Random.h"
#include "engine/wiring/Injector.h"
#include "engine/world/World.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/util/QbAction.h"
#include "framework/util/QbTool.h"
#include "framework/util/QbTransformExtensions.h"
#include "game/map/Street.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::QbAction;
using Engine::Seconds;

namespace {

constexpr float mSpeed = 80;
constexpr float FacingPlayer = 180;  // the camera of the interface looks the way girls do
constexpr float TurnTime = 0.3f;

Engine::Random& Chance() { return Engine::Random::Shared(); }

}  // namespace

void NPCController::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(roleControl);
}

void NPCController::WhenStarted() {
  GameView::WhenStarted();
  const Street::Ends ends = GetAbove<Street>()->EndsOf(*GetTransform().Parent());
  mLeftPos = ends.left;
  mRightPos = ends.right;
  InitCharacter();
  ResetStopStatus();
  RandomSpeed();
  StartRoutine(Walk());
}

// She goes on where she was sent away.
void NPCController::WhenEnabled() {
  GameView::WhenEnabled();
  if (!mRole) return;
  mRole->Animation()->Play("com_walk");
  mRole->GetTransform().SetLocalAngles({0, WalkingAngle(), 0});
  StartRoutine(Walk());
}

void NPCController::InitCharacter() {
  mRole = roleControl->CreateTempRole(GameGlobalData::GetRoleConfigID(GameRoleID::Vovez),
                                      "Npc" + std::to_string(NpcIndex), &GetTransform(), false);
  mRole->Animation()->SetAnimatorController("npcwalkanim");
  mRole->Animation()->animator()->late = 0.37f * static_cast<float>(NpcIndex);  // each in her own step
  mRole->Animation()->Play("com_walk");
  if (const auto& shadow = mRole->Shadow()) {
    shadow->ShadowAngles = {-14, 0, 0};
    shadow->ShadowAnglesInLocalSpace = false;
  }
  mRole->Dress()->AddDressItem(Brisel::StrangersOutfit());
  Engine::Transform& girl = mRole->GetTransform();
  girl.SetLocalPosition({0, -90, -90});
  girl.SetLocalScale({100, 100, 100});
}

// Two different ones of the street's stops.
void NPCController::ResetStopStatus() {
  const int count = m_StopPosParent->ChildCount();
  if (count == 0) return;
  const int first = Chance().Range(0, count);
  mStops[0] = {m_StopPosParent->Child(first)->LocalPosition().x, false};
  mStops[1] = {m_StopPosParent->Child((first + 3) % count)->LocalPosition().x, false};
}

void NPCController::RandomSpeed() {
  m_MoveRight = Brisel::QbTool::RandomBool();
  mRole->GetTransform().SetLocalAngles({0, WalkingAngle(), 0});
}

Engine::Routine NPCController::Walk() {
  while (true) {
    co_await Engine::NextFrame();
    Step();
    if (m_CanStop && ReachesStop()) co_await StandStill();
  }
}

void NPCController::Step() {
  const float way = mSpeed * Engine::TheWorld().FrameTime();
  Brisel::QbPosition::AddLocal_X(&GetTransform(), m_MoveRight ? way : -way);
  const float x = GetTransform().LocalPosition().x;
  if (m_MoveRight ? x > mRightPos : x < mLeftPos) BeginAnew();
}

// Nobody sees her out there.
void NPCController::BeginAnew() {
  ResetStopStatus();
  RandomSpeed();
  Brisel::QbPosition::SetLocal_X(&GetTransform(), m_MoveRight ? mLeftPos : mRightPos);
}

bool NPCController::ReachesStop() {
  const float x = GetTransform().LocalPosition().x;
  for (Stop& stop : mStops) {
    if (stop.used || std::abs(x - stop.x) > 1) continue;
    return stop.used = true;
  }
  return false;
}

Engine::Routine NPCController::StandStill() {
  const Engine::Ref<Engine::GameObject> girl = &mRole->Object();
  QbAction::RotateToY(girl, FacingPlayer, TurnTime, Engine::Ease::Linear);
  mRole->Animation()->Play("com_standby");
  co_await Seconds(Chance().Range(2.f, 4.f));
  QbAction::RotateToY(girl, WalkingAngle(), TurnTime, Engine::Ease::Linear);
  mRole->Animation()->Play("com_walk");
  co_await Seconds(TurnTime);
}

void NPCController::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("NpcIndex", NpcIndex)("m_StopPosParent", m_StopPosParent)("m_MoveRight", m_MoveRight)("m_CanStop", m_CanStop);
}

}  // namespace Game
