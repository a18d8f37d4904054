#include "activities/salon/hair/HairsalonWaterControl.h"

#include <algorithm>

#include "activities/salon/hair/HairSalonRoleControl.h"

namespace Game {

void HairsalonWaterControl::WhenStarted() {
  GameView::WhenStarted();
  m_ItemList = GetAllBelow<HairsalonWaterItem>(Engine::Include::Inactive);
  m_RoleControl = GetAbove<HairSalonRoleControl>();
}

HairsalonWaterControl::Vector3 HairsalonWaterControl::PlaceFor(HairsalonCategory step, const Vector3& tip,
                                                               const Vector3& hand) const {
  constexpr float RingRadius = 0.5f;
  Vector3 place = tip;
  for (const auto& item : m_ItemList) {
    if (item->IsDone(step)) continue;
    if (item->IsNear(step, tip)) return tip;
    if (Engine::Distance(item->RingPlace(), hand) < RingRadius) place = item->GetTransform().Position();
  }
  return place;
}

std::optional<HairsalonWaterControl::Vector3> HairsalonWaterControl::MissingPlace(HairsalonCategory step) const {
  const auto isDone = [step](const auto& item) { return item->IsDone(step); };
  if (std::ranges::none_of(m_ItemList, isDone)) return std::nullopt;
  const auto missing = std::ranges::find_if_not(m_ItemList, isDone);
  return missing == m_ItemList.end() ? std::nullopt : std::optional((*missing)->RingPlace());
}

void HairsalonWaterControl::Init() {
  for (const auto& item : m_ItemList) item->Init();
}
void HairsalonWaterControl::ShowPao(const Vector3& position, int shampooId, const Report& onShow) {
  for (const auto& item : m_ItemList) item->ShowPaoHit(position, shampooId, onShow);
}
void HairsalonWaterControl::RemovePao(const Vector3& position, const Report& onClear) {
  for (const auto& item : m_ItemList) item->ClearPaoHit(position, onClear);
}
void HairsalonWaterControl::AddDropWater() {
  for (const auto& item : m_ItemList) item->AddDropWater();
}
void HairsalonWaterControl::StopWaterShake() {
  for (const auto& item : m_ItemList) item->StopWaterShake();
}
void HairsalonWaterControl::ShowMissing(HairsalonCategory step) {
  for (const auto& item : m_ItemList) item->ShowRing(step);
}
void HairsalonWaterControl::RemoveDropWater(const Vector3& position, const Report& onClear) {
  for (const auto& item : m_ItemList)
    if (const int index = item->ClearWaterHit(position, onClear); index != -1) m_RoleControl->HideWater(index);
}

}  // namespace Game
