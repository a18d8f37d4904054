#pragma once

// The tools of the hair salon. Shampoo, shower and dryer stand for the steps of a wash, in this order.

#include "activities/salon/hair/HairSalonBaseItem.h"

namespace Engine {
class Camera;
class Collider;
class ParticleSystem;
}  // namespace Engine

namespace Game {

// A bottle. All bottles together foam her hair.
class HairSalonShampooView : public HairSalonWashTool {
 public:
  void Clear() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  HairsalonCategory Step() const override { return HairsalonCategory::Shampoo; }
  void WhenTaken() override;
  void Work() override;
  void WhenLetGo() override;
  void WhenFinished() override;

 private:
  Engine::Ref<Engine::Transform> m_MovePos, m_MoveRoot;
  int m_ShampooId = 1;  // its foam
};

class HairSalonShowerView : public HairSalonWashTool {
 public:
  void Clear() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  HairsalonCategory Step() const override { return HairsalonCategory::Shower; }
  void WhenTaken() override;
  void Work() override;
  void WhenLetGo() override;
  void WhenFinished() override;

 private:
  void Splash();

  Engine::Ref<Engine::GameObject> m_Icon, moveTarget;  // at rest, and running
  Engine::Ref<Engine::ParticleSystem> m_SplashPar;
  Engine::Ref<Engine::Collider> m_Collider;  // over her head
  Engine::Ref<Engine::Transform> paoWaterParent;
  int hasClearPaoCount = 0;
  bool isPlayPar = false;
};

class HairSalonDirerView : public HairSalonWashTool {
 public:
  HairSalonDirerView() { dragRoatationZ = 20; }

  void Clear() override;
  void MoveTransform(Engine::PointerData eventData);  // what it blows at, in the scene
  void OnMoveBackFinish() override;
  void OnRegister() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  HairsalonCategory Step() const override { return HairsalonCategory::Direr; }
  void WhenTaken() override;
  void Work() override;
  void WhenLetGo() override;
  void WhenFinished() override;

 private:
  Engine::Ref<Engine::GameObject> m_Icon, moveTarget;
  Engine::Ref<Engine::Transform> paoWaterParent;
  Engine::Ref<Engine::Camera> m_UICamera;
  int hasClearWaterCount = 0;
  Engine::Ref<Engine::Collider> m_Collider;
  Engine::Ref<Engine::GameObject> m_MoveObj;  // may be none
};

// Combs as long as it touches her hair, up to a while. No step waits for it.
class HairSalonCombView : public HairSalonBaseItem {
 public:
  void ShowBugPop();  // it stops at once
  void Clear() override;
  void OnRegister() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  void WhenTaken() override;
  void Work() override;
  void WhenLetGo() override;

 private:
  void PlaySound(bool on);

  Engine::Ref<Engine::Collider> m_Collider;
  Engine::Ref<Engine::Transform> m_IconTrans, m_NormalStateTrans, m_DragStateTrans;
  Engine::Ref<Engine::Camera> UICamera;
  bool isCanDrag = true;
  float tempValue = 1, value = 0, speed = 1;
  bool m_SoundInPlay = false;
};

}  // namespace Game
