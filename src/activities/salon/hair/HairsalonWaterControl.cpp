#include "activities/salon/hair/HairsalonWaterControl.h"

#include "activities/salon/hair/HairSalonRoleControl.h"

namespace Game {

void HairsalonWaterControl::WhenStarted() {
  GameView::WhenStarted();
  m_ItemList = GetAllBelow<HairsalonWaterItem>(Engine::Include::Inactive);
  m_RoleControl = GetAbove<HairSalonRoleControl>();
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
