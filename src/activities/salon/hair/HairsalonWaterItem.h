#pragma once

#include "activities/salon/hair/HairsalonCategory.h"
#include "engine/motion/Tween.h"
#include "ui/views/GameView.h"

namespace Engine {
class Image;
class RectTransform;
}  // namespace Engine

namespace Game {

class HairSalonDropWaterControl;
class HairSalonRoleControl;

// A place on her hair that is foamed, rinsed and dried, each by a tool that stays near for a moment.
class HairsalonWaterItem : public Quillo::GameView {
 public:
  using Vector3 = Engine::Vector3;
  using Report = std::function<void()>;  // when it is to be seen

  int Index() const { return index; }

  bool IsDone(HairsalonCategory step) const;
  bool IsNear(HairsalonCategory step, const Vector3& position) const;  // enough for that step's tool
  Vector3 RingPlace() const;

  void Init();  // as before the visit
  void ShowPaoHit(const Vector3& position, int shampooId, Report onShow);
  void ClearPaoHit(const Vector3& position, Report onClear);
  void AddDropWater();
  void RemoveDropWater();
  void ShowRing(HairsalonCategory step);  // unless that is done here
  void StopWaterShake();
  int ClearWaterHit(const Vector3& position, Report onClear);  // its number when it dries now, else -1

  void OnRegister() override;
  void Fields(Engine::Archive& fields) override;

 private:
  bool IsInRect(const Vector3& trigger, float x, float y) const;
  bool Touched(float& time, float needed) const;
  void SetShampooID(int id);
  void ShakeWater();

  Engine::Ref<Engine::RectTransform> rect;
  Engine::Ref<Engine::Image> m_pao, m_water;  // foam and water
  Engine::Ref<Engine::GameObject> m_Ring;
  int index = 0;
  bool hasShowPao = false, hasShowWater = false, hasClearWater = false;  // foamed, rinsed, dried
  float showPaotime = 0, clearPaotime = 0, clearWatertime = 0;           // seconds that a tool was near
  bool waterInShake = false;
  int m_ShampooID = 0;
  Engine::Ref<HairSalonDropWaterControl> m_DropWater;
  Engine::Ref<HairSalonRoleControl> m_RoleControl;
};

}  // namespace Game
