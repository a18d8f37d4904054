#include "activities/show/cover/ImageEditorPopup.h"

#include <algorithm>
#include <cmath>

#include "activities/show/cover/BoaderDragControl.h"
#include "activities/show/cover/ImageEditorCategoryButton.h"
#include "activities/show/cover/PhotoItemButton.h"
#include "activities/show/cover/StickerDragButton.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/Image.h"
#include "engine/render/Camera.h"
#include "engine/render/Sprite.h"
#include "engine/wiring/Injector.h"
#include "framework/TouchLock.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/util/QbAction.h"
#include "framework/util/QbTransformExtensions.h"
#include "framework/util/ZunaSprite.h"
#include "game/purse/GameFansControl.h"
#include "game/purse/GameGlodControl.h"
#include "game/purse/RewardSignals.h"

namespace Game {

using Brisel::QbAction;
using Engine::Ease;
using Engine::Vector2;
using Engine::Vector3;

void ImageEditorPopup::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(mGoldMoveFinishSignal);
}

void ImageEditorPopup::AddListeners() {
  GameView::AddListeners();
  mGoldMoveFinishSignal->Add(this, &ImageEditorPopup::OnMoveFinish);
}

void ImageEditorPopup::RemoveListeners() {
  GameView::RemoveListeners();
  mGoldMoveFinishSignal->Remove(this, &ImageEditorPopup::OnMoveFinish);
}

void ImageEditorPopup::WhenCreated() {
  GameView::WhenCreated();
  CleanStickerControl();
  Brisel::QbPosition::SetLocal_X(&m_LeftItemPanel->GetTransform(), 400);
  for (const auto& button : GetAllBelow<ImageEditorCategoryButton>())
    button->OnSelect = [this](const auto& selected) { OnCategoryButtonClick(selected); };
  PhotoSelectDict = {{CoverEditCategory::BG, 0}, {CoverEditCategory::Dec, 0}, {CoverEditCategory::Cover, 0}};
  for (const auto& picture : {decorateIamge, coverImage, editPanelBG}) picture->Object().SetActive(false);
  mBoaderDragControl->OnDragMoveUpdate = [this](Engine::PointerData event, Vector2) { ContrlSelectSticker(event); };

  StickerPanelSize = dynamic_cast<Engine::RectTransform&>(stickerPanel->GetTransform()).Size();
  DefaulePos = {-StickerPanelSize.x / 2, StickerPanelSize.y / 2};
  directionVector = Vector3(StickerPanelSize.x, -StickerPanelSize.y).Normalized();
  goldPanel->Object().SetActive(false);
  funsPanel->Object().SetActive(false);
}

void ImageEditorPopup::WhenStarted() {
  GameView::WhenStarted();
  rendercamera = GetAbove<Engine::Canvas>()->GetCamera();
  sureButton->GetTransform().SetLocalScale({});
}

// The photo and the drawer --------------------------------------------------------------------------------------------

float ImageEditorPopup::GetMainTextureScale() const { return editPanelBG->GetTransform().LocalScale().x; }

void ImageEditorPopup::EnterEdit(const Element& photo) {
  editPanelBG->Object().SetActive(true);
  photo->GetTransform().SetParent(&mainTexture->GetTransform());
}

void ImageEditorPopup::ShowMeumPanel() {
  QbAction::MoveLocalX(m_LeftItemPanel, 0, 0.5f, Ease::OutQuad).Then([this] {
    sureButton->GetTransform().SetLocalScale({});
    QbAction::ScaleTo(sureButton, {1, 1, 1}, 0.3f, Ease::OutExpo);
    goldPanel->Object().SetActive(true);
    funsPanel->Object().SetActive(true);
  });
}

void ImageEditorPopup::OnCategoryButtonClick(const Engine::Ref<ImageEditorCategoryButton>& button) {
  if (button == m_curSelectCategoryButton) return;
  m_curSelectCategoryButton = button;
  StopRoutine(m_Loading);
  m_Loading = StartRoutine(scrollControl->LoadItemList([this, button] { InitCategoryItems(button->Category()); }));
}

void ImageEditorPopup::InitCategoryItems(CoverEditCategory category) {
  Engine::GridLayout& grid = *scrollControl->GridGroup();
  Brisel::QbGridExtensions::SetInfo(grid, CoverCategoryExtensions::GetGridInfo(category));
  const auto chosen = PhotoSelectDict.find(category);
  for (int n = 1; n <= CoverCategoryExtensions::GetCounts(category); ++n) {
    const Item item = PhotoItemButton::CreateItem(category, n, &grid.GetTransform());
    item->InitStateControl(CoverCategoryExtensions::GetItemRvName(category, n));
    if (const auto sticker = item.As<PhotoStickerItemButton>())
      sticker->OnSelectSticker = [this](const auto& placed) { OnSelectSticker(placed); };
    else
      item->onItemClick = [this](const Item& tapped) { OnItemButton(tapped); };
    if (chosen == PhotoSelectDict.end() || chosen->second != n) continue;
    item->Selected(true);
    curSelectItemButton = item;
  }
  scrollControl->InitSize();
  scrollControl->SetGridEnable(true);
}

// Tapped again it is taken off.
void ImageEditorPopup::OnItemButton(const Item& item) {
  int& chosen = PhotoSelectDict.at(item->Category());
  if (curSelectItemButton) curSelectItemButton->Selected(false);
  const bool takesOff = chosen == item->ItemIndex();
  chosen = takesOff ? 0 : item->ItemIndex();
  curSelectItemButton = takesOff ? nullptr : item;
  item->Selected(!takesOff);
  ShowPicture(item->Category(), chosen);
  StartRoutine(IgnoreSecondTap());
}

// Children tap twice. That shall neither take off what the first tap has put on, nor make two stickers of one.
Engine::Routine ImageEditorPopup::IgnoreSecondTap() {
  const Brisel::TouchLock lock;
  co_await Engine::Seconds(0.35f);
}

void ImageEditorPopup::ShowPicture(CoverEditCategory category, int index) {
  const std::string path = CoverCategoryExtensions::GetItemPicPath(category, index);
  if (category == CoverEditCategory::BG) {  // without a paper the sheet is white
    if (index == 0) return editPanelBG->SetSprite(nullptr);
    return Brisel::ZunaSprite::SetSprite(editPanelBG, path, false);
  }
  const Engine::Ref<Engine::Image>& overlay = category == CoverEditCategory::Dec ? decorateIamge : coverImage;
  overlay->Object().SetActive(index > 0);
  if (index > 0) Brisel::ZunaSprite::SetSprite(overlay, path, false);
  if (category == CoverEditCategory::Cover) m_Name->SetActive(index == 0);
}

// Stickers ------------------------------------------------------------------------------------------------------------

void ImageEditorPopup::OnSelectSticker(const Engine::Ref<StickerDragButton>& sticker) {
  Engine::Transform& place = sticker->GetTransform();
  place.SetParent(&stickerPanel->GetTransform(), Engine::Keep::LocalValues);
  place.SetLocalScale({0.5f, 0.5f, 0.5f});
  place.SetLocalPosition(stickerPos(sticker->ImageSize()));
  sticker->OnDestorySticker = [this] { OnStickerControlClickDelect(); };
  sticker->OnselectSticker = [this](const Element& pressed) { SetmCurSelectSticker(pressed); };
  SetmCurSelectSticker(&sticker->Object());
  StartRoutine(IgnoreSecondTap());
}

// One after the other along the photo's diagonal, as long as there is room.
Vector3 ImageEditorPopup::stickerPos(Vector2 size) {
  const Vector2 next = DefaulePos + directionVector * 20;
  const bool fits = next.x + size.x / 2 <= StickerPanelSize.x / 2 && next.y - size.y / 2 >= -StickerPanelSize.y / 2;
  if (!fits) return DefaulePos;
  DefaulePos = next;
  return {next.x + size.x / 2, next.y - size.y / 2};
}

void ImageEditorPopup::SetmCurSelectSticker(const Element& sticker) {
  mcurSelectSticker = sticker;
  Engine::Transform& border = mSelectBorder->GetTransform();
  mSelectBorder->SetActive(bool(sticker));
  if (!sticker) return border.SetParent(&GetTransform());
  sticker->GetTransform().SetAsLast();  // no other one lies over its handle
  border.SetParent(&sticker->GetTransform());
  border.SetLocalPosition({});
  border.SetLocalAngles({});
  border.SetLocalScale({1.1f, 1.1f, 1.1f});
  dynamic_cast<Engine::RectTransform&>(border).SetSize(sticker->Get<Engine::Image>()->Rectangle().Size());
  KeepHandleSize();
}

// The border leaves first, so that it stays for the next one.
void ImageEditorPopup::OnStickerControlClickDelect() {
  const Element sticker = mcurSelectSticker;
  if (!sticker) return;
  OndestoryStikcer();
  sticker->Destroy();
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Contest_Plosive, false);
}

// Turns the sticker as the finger turns around its middle, and lets it grow with the finger's distance.
void ImageEditorPopup::ContrlSelectSticker(Engine::PointerData event) {
  if (!rendercamera || !mcurSelectSticker) return;
  Engine::Transform& sticker = mcurSelectSticker->GetTransform();
  const Vector2 now = event->position - Vector2(rendercamera->WorldToScreen(sticker.Position()));
  const Vector2 before = now - event->delta;
  if (now.Length() < 1 || before.Length() < 1) return;  // in the middle there is no direction
  const float scale = std::clamp(sticker.LocalScale().x * now.Length() / before.Length(), 0.3f, 3.0f);
  sticker.SetLocalScale({scale, scale, scale});
  const float turn = std::atan2(before.x * now.y - before.y * now.x, before.x * now.x + before.y * now.y);
  sticker.SetLocalRotation(sticker.LocalRotation() * Engine::Quaternion::FromAngles({0, 0, turn / Engine::Radians}));
  KeepHandleSize();
}

// Small stickers need a handle for fingers, too.
void ImageEditorPopup::KeepHandleSize() {
  const float scale = 0.5f / mcurSelectSticker->GetTransform().LocalScale().x;
  mBoaderDragControl->GetTransform().SetLocalScale({scale, scale, scale});
}

// The pay -------------------------------------------------------------------------------------------------------------

void ImageEditorPopup::OnMoveFinish(int value, bool fans) {
  if (value <= 0) return;
  if (fans) return funsControl->ShowAdded(value);
  glodControl->ShowAdded(value);
  glodControl->LogEarned("_CoverShootResult");
}

void ImageEditorPopup::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("mainTexture", mainTexture)("editPanelBG", editPanelBG)("m_LeftItemPanel", m_LeftItemPanel);
  fields("decorateIamge", decorateIamge)("coverImage", coverImage)("m_Name", m_Name)("stickerPanel", stickerPanel);
  fields("scrollControl", scrollControl)("sureButton", sureButton)("goldPanel", goldPanel)("funsPanel", funsPanel);
  fields("glodControl", glodControl)("funsControl", funsControl);
  fields("mSelectBorder", mSelectBorder)("mBoaderDragControl", mBoaderDragControl);
}

}  // namespace Game
