#pragma once

#include <optional>

#include "activities/salon/hair/HairsalonCategory.h"
#include "framework/buttons/ZunaUIDragButton.h"

namespace Brisel {
class ZunaRoleEntity;
}

namespace Game {

class HairSalonAllItemView;
class HairSalonRoleControl;
class HairsalonWaterControl;
struct HairSalonPlayCompletePSSignal;
struct HairSalonToNextStepSignal;

// A tool that the player drags over her hair. It works for as long as a finger holds it, moving or not, and goes home
// when it is let go or has nothing left to do.
class HairSalonBaseItem : public Brisel::ZunaUIDragButton {
 public:
  void SetRole(const Engine::Ref<Brisel::ZunaRoleEntity>& role) { m_Role = role; }
  bool enableDrag() const { return m_EnableDrag; }
  void SetEnableDrag(bool enable) { m_EnableDrag = enable; }
  virtual void Clear() { m_Finished = false; }
  virtual std::optional<Engine::Vector3> Goal() const { return std::nullopt; }  // none: her hair

  void OnClick() override;
  void OnQbDragStart(Engine::PointerData eventData) override;
  void OnQbDragMove(Engine::PointerData eventData) override;
  void OnQbDragEnd(Engine::PointerData eventData) override;
  void EachFrame() override;
  void WhenDisabled() override;

  void OnRegister() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  virtual void WhenTaken() {}
  virtual void Work() {}  // each frame in the hand
  virtual void WhenLetGo() {}

  virtual Engine::Vector3 Tip() const { return Trigger->Position(); }
  bool InHand() const { return m_InHand; }

  Engine::Ref<Engine::Transform> Trigger;  // where it works
  Engine::Ref<HairSalonRoleControl> m_RoleControl;
  float dragRoatationZ = 0;
  bool m_Finished = false;
  Engine::Ref<Brisel::ZunaRoleEntity> m_Role;
  bool m_EnableDrag = true;

 private:
  void LetGo();

  Engine::Ref<HairSalonAllItemView> m_Shelf;
  bool m_InHand = false;
};

// One that has to reach every place on her hair, and then leads to the next step.
class HairSalonWashTool : public HairSalonBaseItem {
 public:
  std::optional<Engine::Vector3> Goal() const override;
  void OnQbDragEnd(Engine::PointerData eventData) override;
  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 protected:
  virtual HairsalonCategory Step() const = 0;
  Engine::Vector3 Tip() const override;
  void Count(int& done);  // a place is done; the last one ends the step
  virtual void WhenFinished() = 0;
  void Finish();

  Engine::Ref<HairSalonToNextStepSignal> toNextStepSignal;
  Engine::Ref<HairSalonPlayCompletePSSignal> completePsSignal;
  Engine::Ref<HairsalonWaterControl> m_WaterControl;
};

}  // namespace Game
