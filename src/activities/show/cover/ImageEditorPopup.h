#pragma once

// The photo editor: a drawer with papers, stickers, frames and magazine titles, and the chosen photo beside it. While
// the shoot ends its counters also show the pay.

#include <map>

#include "activities/show/cover/CoverEditCategory.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/routine/Scheduler.h"
#include "ui/views/GameView.h"

namespace Engine {
class Image;
}
namespace Brisel {
class ZunaScrollControl;
}

namespace Game {

class BoaderDragControl;
class GameFansControl;
class GameGlodControl;
class ImageEditorCategoryButton;
class PhotoItemButton;
class StickerDragButton;
struct GoldMoveFinishSignal;

class ImageEditorPopup : public Quillo::GameView {
 public:
  using Element = Engine::Ref<Engine::GameObject>;

  const Engine::Ref<Engine::Image>& EditPanelBg() const { return editPanelBG; }
  float GetMainTextureScale() const;

  void EnterEdit(const Element& photo);
  void ShowMeumPanel();

  void SetmCurSelectSticker(const Element& sticker);  // none takes the border away
  void CleanStickerControl() { SetmCurSelectSticker(nullptr); }
  void OndestoryStikcer() { SetmCurSelectSticker(nullptr); }
  void OnStickerControlClickDelect();  // deletes the selected sticker

  void OnMoveFinish(int value, bool fans);

  void Wire(Engine::Injector& from) override;
  void WhenCreated() override;
  void WhenStarted() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Item = Engine::Ref<PhotoItemButton>;

  void OnCategoryButtonClick(const Engine::Ref<ImageEditorCategoryButton>& button);
  void InitCategoryItems(CoverEditCategory category);
  void OnItemButton(const Item& item);
  void ShowPicture(CoverEditCategory category, int index);  // 0 for none
  Engine::Routine IgnoreSecondTap();

  void OnSelectSticker(const Engine::Ref<StickerDragButton>& sticker);
  Engine::Vector3 stickerPos(Engine::Vector2 size);
  void ContrlSelectSticker(Engine::PointerData event);
  void KeepHandleSize();

  Engine::Ref<GoldMoveFinishSignal> mGoldMoveFinishSignal;
  Element mainTexture;                     // holds the photo
  Engine::Ref<Engine::Image> editPanelBG;  // the sheet that it lies on, with all that is put there
  Element m_LeftItemPanel;                 // the drawer
  Engine::Ref<Engine::Image> decorateIamge, coverImage;
  Element m_Name;  // the magazine's, until a title is chosen, which brings its own
  Element stickerPanel;
  Engine::Ref<Brisel::ZunaScrollControl> scrollControl;
  Element sureButton;
  Engine::Ref<Engine::Transform> goldPanel, funsPanel;
  Engine::Ref<GameGlodControl> glodControl;
  Engine::Ref<GameFansControl> funsControl;

  Engine::Ref<ImageEditorCategoryButton> m_curSelectCategoryButton;
  std::map<CoverEditCategory, int> PhotoSelectDict;  // what is chosen, 0 for none
  Item curSelectItemButton;
  Engine::Ref<Engine::StartedRoutine> m_Loading;

  Engine::Ref<Engine::Camera> rendercamera;
  Engine::Vector2 StickerPanelSize;
  Element mSelectBorder;  // around the selected sticker
  Engine::Ref<BoaderDragControl> mBoaderDragControl;
  Element mcurSelectSticker;
  Engine::Vector2 DefaulePos;       // where the next sticker begins
  Engine::Vector2 directionVector;  // from one to the next
};

}  // namespace Game
