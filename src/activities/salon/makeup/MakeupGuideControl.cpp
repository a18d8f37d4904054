/*
 * Shows where a tool belongs, by blinking a mark on the face or by a finger that moves from the
 * tool to her. Both end in Stop, which PlayPosGuide calls first so that two marks never blink
 * together.
 */
#include "activities/salon/makeup/MakeupGuideControl.h"

#include "engine/routine/Scheduler.h"
#include "engine/world/Transform.h"
#include "game/guide/QbGuideManager.h"

namespace Game {

using Category = Brisel::ZunaMakeupCategory;

void MakeupGuideControl::PlayPosGuide(Category category, int index) {
  Stop();
  // Eyecolor shares the mark of the eyeshadow, and both lip kinds share one. For paintings, index
  // 0 takes m_Patting1; index 3 or the eraser's -1 takes m_Patting.
  const struct {
    Category category;
    Guide guide;
  } Guides[] = {
      {Category::Eyebrow, m_EyeBrow},
      {Category::Eyecolor, m_EyeShadow},
      {Category::Eyelash, m_EyeLash},
      {Category::Eyeline, m_EyeLine},
      {Category::Eyeshadow, m_EyeShadow},
      {Category::Lipgloss, m_Lip},
      {Category::Lipstick, m_Lip},
      {Category::Cheek, m_Cheek},
      {Category::Painting, index == 0 ? m_Patting1 : m_Patting},
  };
  for (const auto& [its, guide] : Guides)
    if (its == category) m_GuideTarget = guide;
  if (m_GuideTarget) StartRoutine(Blink(m_GuideTarget));
}

// Six changes, half a second apart: a hidden mark lights up three times and is dark again after 3
// seconds.
Engine::Routine MakeupGuideControl::Blink(Guide guide) {
  for (int i = 0; i < 6; ++i) {
    co_await Engine::Seconds(0.5f);
    guide->SetActive(!guide->IsActiveSelf());
  }
  guide->SetActive(false);
}

void MakeupGuideControl::ShowWay(const Engine::Vector3& tool) { m_Hints->StartOnceFingerTip(tool, m_Face->Position()); }

void MakeupGuideControl::Stop() {
  StopAllRoutines();
  m_Hints->HideFinger();
  // The routine may have been cut off while the mark was lit.
  if (m_GuideTarget) m_GuideTarget->SetActive(false);
}

void MakeupGuideControl::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_EyeShadow", m_EyeShadow)("m_EyeLine", m_EyeLine)("m_EyeLash", m_EyeLash)("m_EyeBrow", m_EyeBrow);
  fields("m_Lip", m_Lip)("m_Cheek", m_Cheek)("m_Patting", m_Patting)("m_Patting1", m_Patting1);
  fields("m_Hints", m_Hints)("m_Face", m_Face);
}

}  // namespace Game
