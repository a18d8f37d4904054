/*
 * Moves the tool shelf down and up when the step changes, and shows the way from a tool to the
 * face. The category signal leads to OnCategoryClick, which starts SwitchPlant through Begin; Hide
 * goes through Begin too, so one routine at a time moves the shelf. EachFrame shows a remembered
 * way once patience is over, and a new move forgets it.
 */
#include "activities/salon/spa/SpaPlantControl.h"

#include "activities/salon/spa/GameSpaNozzleItemView.h"
#include "activities/salon/spa/SpaDragButton.h"
#include "activities/salon/spa/SpaSignals.h"
#include "activities/salon/spa/SpaSlide.h"
#include "engine/wiring/Injector.h"
#include "engine/world/Transform.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbTool.h"
#include "game/guide/QbGuideManager.h"

namespace Game {

void SpaPlantControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(m_CategorySignal);
}

void SpaPlantControl::WhenCreated() {
  GameView::WhenCreated();
  // The shelf must stand in its hidden position when it is created, as both ends are reckoned from
  // there.
  m_HidePos = GetTransform().LocalPosition();
  m_ShowPos = m_HidePos + m_ShowOffset;
}

void SpaPlantControl::EachFrame() {
  if (m_Patience.IsOver() && m_Way) m_Hints->StartOnceFingerTip(m_Way->from, m_Way->to);
}

void SpaPlantControl::AddListeners() {
  GameView::AddListeners();
  m_CategorySignal->Add(this, &SpaPlantControl::OnCategoryClick);
}
void SpaPlantControl::RemoveListeners() {
  m_CategorySignal->Remove(this, &SpaPlantControl::OnCategoryClick);
  GameView::RemoveListeners();
}

Engine::Ref<Engine::Transform> SpaPlantControl::Parent() const { return GetTransform().Parent(); }

void SpaPlantControl::OnCategoryClick(SpaCategory category) {
  if (category == m_CurCategory) return;
  m_CurCategory = category;
  Begin(SwitchPlant(SpaCategoryExtensions::GetPlantName(category)));
}

void SpaPlantControl::Hide() {
  // Stays on after the slide; SwitchPlant takes it off when the shelf is up again.
  m_mask->SetActive(true);
  Begin(MoveTo(m_HidePos));
}

void SpaPlantControl::Empty() {
  Hide();
  // Otherwise OnCategoryClick would turn the same category away and the shelf would stay down.
  Forget();
  if (m_Plant) m_Plant->Destroy();
  m_Plant = nullptr;
}

void SpaPlantControl::BringShower() {
  nozzle->Show([this] { ShowWay(Brisel::QbTool::GetSceneToUIWorldPos(nozzle->GetTransform().Position())); });
}
void SpaPlantControl::ShowWay(const Engine::Vector3& tool) {
  HideWay();
  RememberWay(tool, Face());
  m_Hints->StartOnceFingerTip(tool, Face());
}
void SpaPlantControl::RememberWay(const Engine::Vector3& from, const Engine::Vector3& to) { m_Way = {from, to}; }
Engine::Vector3 SpaPlantControl::Face() const { return Parent()->ToWorld({-64, 340, 0}); }
void SpaPlantControl::ShowWayOut() {
  m_Hints->Follow(m_WayOut);
  m_Hints->ShowHandClick(m_WayOut->Position());
}
void SpaPlantControl::HideWay() { m_Hints->Hide(); }

// What comes later takes over from where the shelf is.
void SpaPlantControl::Begin(Engine::Routine routine) {
  HideWay();
  m_Way.reset();
  // Two movers at once would both swap m_Plant and switch the mask.
  if (m_Moving) StopRoutine(m_Moving);
  m_Moving = StartRoutine(std::move(routine));
}

Engine::Routine SpaPlantControl::SwitchPlant(std::string plantName) {
  m_mask->SetActive(true);
  co_await MoveTo(m_HidePos);
  if (m_Plant) m_Plant->Destroy();
  m_Plant = plantName.empty() ? nullptr : Brisel::ZunaLoad::Instantiate(plantName, &GetTransform());
  // The new plant joined the children after the mask, so the mask goes last again to lie above the
  // tools.
  m_mask->GetTransform().SetAsLast();
  co_await MoveTo(m_ShowPos);
  m_mask->SetActive(false);
  if (!m_Plant || m_Hints->IsShown()) co_return;  // she is done, and a hand shows the way out
  if (const auto tool = m_Plant->GetBelow<SpaDragButton>()) RememberWay(tool->GetTransform().Position(), Face());
}

Engine::Routine SpaPlantControl::MoveTo(Engine::Vector3 pos) {
  // The whole way takes 0.3 seconds, so a shelf stopped halfway needs 0.15.
  co_await Engine::Seconds(SpaSlide(*this, pos, 0.3f / Engine::Distance(m_HidePos, m_ShowPos)));
}

void SpaPlantControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_ShowOffset", m_ShowOffset)("nozzle", nozzle)("m_mask", m_mask)("m_Hints", m_Hints)("m_WayOut", m_WayOut);
}

}  // namespace Game
