#include "activities/salon/hair/HairSalonItemButton.h"

#include "activities/salon/hair/HairSalonData.h"
#include "engine/canvas/Image.h"
#include "engine/render/Sprite.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/ZunaSprite.h"
#include "game/purse/GameButtonStateControl.h"
#include "game/purse/Prices.h"
#include "game/record/NailStateModel.h"

namespace Game {

using Brisel::ZunaSprite;

void HairSalonItemButton::Wire(Engine::Injector& from) {
  ZunaScrollDragButton::Wire(from);
  from.Into(buttonStateModel);
}

HairSalonItemButton::Self HairSalonItemButton::Create(const Engine::Ref<Engine::Transform>& parent,
                                                      HairsalonCategory category, int pIconIndex, bool isHers) {
  const auto button =
      Brisel::ZunaLoad::Instantiate<HairSalonItemButton>(HairsalonCategoryExtensions::GetPrefabsName(category), parent);
  if (button) button->InitInfo(category, pIconIndex, isHers);
  return button;
}

std::string HairSalonItemButton::HeadDressPath() const { return Engine::Format("item/ico_hair_{0:D2}", iconIndex); }
std::string HairSalonItemButton::ColorPath() const { return Engine::Format("item/hairsalon_dye_{0:D2}", iconIndex); }

void HairSalonItemButton::InitInfo(HairsalonCategory pCategory, int pIconIndex, bool isHers) {
  category = pCategory;
  iconIndex = pIconIndex;
  const bool isDye = category == HairsalonCategory::HairColor;
  if (isDye) hairColor = HairSalonData::GetChangeColorByIndex(pIconIndex);
  ZunaSprite::SetSprite(iconImage, isDye ? ColorPath() : HeadDressPath(), true);
  Duicon = &iconImage->Object();
  const std::string id = Engine::Format("{0}_{1:D3}", Engine::NameOf(category), pIconIndex);
  Object().SetName(id);
  m_ButtonState = GetBelow<GameButtonStateControl>(Engine::Include::Inactive);
  m_ButtonState->OnReleased = [this] { onHairItemClick(this); };
  m_ButtonState->InitState(isHers ? Brisel::ZunaLockableItemData{.itemId = id} : LockOf(id),
                           buttonStateModel.As<Brisel::IZunaLockStateModel>());
}

bool HairSalonItemButton::IsInReach() const { return m_ButtonState->IsInReach(); }

void HairSalonItemButton::OnClick() {
  if (InSelected) return;  // she has it on: nothing is to be bought
  if (m_ButtonState->IsPurchased())
    onHairItemClick(this);
  else
    m_ButtonState->Work();
}

void HairSalonItemButton::OnQbDragEnd(Engine::PointerData eventData) {
  onDressDragEnd(this, CurMoveType);
  if (Duicon) Duicon->GetTransform().SetLocalScale({1, 1, 1});
  ZunaScrollDragButton::OnQbDragEnd(eventData);
}

void HairSalonItemButton::ShowSelected(bool selected) {
  InSelected = selected;
  m_Selected->SetActive(selected);
  if (m_ButtonState && !m_ButtonState->IsPurchased()) m_ButtonState->PriceLabel()->SetActive(!selected);
}

void HairSalonItemButton::OnDressSelected(bool selected) {
  ShowSelected(selected);
  if (const auto mark = selected ? m_Selected->Get<Engine::Image>() : nullptr) mark->SetEnabled(true);
}

void HairSalonItemButton::Fields(Engine::Archive& fields) {
  ZunaScrollDragButton::Fields(fields);
  fields("m_Selected", m_Selected)("iconImage", iconImage)("m_MoveSelectSprite", m_MoveSelectSprite);
}

}  // namespace Game
