#include "game/guide/GuideManager.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/motion/Tween.h"
#include "game/guide/GuideData.h"

namespace Game {
namespace {

Engine::RectTransform& PlaceOf(const GuideManager::Target& target) {
  return dynamic_cast<Engine::RectTransform&>(target->GetTransform());
}

}  // namespace

void GuideManager::WhenCreated() {
  GameView::WhenCreated();
  SetGuideEnable(false);
  mMask->SetAlpha(0);
  guideHand = QbGuideManager::Create(&GetTransform());
}

void GuideManager::SetGuideEnable(bool enable) {
  mMask->Object().SetActive(enable);
  guidePanel->Object().SetActive(enable);
  for (const Target& each : m_Bustle) each->SetActive(!enable);
}

void GuideManager::ShowGuide(const Target& guideTarget, bool needMirror) {
  for (const Lifted& lifted : recordGuideTargetParent)
    if (lifted.target == guideTarget) return;
  guideTarget->SetActive(true);
  Engine::RectTransform& transform = PlaceOf(guideTarget);
  recordGuideTargetParent.push_back(
      {guideTarget, transform.Parent(), transform.SiblingIndex(), transform.AnchoredPosition()});
  transform.SetParent(guidePanel);
  Engine::Tween::Alpha(mMask, 0.5f, 0.3f);
  const Engine::Vector3 place = transform.Position();
  guideHand->Follow(&transform);
  if (needMirror)
    guideHand->ShowMirrorTouch(place);
  else
    guideHand->ShowTouch(place);
}

void GuideManager::HideGuide() {
  guideHand->Hide();
  RecoveGuideTarget();
  Engine::Tween::Cancel(mMask);
  mMask->SetAlpha(0);
}

void GuideManager::RecoveGuideTarget() {
  for (const Lifted& lifted : recordGuideTargetParent) {
    if (!lifted.target) continue;
    Engine::RectTransform& transform = PlaceOf(lifted.target);
    transform.SetParent(lifted.parent);
    transform.SetAnchoredPosition(lifted.place);  // the window may have another size now
    transform.SetSiblingIndex(lifted.siblingIndex);
  }
  recordGuideTargetParent.clear();
}

void GuideManager::SkipGuide() {
  HideGuide();
  SetGuideEnable(false);
  GuideData::Instance().SetCurGuide(100);
  onSkipped.Raise();
}

// What lies above the mask keeps its touches, and while nothing is pointed at there is nothing to skip.
void GuideManager::OnPointerDown(Engine::PointerData) {
  constexpr int TouchesToSkip = 10;
  if (recordGuideTargetParent.empty() || GuideData::Instance().GuideOver()) return;
  if (++touchtime == TouchesToSkip) SkipGuide();
}

void GuideManager::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("mMask", mMask)("guidePanel", guidePanel)("m_Bustle", m_Bustle);
}

}  // namespace Game
