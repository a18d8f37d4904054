/*
 * Spreads foam or cream on the face while the tool is held and watches which places are still
 * bare. A press sets up the detail kit, then Work paints wherever the tool meets the face and
 * strikes the places it reaches off the list in SpaData. When the last one goes, the whole face is
 * covered and the step's layer is erased from the main kit. EndWork shows what is still bare, or
 * lets the next part of the step begin.
 */
#include "activities/salon/spa/SpaCleanserButton.h"

#include "activities/salon/spa/SpaCharacterControl.h"
#include "activities/salon/spa/SpaData.h"
#include "activities/salon/spa/SpaMaskControl.h"
#include "activities/salon/spa/SpaPlantControl.h"
#include "characters/paint/ZunaMakeupPaintKit.h"
#include "framework/audio/ZunaAudioID.h"

namespace Game {

using Brisel::ZunaMakeupPattern;

namespace {

// The root is 0.09, measured in the face's texture from 0 to 1: a touch 0.08 away gives 0.0064 and
// counts, one 0.1 away gives 0.01 and doesn't.
constexpr float Reach = 0.0081f;  // squared: as far as one touch covers her, so that nothing white counts as bare

SpaData& Data() { return SpaData::Instance(); }

}  // namespace

void SpaCleanserButton::WhenStarted() {
  SpaDragButton::WhenStarted();
  m_MaskControl = GetAbove<SpaMaskControl>();
  // Fills the list with all eight places again, so this step doesn't begin with what an earlier
  // one left of it.
  Data().InitCleanserData();
}

void SpaCleanserButton::OnButtonPress(bool press) {
  SpaDragButton::OnButtonPress(press);
  if (!press) return;
  const auto& kit = Girl().DetailPaintKit();
  kit->SetCurrentCanvasLayer(SpaCategoryExtensions::GetPaintLayer(m_category));
  kit->IsEraseMode = false;
  Girl().InitCleaner();
  // Half the mask's width, rounded up: 65 gives 33. It has to follow InitCleaner, which puts the
  // shared round brush in the kit.
  kit->CurrentBrush->SetSize(static_cast<float>((brushMask->Width() + 1) / 2));
  kit->CurrentPattern = Engine::Make<ZunaMakeupPattern>(canvasMask, ZunaMakeupPattern::FillMode::CanvasArea);
  Girl().FaceToCamera();
}

void SpaCleanserButton::StartWork() {
  SpaDragButton::StartWork();
  if (iconImage) Tilt(iconImage, {0, 180, 70});
  Girl().HidePimpleGuide();
  // Read from the shared data, so that a face covered in an earlier hold doesn't set off the
  // finish again.
  m_finisehd = Data().IsCleaserFinished();
}

void SpaCleanserButton::Work() {
  const Engine::RayHit hit = FaceHit();
  if (hit) {
    Girl().DetailPaintKit()->Paint(hit.texel);
    CheckHitOverPos(hit.texel);
  } else {
    // Ends the stroke when the tool leaves the face, so that coming back elsewhere begins a new
    // one.
    Girl().DetailPaintKit()->PaintEnd();
  }
  PlayAudioEffect(bool(hit));
}

void SpaCleanserButton::CheckHitOverPos(Engine::Vector2 pTargetPos) {
  if (m_finisehd) return;
  SpaData::Points& left = Data().m_PaintPosList;
  const int near = SpaData::NearPoint(left, pTargetPos, Reach);
  if (near < 0) return;
  // At most one place goes with each call; a touch near two of them needs another call for the
  // second.
  left.erase(left.begin() + near);
  if (!left.empty()) return;
  m_finisehd = true;
  CoverAll();
  Girl().PlayFaceEffect();
  Girl().EraseTextures(m_category);
}

// With the last place it closes, from her chin to her hair.
void SpaCleanserButton::CoverAll() {
  const auto& kit = Girl().DetailPaintKit();
  const auto everything = Engine::Make<Brisel::ZunaMakeupBrush>(Engine::Texture::White(), kit->TargetTexture()->Size(),
                                                                Brisel::ZunaMakeupBrush::Grey);
  // The tool's own brush is kept and put back at the end, because the hold may go on after the
  // last place is covered.
  const auto brush = std::exchange(kit->CurrentBrush, everything);
  kit->PaintEnd();
  kit->Paint({0.5f, 0.5f});
  kit->PaintEnd();
  kit->CurrentBrush = brush;
}

void SpaCleanserButton::PlayAudioEffect(bool enable) {
  // Work calls this on every pass, so the loop is started or stopped only when contact changes.
  if (std::exchange(m_InPlaySound, enable) == enable) return;
  enable ? PlayLoop(ZunaAudioID::Spa_Cleanser) : StopLoop();
}

void SpaCleanserButton::EndWork() {
  // Without this the next hold would take the sound for running and stay silent at its first
  // touch.
  m_InPlaySound = false;
  Girl().DetailPaintKit()->PaintEnd();
  SpaDragButton::EndWork();
  if (iconImage) Tilt(iconImage, {0, 180, 0});
  Girl().ShowBareGuide();
  if (m_MaskControl) {
    m_MaskControl->CheckFaceFinished();
  } else if (m_finisehd) {
    // Only a tool without a mask control above it brings the shower, and only once no place is
    // bare.
    m_PlantControl->Hide();
    m_PlantControl->BringShower();
  }
  Data().canDrag = !Data().isPasteMask;
}

// Under a slice they are closed, and stay so.
bool SpaCleanserButton::ClosesEyes() const { return !m_MaskControl || !Data().InCucumberState(); }

void SpaCleanserButton::Fields(Engine::Archive& fields) {
  SpaDragButton::Fields(fields);
  fields("brushMask", brushMask)("canvasMask", canvasMask)("iconImage", iconImage);
}

}  // namespace Game
