/*
 * Lets a sponge be carried to her face and signals, while the finger is over the part that fits
 * its list, which makeup is to come off. SetData has to come before the first drag, as it sets
 * both the category and the part. The drag borrows camera and pose from the scene and gives the
 * pose back at its end; the erasing is left to the listeners.
 */
#include "activities/salon/makeup/MakeupClearButton.h"

#include "activities/salon/makeup/GameMakeupFaceAndEyeSceneManage.h"
#include "engine/wiring/Injector.h"
#include "engine/world/World.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/load/ZunaLoad.h"

namespace Game {

using Category = Brisel::ZunaMakeupCategory;

Engine::Ref<MakeupClearButton> MakeupClearButton::CreateClearButton(const Engine::Ref<Engine::Transform>& parent) {
  return Brisel::ZunaLoad::InstantiateOrCreate<MakeupClearButton>("prefabs/makeup_item_clear", parent);
}

void MakeupClearButton::Wire(Engine::Injector& from) {
  ZunaScrollDragButton::Wire(from);
  from.Into(makeupClearSignal);
}

void MakeupClearButton::SetData(Category category) {
  CurCategory = category;
  InitTag(category);
}

// Several categories share a part, so the signal carries the category and not the part: a lipgloss
// sponge tests the mouth but reports Lipgloss. Painting falls to the default, the whole face.
void MakeupClearButton::InitTag(Category category) {
  switch (category) {
    case Category::Eyebrow:
    case Category::Eyecolor:
    case Category::Eyelash:
    case Category::Eyeline:
    case Category::Eyeshadow:
      m_ClearTag = MakeupClearTag::Eye;
      break;
    case Category::Lipgloss:
    case Category::Lipstick:
      m_ClearTag = MakeupClearTag::Mouth;
      break;
    case Category::Cheek:
      m_ClearTag = MakeupClearTag::Cheek;
      break;
    default:
      m_ClearTag = MakeupClearTag::face;
  }
}

void MakeupClearButton::OnStartDarg() {
  ZunaScrollDragButton::OnStartDarg();
  // Looked up at the first drag and then kept. Where there is none, the sponge still sounds and
  // erases, without camera or pose.
  if (!manager) manager = Engine::FindComponent<GameMakeupFaceAndEyeSceneManage>();
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Button_Click_03, false);
  if (!manager) return;
  manager->CameraCharacter(true);
  manager->PlayCharacterAnimation(CurCategory, true);
}

void MakeupClearButton::OnQbDragMove(Engine::PointerData eventData) {
  ZunaScrollDragButton::OnQbDragMove(eventData);
  // Sent again with each move over the part, not once for each drag.
  if (MakeupClearTool::IsTouchCollider(m_ClearTag)) makeupClearSignal->Dispatch(CurCategory);
}

void MakeupClearButton::OnQbDragEnd(Engine::PointerData eventData) {
  ZunaScrollDragButton::OnQbDragEnd(eventData);
  if (!manager) return;
  manager->StopGuide();
  manager->PlayCharacterAnimation(CurCategory, false);
}

}  // namespace Game
