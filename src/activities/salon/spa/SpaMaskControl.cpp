/*
 * Leads the mask step from the shelf to the shower. Slices report through callbacks and are
 * counted; once two lie on her face and m_PaintPosList is empty, the shelf is hidden and a tray
 * appears. Then the same slices go onto the tray, the count falls back to zero, and the shower
 * comes. CheckFaceFinished may be asked again and again, as m_finisehd lets the change happen
 * once.
 */
#include "activities/salon/spa/SpaMaskControl.h"

#include <algorithm>

#include "activities/salon/spa/SpaCharacterControl.h"
#include "activities/salon/spa/SpaCleanserButton.h"
#include "activities/salon/spa/SpaData.h"
#include "activities/salon/spa/SpaPasteButton.h"
#include "activities/salon/spa/SpaPlantControl.h"
#include "activities/salon/spa/SpaTrayView.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbTransformExtensions.h"

namespace Game {

void SpaMaskControl::WhenStarted() {
  Component::WhenStarted();
  SpaData::Instance().InitMaskData();
  m_PlantControl = GetAbove<SpaPlantControl>();
  // Gathered while the slices are still below this object; pasting gives them another parent,
  // where GetAllBelow would not find them.
  m_Cucumbers = GetAllBelow<SpaPasteButton>();
  for (const auto& slice : m_Cucumbers) {
    slice->onPasteFinished = [this] {
      // Counted before the check, so the check sees the slice that has just landed: the first
      // makes 1, which is not enough, the second makes 2.
      AddCucumber();
      CheckFaceFinished();
    };
    slice->onRemoveFinished = [this] { SliceIsOff(); };
  }
}

void SpaMaskControl::CheckFaceFinished() {
  if (m_finisehd) return;
  if (!IsCucumberAddFinished() || !SpaData::Instance().IsCleaserFinished()) return ShowWhatIsMissing();
  m_finisehd = true;
  m_PlantControl->Hide();
  m_Tray = Brisel::ZunaLoad::Instantiate<SpaTrayView>(m_TrayPrefab, m_PlantControl->Parent(),
                                                      Brisel::ZunaLoad::TransStayOption::Local);
  m_Tray->GetTransform().SetAsFirst();
  // The slices become removable only in this callback, when the tray has been shown and can give
  // them their places.
  m_Tray->Show([this] { TakeSlicesOff(); });
}

// When cream or slices are done, a finger leads from the others to her face.
void SpaMaskControl::ShowWhatIsMissing() const {
  // CheckFaceFinished comes here only while something is missing, so with the slices done it must
  // be the cream.
  if (IsCucumberAddFinished()) return m_PlantControl->ShowWay(GetBelow<SpaCleanserButton>()->GetTransform().Position());
  if (!SpaData::Instance().IsCleaserFinished()) return;
  for (const auto& slice : m_Cucumbers)
    if (slice->IsOnShelf()) return m_PlantControl->ShowWay(slice->GetTransform().Position());
}

void SpaMaskControl::TakeSlicesOff() {
  // A slice's index is also the index of its place on the tray, so no two ask for the same one.
  for (std::size_t i = 0; i < m_Cucumbers.size(); ++i)
    m_Cucumbers[i]->PrepareRemove(m_Tray->GetIconPosTrans(static_cast<int>(i)));
  RememberNextSlice();
}

void SpaMaskControl::RememberNextSlice() const {
  const auto next = std::ranges::find_if(m_Cucumbers, [](const auto& slice) { return slice->MayComeOff(); });
  if (next != m_Cucumbers.end())
    m_PlantControl->RememberWay((*next)->GetTransform().Position(), m_Tray->GetTransform().Position());
}

// With two slices the count goes from 2 to 1, which only points to the next slice, and then to 0,
// which ends the step. Picking up a slice closed her eyes and set isPasteMask and canDrag; only
// here are they set back.
void SpaMaskControl::SliceIsOff() {
  RemoveCucumber();
  if (!IsCucumberRemoveFinished()) return RememberNextSlice();
  ShowNozzel();
  SpaData& data = SpaData::Instance();
  data.isPasteMask = false;
  data.canDrag = true;
  data.m_CharacterControl->SetEyeOpenEnable(true);
}

void SpaMaskControl::HideMask() {
  m_MaskParent->SetActive(false);
  Brisel::QbPosition::SetLocal_X(&m_MaskParent->GetTransform(), 0);
}
void SpaMaskControl::HideCucumber() { m_CucumberParent->SetActive(false); }

void SpaMaskControl::ShowNozzel() {
  // The callback holds its own reference to the tray and doesn't need this control to be alive
  // when the hiding ends.
  if (m_Tray) m_Tray->Hide([tray = m_Tray] { tray->Object().Destroy(); });
  m_PlantControl->BringShower();
}

// Slices may lie outside by now.
void SpaMaskControl::WhenDestroyed() {
  // The tray was created under another parent and would not go with this object.
  if (m_Tray) m_Tray->Object().Destroy();
  for (const auto& slice : m_Cucumbers)
    if (slice) slice->Object().Destroy();
  Component::WhenDestroyed();
}

void SpaMaskControl::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_TrayPrefab", m_TrayPrefab)("m_MaskParent", m_MaskParent)("m_CucumberParent", m_CucumberParent);
}

}  // namespace Game
