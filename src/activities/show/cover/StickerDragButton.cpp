/*
 * Lets a sticker be chosen by a press, dragged, and thrown away beside the photo. While a drag is
 * on, each move casts a ray from the pointer; if it meets no collider named "stickerLayer", the
 * sticker is selected and then reported for removal.
 */
#include "activities/show/cover/StickerDragButton.h"

#include <algorithm>

#include "engine/canvas/Image.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/Sprite.h"

namespace Game {

void StickerDragButton::SetMainImage(const Engine::Ref<Engine::Sprite>& sprite) {
  m_MainImage->SetSprite(sprite);
  // Must come before the size is read, or `m_ImageSize` would be that of the rectangle before this
  // sprite.
  m_MainImage->SetNativeSize();
  m_ImageSize = m_MainImage->Rectangle().Size();
}

void StickerDragButton::OnButtonPress(bool press) {
  ZunaUIDragButton::OnButtonPress(press);
  if (press && IsTouchEnabled()) OnselectSticker(&Object());
}

void StickerDragButton::OnQbDragMove(Engine::PointerData eventData) {
  if (!m_InDrag) return;
  ZunaUIDragButton::OnQbDragMove(eventData);
  const std::vector<Engine::RayHit> hits = Engine::RaycastAll(uiCamera()->ScreenToRay(eventData->position), 100);
  const bool onPhoto = std::ranges::any_of(
      hits, [](const Engine::RayHit& hit) { return hit.collider->Object().Name() == "stickerLayer"; });
  if (onPhoto) return;
  OnselectSticker(&Object());  // another finger may have chosen another one
  OnDestorySticker();
}

void StickerDragButton::StopDrag(Engine::PointerData) {
  m_InDrag = false;
  // Passes on the release; with false it cannot select the sticker again.
  OnButtonPress(false);
}

}  // namespace Game
