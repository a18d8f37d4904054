/*
 * Declares the buttons of the photo editor's list, which keep a category and an index and report
 * their use through callbacks. `Use` is the virtual step in which the two kinds differ: the plain
 * button hands itself to `onItemClick`, while the sticker button overrides it and has a callback
 * of its own that takes a `StickerDragButton`.
 */
#pragma once

#include "activities/show/cover/CoverEditCategory.h"
#include "framework/lists/ZunaScrollDragButton.h"

namespace Brisel {
class ZunaDressStateModel;
}

namespace Game {

class GameButtonStateControl;
class StickerDragButton;

// Something for the photo in the editor's list. Each costs gold or a video, once.
class PhotoItemButton : public Brisel::ZunaScrollDragButton {
 public:
  using Self = Engine::Ref<PhotoItemButton>;

  static Self CreateItem(CoverEditCategory category, int index, const Engine::Ref<Engine::Transform>& parent);

  // Starts as a function that does nothing, so `Use` may call it before anybody has set it; an
  // empty `std::function` would throw.
  std::function<void(Self)> onItemClick = [](const auto&) {};

  CoverEditCategory Category() const { return category; }
  int ItemIndex() const { return itemIndex; }
  const Engine::Ref<GameButtonStateControl>& StateControl() const { return m_StateControl; }

  virtual void InitInfo(CoverEditCategory category, int index, bool nativeSize);
  void InitStateControl(const std::string& itemId);
  void Selected(bool selected);

  void OnClick() override;
  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 protected:
  virtual void Use() { onItemClick(this); }

  Engine::Ref<Engine::Image> m_Icon;

 private:
  CoverEditCategory category = CoverEditCategory::BG;
  int itemIndex = 0;
  Engine::Ref<Engine::GameObject> m_Selected;
  Engine::Ref<Brisel::ZunaDressStateModel> dressStateModel;
  Engine::Ref<GameButtonStateControl> m_StateControl;
};

// Each tap puts one more sticker on the photo.
class PhotoStickerItemButton : public PhotoItemButton {
 public:
  std::function<void(Engine::Ref<StickerDragButton>)> OnSelectSticker = [](const auto&) {};

  void InitInfo(CoverEditCategory category, int index, bool nativeSize) override;

 protected:
  // Replaces the base's body, so `onItemClick` is called for a sticker only if this override does
  // it.
  void Use() override;

 private:
  static constexpr float stickerRatio = 0.4f;
};

}  // namespace Game
