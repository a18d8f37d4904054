#include "activities/show/cover/PhotoItemButton.h"

#include "activities/show/cover/StickerDragButton.h"
#include "characters/dress/ZunaDressStateModel.h"
#include "engine/canvas/Image.h"
#include "engine/wiring/Injector.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/ZunaSprite.h"
#include "game/purse/GameButtonStateControl.h"
#include "game/purse/Prices.h"

namespace Game {

void PhotoItemButton::Wire(Engine::Injector& from) {
  ZunaScrollDragButton::Wire(from);
  from.Into(dressStateModel);
}

PhotoItemButton::Self PhotoItemButton::CreateItem(CoverEditCategory category, int index,
                                                  const Engine::Ref<Engine::Transform>& parent) {
  const Self item = Brisel::ZunaLoad::InstantiateOrCreate<PhotoItemButton>(
      CoverCategoryExtensions::GetItemPrefabsName(category), parent);
  item->InitInfo(category, index, CoverCategoryExtensions::needNativeSize(category));
  return item;
}

void PhotoItemButton::InitInfo(CoverEditCategory pCategory, int index, bool nativeSize) {
  category = pCategory;
  itemIndex = index;
  Object().SetName(CoverCategoryExtensions::GetItemRvName(category, itemIndex));
  Selected(false);
  Brisel::ZunaSprite::SetSprite(m_Icon, CoverCategoryExtensions::GetItemSpritePath(category, index), nativeSize);
}

void PhotoItemButton::InitStateControl(const std::string& itemId) {
  m_StateControl = GetBelow<GameButtonStateControl>(Engine::Include::Inactive);
  m_StateControl->InitState(LockOf(itemId), dressStateModel.As<Brisel::IZunaLockStateModel>());
  m_StateControl->OnReleased = [this] { OnClick(); };
}

void PhotoItemButton::Selected(bool selected) {
  if (m_Selected) m_Selected->SetActive(selected);
}

void PhotoItemButton::OnClick() {
  if (!m_StateControl || m_StateControl->IsPurchased())
    Use();
  else
    m_StateControl->Work();
}

void PhotoItemButton::Fields(Engine::Archive& fields) {
  ZunaScrollDragButton::Fields(fields);
  fields("m_Selected", m_Selected)("m_Icon", m_Icon);
}

void PhotoStickerItemButton::InitInfo(CoverEditCategory category, int index, bool nativeSize) {
  PhotoItemButton::InitInfo(category, index, nativeSize);
  m_Icon->Rectangle().SetSize(m_Icon->Rectangle().Size() * stickerRatio);
}

void PhotoStickerItemButton::Use() {
  PhotoItemButton::Use();
  const auto sticker = Brisel::ZunaLoad::Instantiate<StickerDragButton>("sticker");
  sticker->SetMainImage(m_Icon->GetSprite());
  OnSelectSticker(sticker);
}

}  // namespace Game
