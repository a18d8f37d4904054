#include "game/map/DailyRewardItemView.h"

#include "characters/dress/ZunaDressStateModel.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/wiring/Injector.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/scenes/Places.h"
#include "framework/util/QbAction.h"
#include "framework/util/ZunaSprite.h"
#include "game/guide/GuideData.h"
#include "game/map/DailyBounsData.h"
#include "game/map/DailySignals.h"
#include "game/profile/CharacterProfileData.h"
#include "game/record/SavedRecord.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::QbAction;
using Engine::Ease;
using Engine::Routine;
using Engine::Seconds;

namespace {

constexpr int FirstGold = 250;  // of the very first gift
constexpr float DressScale = 0.7f;
constexpr float Veiled = 0.45f;  // what was not won

}  // namespace

void DailyRewardItemView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(controlRewardItem, generCoinGroundSignal, dressStateModel);
}

void DailyRewardItemView::OnRegister() {
  initUI();
  GameView::OnRegister();
}

void DailyRewardItemView::AddListeners() {
  GameView::AddListeners();
  controlRewardItem->Add(this, &DailyRewardItemView::UpdateAllImageColor);
}

void DailyRewardItemView::RemoveListeners() {
  controlRewardItem->Remove(this, &DailyRewardItemView::UpdateAllImageColor);
  GameView::RemoveListeners();
}

void DailyRewardItemView::initUI() {
  giftBoxPanel = Object().FindBelow("gifticon");
  awardEffect = Object().FindBelow("Awardeffect");
  awardItemIcon = Object().FindBelow("AwardIcon");
  coinNumText = awardItemIcon->FindBelow("coinNum")->Get<Engine::Text>();
  shopSign = awardItemIcon->FindBelow("shop");
  allImage = GetAllBelow<Engine::Image>();
  awardEffect->SetActive(false);
  awardItemIcon->SetActive(false);
  DefaultSacle = GetTransform().LocalScale();
  Pos_Y = GetTransform().LocalPosition().y;
}

void DailyRewardItemView::UpdateAllImageColor(bool light) {
  if (allImage.empty() || HaveOpenGift) return;
  const float value = light ? 1 : 0.5f;
  for (const auto& image : allImage) image->SetColor({value, value, value, 1});
  giftBoxPanel->Get<Engine::CanvasGroup>()->alpha = light ? 1 : Veiled;
  ButtonEnable = light;
}

void DailyRewardItemView::OnPointerDown(Engine::PointerData) {
  if (ButtonEnable && IsClosed()) GetTransform().SetLocalScale(DefaultSacle * 1.1f);
}
void DailyRewardItemView::OnPointerUp(Engine::PointerData) { GetTransform().SetLocalScale(DefaultSacle); }
void DailyRewardItemView::OnPointerClick(Engine::PointerData) {
  if (ButtonEnable && IsClosed()) OpenGift();
}

float DailyRewardItemView::OpenAuto() {
  if (HaveOpenGift) return 0;
  OpenGift();
  return 0.4f;
}

void DailyRewardItemView::OpenGift() {
  HaveOpenGift = true;
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Box_Click, false);
  SavedRecord()->SaveTogether([this] {
    Grant();
    if (const auto picked = std::exchange(OnButtonClick, nullptr)) picked();
  });
  StartRoutine(Open());
}

// Before anything moves: whoever leaves the game now keeps the gift.
void DailyRewardItemView::Grant() {
  if (mItemData) return;
  mItemData = GuideData::Instance().GuideOver() ? DailyBounsData::Instance().GetRandomReward()
                                                : Engine::Make<DailyRewardItemData>(DailyRewardType::Gold, FirstGold);
  if (mItemData->type == DailyRewardType::Gold) {
    CharacterProfileData::Instance().AddGold(mItemData->CoinNum);
    m_Coins.emplace(mItemData->CoinNum, false);
  } else {
    dressStateModel->PurchaseItem(mItemData->itemData->id);
    DailyBounsData::Instance().RemoveDressRewardItem(mItemData);
  }
}

Routine DailyRewardItemView::Open() {
  constexpr float FrameTime = 0.1f;
  co_await Seconds(FrameTime);
  for (const auto& picture : GiftBoxAnim) {
    giftBoxPanel->Get<Engine::Image>()->SetSprite(picture);
    co_await Seconds(FrameTime);
  }
  giftBoxPanel->SetActive(false);
  SetGiftIcon();
}

void DailyRewardItemView::SetGiftIcon() {
  awardEffect->SetActive(true);
  ShowReward();
  const Engine::Vector3 scale = awardItemIcon->GetTransform().LocalScale();
  awardItemIcon->GetTransform().SetLocalScale({});
  QbAction::ScaleTo(awardItemIcon, scale, 0.1f, Ease::Linear);
  m_Coins.reset();
  if (mItemData->type == DailyRewardType::Gold)
    generCoinGroundSignal->Dispatch(&GetTransform(), mItemData->CoinNum);
  else
    ShowShop();
}

// By its house, or the player would look for the new dress in vain.
void DailyRewardItemView::ShowShop() {
  const Brisel::ZunaSceneID shop = GameGlobalData::GetSceneIDWithSceneName(mItemData->shop);
  Brisel::ZunaSprite::SetSprite(shopSign->FindBelow("House")->Get<Engine::Image>(), Brisel::Places()[shop].house,
                                false);
  shopSign->SetActive(true);
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Button_Click_07, false);
}

void DailyRewardItemView::ShowGift() {
  if (AutoOpenOnFinish) return;
  AutoOpenOnFinish = true;
  giftBoxPanel->SetActive(false);
  if (!mItemData) mItemData = DailyBounsData::Instance().GetRandomReward();
  ShowReward();
  awardItemIcon->Get<Engine::Image>()->SetColor({1, 1, 1, 1});
  awardItemIcon->Get<Engine::CanvasGroup>()->alpha = Veiled;
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Button_Click_02, false);
}

void DailyRewardItemView::ShowReward() {
  const bool isGold = mItemData->type == DailyRewardType::Gold;
  coinNumText->Object().SetActive(isGold);
  if (isGold) {
    coinNumText->SetText(std::to_string(mItemData->CoinNum));
  } else {
    mItemData->itemData->LoadIconImage(awardItemIcon->Get<Engine::Image>(), true);
    awardItemIcon->GetTransform().SetLocalPosition({});
    awardItemIcon->GetTransform().SetLocalScale({DressScale, DressScale, DressScale});
  }
  awardItemIcon->SetActive(true);
}

float DailyRewardItemView::ShowGiftAnim() {
  if (!ButtonEnable || !IsClosed()) return 0;
  StartRoutine(Hop());
  return 0.2f;
}

Routine DailyRewardItemView::Hop() {
  constexpr float Time = 0.2f;
  QbAction::MoveLocalY(&Object(), Pos_Y + 10, Time, Ease::OutSine);
  co_await Seconds(Time);
  QbAction::MoveLocalY(&Object(), Pos_Y, Time, Ease::InSine);
}

void DailyRewardItemView::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("GiftBoxAnim", GiftBoxAnim);
}

}  // namespace Game
