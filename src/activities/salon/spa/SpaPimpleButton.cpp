/*
 * Treats the spots on a girl's face with two tools, told apart by m_category. A press sets up the
 * paint layer and brush; StartWork notes how things stood, Work finds the point on the face and
 * has Treat tick off a spot near it, and EndWork decides what comes next. The lists of treated
 * spots lie with the girl, so both tools see each other's progress.
 */
#include "activities/salon/spa/SpaPimpleButton.h"

#include <algorithm>

#include "activities/salon/spa/SpaCharacterControl.h"
#include "activities/salon/spa/SpaData.h"
#include "activities/salon/spa/SpaParticleControl.h"
#include "activities/salon/spa/SpaPlantControl.h"
#include "characters/paint/ZunaMakeupPaintKit.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/util/QbTool.h"

namespace Game {

using Brisel::ZunaMakeupPattern;

namespace {

// The root is about 0.032, and that is how far from a spot a touch still counts.
constexpr float Reach = 0.001f;  // squared

const SpaData::Points& Spots() { return SpaData::Instance().m_PimplePos; }

}  // namespace

void SpaPimpleButton::OnButtonPress(bool press) {
  SpaDragButton::OnButtonPress(press);
  if (!press) return;
  Girl().InitPimple();
  const auto& kit = Girl().MainPaintKit();
  kit->SetCurrentCanvasLayer(SpaCategoryExtensions::GetPaintLayer(m_category));
  kit->CurrentPattern = Engine::Make<ZunaMakeupPattern>(canvasMask, ZunaMakeupPattern::FillMode::BrushArea);
}

std::vector<int>& SpaPimpleButton::Done() const {
  return m_category == SpaCategory::PimpleSwab ? Girl().m_PimpleSwabData : Girl().m_PimpleData;
}

// Sizes are enough, since Treat enters a number once per list: with 5 spots, 5 popped and 4
// swabbed is not finished.
bool SpaPimpleButton::IsFinished() const {
  return Girl().m_PimpleData.size() == Spots().size() && Girl().m_PimpleSwabData.size() == Spots().size();
}

void SpaPimpleButton::StartWork() {
  SpaDragButton::StartWork();
  // Kept from the start, so that EndWork calls Finish only after the stroke that did the last
  // spot.
  m_Finished = IsFinished();
  Girl().ShowPimpleGuide(m_category);
}

void SpaPimpleButton::Work() {
  const Engine::RayHit hit = FaceHit();
  if (!hit) return;
  const bool wasFinished = IsFinished();
  Treat(hit.texel);
  if (IsFinished() && !wasFinished) Girl().PlayFaceEffect();
}

void SpaPimpleButton::Treat(Engine::Vector2 pTargetPos) {
  std::vector<int>& done = Done();
  for (int index = 0; index < static_cast<int>(Spots().size()); ++index) {
    const Engine::Vector2 spot = Spots()[static_cast<std::size_t>(index)];
    // A negative answer means the spot is not near. One already in the list is passed over, so it
    // gets no second sound or entry.
    if (std::ranges::find(done, index) != done.end() || SpaData::NearPoint({spot}, pTargetPos, Reach) < 0) continue;
    const bool pops = m_category == SpaCategory::Pimple;
    Brisel::ZunaAudio::PlaySound(pops ? ZunaAudioID::Spa_Pimple : ZunaAudioID::Spa_PimpleSwab, false);
    for (int mark = 0; mark < 4; ++mark) {  // the brush is soft, and nothing may be left of it
      Girl().MainPaintKit()->Paint(spot, mark == 3);
      Girl().MainPaintKit()->PaintEnd();
    }
    done.push_back(index);
    if (const auto place = Girl().PlaceOf(spot))
      SpaData::Instance().m_Particle->ShowPimple(Brisel::QbTool::GetSceneToScreenPos(*place));
    if (pops) Girl().Character()->Animation()->Play(SpaData::Instance().CA_Face_Pain);
    // One spot at most for each call; the guide is shown anew because the list has just grown.
    return Girl().ShowPimpleGuide(m_category);
  }
}

void SpaPimpleButton::EndWork() {
  SpaDragButton::EndWork();
  Girl().HidePimpleGuide();
  if (IsFinished()) {
    if (!m_Finished) Finish(SpaCategory::Pimple);
  } else if (Done().size() == Spots().size()) {  // now it is the other one's turn
    for (const auto& tool : GetTransform().Parent()->Object().GetAllBelow<SpaPimpleButton>())
      if (tool != this) m_PlantControl->ShowWay(tool->GetTransform().Position());
  }
}

void SpaPimpleButton::Fields(Engine::Archive& fields) {
  SpaDragButton::Fields(fields);
  fields("canvasMask", canvasMask);
}

}  // namespace Game
