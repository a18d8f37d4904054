#pragma once

#include <optional>

#include "activities/salon/hair/HairsalonWaterItem.h"

namespace Game {

// The places on her hair that the tools work on.
class HairsalonWaterControl : public Quillo::GameView {
 public:
  using Vector3 = Engine::Vector3;
  using Report = HairsalonWaterItem::Report;

  int Count() const { return static_cast<int>(m_ItemList.size()); }

  // Where a tool works: at its tip; when that has missed all that is left, at the ring under the hand.
  Vector3 PlaceFor(HairsalonCategory step, const Vector3& tip, const Vector3& hand) const;
  // Where a step that has begun is not done. None when it has not.
  std::optional<Vector3> MissingPlace(HairsalonCategory step) const;

  void Init();
  void ShowPao(const Vector3& position, int shampooId, const Report& onShow);
  void RemovePao(const Vector3& position, const Report& onClear);
  void AddDropWater();
  void StopWaterShake();
  void ShowMissing(HairsalonCategory step);  // rings where it is not done
  void RemoveDropWater(const Vector3& position, const Report& onClear);

  void WhenStarted() override;

 private:
  std::vector<Engine::Ref<HairsalonWaterItem>> m_ItemList;
  Engine::Ref<HairSalonRoleControl> m_RoleControl;
};

}  // namespace Game
