#pragma once

#include "framework/buttons/ZunaUIDragButton.h"

namespace Engine {
class Sprite;
}

namespace Game {

// A sticker on the photo. It stays where it is dropped; beside the photo it is gone.
class StickerDragButton : public Brisel::ZunaUIDragButton {
 public:
  std::function<void()> OnDestorySticker = [] {};
  std::function<void(Engine::Ref<Engine::GameObject>)> OnselectSticker = [](const auto&) {};

  void SetMainImage(const Engine::Ref<Engine::Sprite>& sprite);
  const Engine::Vector2& ImageSize() const { return m_ImageSize; }

  void OnButtonPress(bool press) override;
  void OnQbDragMove(Engine::PointerData eventData) override;
  void StopDrag(Engine::PointerData eventData) override;

 protected:
  void ReturnAtOnce() override { StopDrag(nullptr); }

 private:
  Engine::Vector2 m_ImageSize;
};

}  // namespace Game
