/*
 * Keeps a ring of items and takes the age from the one nearest to height 0. Every movement goes
 * through MoveItems, which shifts and wraps the items and updates curAge: a drag calls it
 * directly, while taps, arrows and the end of a drag set m_ToGo, which EachFrame works off.
 * OnRegister has to come first, as it builds the ring and the limits that the rest relies on. The
 * age leaves through KeepAge.
 */
#include "game/settings/GameAgeGateManagerView.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/canvas/Text.h"
#include "engine/world/World.h"
#include "framework/ZunaMainController.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbAction.h"
#include "game/profile/ZunaGcGpgsService.h"
#include "game/settings/GameAgeGateDragView.h"
#include "services/kit/QOPPrivacySettings.h"

namespace Game {
namespace {

constexpr int NoAge = -1;
constexpr int OldestKeptOnlyByChoice = 12;

float HeightOf(const Engine::Component& item) { return item.GetTransform().LocalPosition().y; }

float HeightOf(const Engine::PointerEvent& finger) { return finger.position.y / Engine::PixelsPerUnit(); }

}  // namespace

void GameAgeGateManagerView::OnRegister() {
  ZunaGenericPopupBase::OnRegister();
  if (!m_ScaleParent) m_ScaleParent = &Object();
  InitAgeItems();
  ListenTo(imageBgUI);
}

void GameAgeGateManagerView::ShowPopup() {
  PlayShowAudio();
  // Shrunk before it becomes active, so that it is not seen at full size first. Being unscaled,
  // the growth also runs while game time stands still.
  m_ScaleParent->GetTransform().SetLocalScale({});
  Object().SetActive(true);
  Brisel::QbAction::ScaleTo(m_ScaleParent, {1, 1, 1}, 0.4f, Engine::Ease::OutBack).Unscaled();
}

// Before the first age a line waits in the middle.
void GameAgeGateManagerView::InitAgeItems() {
  // The curAge set up for the view only says before which age the line goes; outside minAge to
  // maxAge, no line is added.
  const int first = std::exchange(curAge, NoAge);
  for (int age = minAge; age <= maxAge; ++age) {
    if (age == first) AddItem(NoAge, first);
    AddItem(age, first);
  }
  const auto count = static_cast<float>(ageGateItemList.size());
  // The limits lie two places further apart than the items reach, so who is carried over lands
  // well inside the other end. With 101 items of 60 the limit is 3090 and the length 6061: from
  // -3100 an item goes to 2961.
  limitPosY = itemSizeY * (count + 2) * 0.5f;
  totalLengthY = itemSizeY * count + 1;
  MoveItems(0);
}

void GameAgeGateManagerView::AddItem(int age, int first) {
  const Item item = Brisel::ZunaLoad::Instantiate<GameAgeGateDragView>(ageItem, scrollRect);
  ageGateItemList.push_back(item);
  item->targetAge = age;
  item->Object().SetName(ageItem->Name() + "_" + (age == NoAge ? "none" : std::to_string(age)));
  // The list already holds this item, so each lies one place below the last. With minAge and first
  // both 1, the line gets 1 - 1 = 0, the middle, and age 1 gets -60.
  const auto places = static_cast<float>(first - static_cast<int>(ageGateItemList.size()));
  item->GetTransform().SetLocalPosition({0, itemSizeY * places, 0});
  item->GetBelow<Engine::Text>()->SetText(age == NoAge ? "--" : std::to_string(age));
  item->clickSignal.Add(this, &GameAgeGateManagerView::OnItemClick);
  ListenTo(item);
}

void GameAgeGateManagerView::ListenTo(const Item& item) {
  item->beginDragSignal.Add(this, &GameAgeGateManagerView::OnItemsBeginDrag);
  item->dragSignal.Add(this, &GameAgeGateManagerView::OnItemsDrag);
  item->endDragSignal.Add(this, &GameAgeGateManagerView::OnItemsEndDrag);
}

void GameAgeGateManagerView::MoveItems(float way) {
  for (const Item& item : ageGateItemList) {
    item->GetTransform().SetLocalPosition({0, HeightOf(*item) + way, 0});
    Wrap(item);
  }
  UpdateCurAge();
}

// Who leaves the wheel at one end comes back at the other; the one in the middle is large and bright.
void GameAgeGateManagerView::Wrap(const Item& item) const {
  float height = HeightOf(*item);
  if (height < -limitPosY) height += totalLengthY;
  if (height > limitPosY) height -= totalLengthY;
  item->GetTransform().SetLocalPosition({0, height, 0});
  // Half a place from the middle gives 0.5 and a scale of 1.1; from one whole place on, items stay
  // at 1 and fromColor.
  const float away = std::clamp(std::abs(height) / itemSizeY, 0.f, 1.f), scale = 1.2f - 0.2f * away;
  const auto label = item->GetBelow<Engine::Text>();
  label->GetTransform().SetLocalScale({scale, scale, scale});
  label->SetColor(Lerp(toColor, fromColor, away));
}

void GameAgeGateManagerView::UpdateCurAge() {
  const auto middle =
      std::ranges::min_element(ageGateItemList, {}, [](const Item& item) { return std::abs(HeightOf(*item)); });
  if (std::exchange(curAge, (*middle)->targetAge) != curAge)
    Brisel::ZunaAudio::PlaySound(ZunaAudioID::Wheel_Tick, false);
  disableOkButton->SetActive(curAge < 0);
}

void GameAgeGateManagerView::SettleFrom(float height, float speed) {
  m_ToGo = height;
  m_Speed = speed;
}

void GameAgeGateManagerView::EachFrame() {
  if (m_ToGo == 0) return;
  const float before = m_ToGo;
  // Takes a share of what is left, so the wheel slows down as it nears its aim: at speed 15 and
  // 1/60 s the share is 0.25, and 60 becomes 45, then 33.75. The last bit is dropped to 0 and
  // moved at once, so the steps add up to the whole way.
  m_ToGo -= m_ToGo * std::clamp(Engine::TheWorld().UnscaledFrameTime() * m_Speed, 0.f, 1.f);
  if (std::abs(m_ToGo) < 0.05f) m_ToGo = 0;
  MoveItems(m_ToGo - before);
}

void GameAgeGateManagerView::OnItemClick(Engine::Ref<Engine::GameObject> item) {
  SettleFrom(item->GetTransform().LocalPosition().y, clickScrollSpeed);
}

void GameAgeGateManagerView::OnItemsBeginDrag(Finger finger) {
  m_ToGo = 0;
  recrodPos = HeightOf(*finger);
  dragEndSpeed = 0;
}

void GameAgeGateManagerView::OnItemsDrag(Finger finger) {
  const float height = HeightOf(*finger);
  dragEndSpeed = height - std::exchange(recrodPos, height);
  MoveItems(dragEndSpeed);
}

// The faster it was let go, the further it rolls; it always stops on an age.
void GameAgeGateManagerView::OnItemsEndDrag(Finger) {
  // dragEndSpeed is the way of the last drag event, not a speed per second. After a last move of
  // 12 up, the aim is -120, and the item nearest to it rolls up to the middle.
  const float aim = -dragEndSpeed * dragFactor;
  const auto nearest =
      std::ranges::min_element(ageGateItemList, {}, [&](const Item& item) { return std::abs(HeightOf(*item) - aim); });
  SettleFrom(HeightOf(**nearest), dragScrollSpeed);
}

void GameAgeGateManagerView::KeepAge() {
  Quillo::QOPPrivacySettings::SetAge(curAge);
  ZunaGcGpgsService::Instance()->SetAgeGateAge(curAge);
}

void GameAgeGateManagerView::OnButtonClickWithButtonName(const std::string& buttonName) {
  if (m_IsClosing) return;
  // Counts from what is still to go, so two quick taps move two places. The item below comes to
  // the middle, which is the next older age except at the line and the ends.
  if (buttonName == "AgeGateUp") SettleFrom(m_ToGo - itemSizeY, clickScrollSpeed);
  if (buttonName == "AgeGateDown") SettleFrom(m_ToGo + itemSizeY, clickScrollSpeed);
  if (buttonName != "AgeGateOK" || curAge < 0) return;
  KeepAge();
  CloseBtnClick();
}

bool GameAgeGateManagerView::OnBackButtonPress() {
  // Going back keeps an age of 13 or more just as OK does; 12 or less, or the line, is not kept.
  if (!m_IsClosing && Brisel::ZunaMainController::TouchEnable() && curAge > OldestKeptOnlyByChoice) KeepAge();
  return ZunaGenericPopupBase::OnBackButtonPress();
}

void GameAgeGateManagerView::Fields(Engine::Archive& fields) {
  ZunaGenericPopupBase::Fields(fields);
  fields("minAge", minAge)("maxAge", maxAge)("curAge", curAge)("itemSizeY", itemSizeY)("fromColor", fromColor);
  fields("toColor", toColor)("clickScrollSpeed", clickScrollSpeed)("dragScrollSpeed", dragScrollSpeed);
  fields("dragFactor", dragFactor)("scrollRect", scrollRect)("ageItem", ageItem);
  fields("disableOkButton", disableOkButton)("imageBgUI", imageBgUI);
}

}  // namespace Game
