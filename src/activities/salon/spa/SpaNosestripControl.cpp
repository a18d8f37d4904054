/*
 * Arranges what surrounds the strip: a guide blinks on the nose until the strip is first let go or
 * StopHints is called, a tray comes once the strip has landed, and the step is reported after the
 * tray has gone. The strip drives all this through the two callbacks set in WhenStarted. StopHints
 * reaches the control through the static reference, without the caller having to know it.
 */
#include "activities/salon/spa/SpaNosestripControl.h"

#include "activities/salon/spa/SpaCharacterControl.h"
#include "activities/salon/spa/SpaData.h"
#include "activities/salon/spa/SpaNosestripButton.h"
#include "activities/salon/spa/SpaPlantControl.h"
#include "activities/salon/spa/SpaTrayView.h"
#include "engine/world/RunState.h"
#include "framework/load/ZunaLoad.h"

namespace Game {
namespace {

Engine::Ref<SpaNosestripControl> present;
// A static reference would otherwise last beyond the run and keep pointing to its control.
const Engine::ResetsWithRun resets([] { present = nullptr; });

}  // namespace

void SpaNosestripControl::StopHints() {
  if (present) present->StopsGuide();
}

void SpaNosestripControl::WhenStarted() {
  Component::WhenStarted();
  present = this;
  m_PlantControl = GetAbove<SpaPlantControl>();
  m_Strip = GetBelow<SpaNosestripButton>();
  m_Strip->OnDragEnd = [this] {
    m_PlantControl->Hide();
    StopsGuide();
  };
  m_Strip->OnMoveEnd = [this](bool inUsing) { OnMoveEnd(inUsing); };
  // The strip slides under this same parent, so NosePlace means the same spot for both.
  m_Guide->GetTransform().SetParent(m_PlantControl->Parent());
  m_Guide->GetTransform().SetLocalPosition(m_Strip->NosePlace());
  m_Hinting = StartRoutine(ShowGuide());
}

Engine::Routine SpaNosestripControl::ShowGuide() {
  for (bool on = true;; on = !on) {
    m_Guide->SetActive(on);
    co_await Engine::Seconds(0.5f);
  }
}

void SpaNosestripControl::StopsGuide() {
  // May be called repeatedly, by the strip and through StopHints; the emptied handle keeps a
  // routine from being stopped twice.
  if (m_Hinting) StopRoutine(m_Hinting);
  m_Hinting = nullptr;
  if (m_Guide) m_Guide->SetActive(false);
}

void SpaNosestripControl::OnMoveEnd(bool inUsing) {
  SpaData::Instance().m_CharacterControl->EraseTextures(SpaCategory::Nosestrip);
  if (inUsing) {
    m_Tray = Brisel::ZunaLoad::Instantiate<SpaTrayView>(m_TrayPrefab, m_PlantControl->Parent(),
                                                        Brisel::ZunaLoad::TransStayOption::Local);
    m_Tray->GetTransform().SetAsFirst();
    m_Tray->Show(
        [this] { m_PlantControl->RememberWay(m_Strip->GetTransform().Position(), m_Tray->GetTransform().Position()); });
    // Stands outside the callback of Show, so the bar doesn't wait for the tray to be in place.
    m_Strip->PrepareRemove(m_Tray->GetIconPosTrans(0));
  } else {
    // m_Tray is already set here, because the strip can be pulled only after PrepareRemove, which
    // follows the tray's creation.
    m_Tray->Hide([this] { m_Strip->Done(); });
  }
}

void SpaNosestripControl::WhenDestroyed() {
  // Tray, strip and guide can all hang under the parent of m_PlantControl by now, so they would
  // not go with this object.
  if (m_Tray) m_Tray->Object().Destroy();
  if (m_Strip) m_Strip->Object().Destroy();
  if (m_Guide) m_Guide->Destroy();
  Component::WhenDestroyed();
}

void SpaNosestripControl::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_Guide", m_Guide)("m_TrayPrefab", m_TrayPrefab);
}

}  // namespace Game
