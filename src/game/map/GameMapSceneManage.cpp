#include "game/map/GameMapSceneManage.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/ScrollView.h"
#include "engine/device/Device.h"
#include "engine/render/Camera.h"
#include "engine/world/World.h"
#include "framework/TouchLock.h"
#include "framework/ZunaMainController.h"
#include "framework/ads/ZunaAdsControl.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/device/ZunaPluginManager.h"
#include "framework/popups/PopupSignals.h"
#include "framework/tweens/ZunaTweenBase.h"
#include "framework/util/QbAction.h"
#include "game/guide/GuideData.h"
#include "game/guide/GuideManager.h"
#include "game/map/DailyBounsData.h"
#include "game/map/InvitationPopup.h"
#include "game/map/MapHouseButton.h"
#include "game/profile/RankInfoData.h"
#include "game/profile/RankPopupControl.h"
#include "game/record/SavedRecord.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::QbAction;
using Brisel::QbFlurry;
using Brisel::ZunaMainController;
using Brisel::ZunaSceneID;
using Engine::Ease;
using Engine::Include;
using Engine::Routine;
using Engine::Seconds;
using Engine::Vector3;

namespace {

constexpr float m_RootScale = 2, m_RootAnimTime = 0.8f;
constexpr float ScrollInSpeed = 800;

void OpenPopup(const char* name) {
  ZunaMainController::ShowPopup(name, Quillo::IModalMaskType::NonMasked, ZunaAudioID::None);
}

bool GuideOver() { return GuideData::Instance().GuideOver(); }

}  // namespace

void GameMapSceneManage::WhenCreated() {
  GameGenericSceneBase::WhenCreated();
  if (const Object left = Engine::FindObject("MainCameraParent")) left->Destroy();
}

void GameMapSceneManage::AddListeners() {
  GameGenericSceneBase::AddListeners();
  PopupCloseSignal->Add(this, &GameMapSceneManage::OnPopupClose);
  SavedRecord()->onReplaced.Add(this, &GameMapSceneManage::OnRecordReplaced);
}

void GameMapSceneManage::RemoveListeners() {
  SavedRecord()->onReplaced.Remove(this, &GameMapSceneManage::OnRecordReplaced);
  PopupCloseSignal->Remove(this, &GameMapSceneManage::OnPopupClose);
  GameGenericSceneBase::RemoveListeners();
}

// The street begins scrolled to its far end.
void GameMapSceneManage::initScene() {
  GameGenericSceneBase::initScene();
  mScrollRect = m_UIRoot->Get<Engine::ScrollView>();
  mScrollRect->onValueChanged.Add(this, &GameMapSceneManage::OnScrollValueChange);
  mScrollRectContentRT = mScrollRect->Content();
  lastScorllPos = {viewPointTran->Size().x / 2 - mScrollRectContentRT->Size().x, 0, 0};
  mScrollRectContentRT->SetLocalPosition(lastScorllPos);
}

void GameMapSceneManage::initCharacter() {
  GameGenericSceneBase::initCharacter();
  for (std::size_t i = 0; i < m_Roles.size(); ++i) {
    m_Roles[i]->Animation()->SetAnimatorController("StandByAnim");
    m_Roles[i]->GetTransform().SetLocalPosition({-1000 * static_cast<float>(i + 1), 0, 0});
    m_Roles[i]->Object().SetActive(true);
  }
  StartRoutine(TakeHeadPictures());
}

Routine GameMapSceneManage::TakeHeadPictures() {
  co_await Engine::NextFrame();
  RankInfoData::Instacne()->UpdateHeadPis(m_Roles);
  co_await Engine::NextFrame();
  for (const Role& role : m_Roles) {
    role->GetTransform().SetLocalPosition({});
    role->Object().SetActive(false);
  }
}

void GameMapSceneManage::initUI() {
  GameGenericSceneBase::initUI();
  for (const House& house : m_UIRoot->GetAllBelow<MapHouseButton>())
    house->OnbuttonClick = [this](const House& tapped) { OnHouseBtnClick(tapped); };
  mGuideTargets = {HouseOf(ZunaSceneID::DressupPopShop), HouseOf(ZunaSceneID::Contest), DailyBounsButton,
                   HouseOf(ZunaSceneID::CoverShoot)};
  InitDailyBounsButton();
  DailyBounsData& daily = DailyBounsData::Instance();
  if (daily.DailyGiftAvailable()) QbFlurry::LogEvent("Daily_Bonus_Available", {{"Day", daily.CurDailyProgress()}});
  if (GuideData::Instance().CurGuide() <= 2) DailyBounsButton->SetActive(false);
  guideManager->onSkipped.Add(this, &GameMapSceneManage::OnGuideSkipped);
  // Its mask would lock the town when there is nothing to lead to.
  if (GuideTarget()) guideManager->SetGuideEnable(true);
}

void GameMapSceneManage::cleanUI() {
  GameGenericSceneBase::cleanUI();
  RankInfoData::Instacne()->Clear();
  if (m_RankPop) m_RankPop->Object().Destroy();
}

void GameMapSceneManage::OnLoadingFinished() {
  GameGenericSceneBase::OnLoadingFinished();
  gameGlobalData->SetBackToSceneID(ZunaSceneID::None);  // whoever comes home has given up the detour
  StartRoutine(ScrollStreetIn());
}

Routine GameMapSceneManage::ScrollStreetIn() {
  Brisel::TouchLock lock;
  mScrollRect->movement = Engine::Movement::Clamped;
  mScrollRect->elasticity = 0.3f;
  const float end = StreetEnd();
  const float time = std::abs(mScrollRectContentRT->LocalPosition().x - end) / ScrollInSpeed;
  QbAction::MoveLocalX(&mScrollRectContentRT->Object(), end, time, Ease::OutQuad);
  co_await Seconds(time);
  mScrollRect->movement = Engine::Movement::Elastic;
  lock.Open();
  AfterAnimOver();
}

// The street's beginning, or further on the house that a new player is led to.
float GameMapSceneManage::StreetEnd() const {
  const float start = -viewPointTran->Size().x / 2;
  const House house = GuideHouse();
  return house ? std::min(start, -mapStartPos->FromWorld(house->GetTransform().Position()).x) : start;
}

void GameMapSceneManage::AfterAnimOver() {
  ShowCrossPromo(true);
  if (RankInfoData::Instacne()->RankChange())
    m_RankPop->OpenRank();
  else
    ShowGuide();
}

// Keeps a wild drag from throwing the street out of sight.
void GameMapSceneManage::OnScrollValueChange(Engine::Vector2 position) {
  if (position.x > 1.3f || position.x < -0.3f) mScrollRectContentRT->SetLocalPosition(lastScorllPos);
  lastScorllPos = mScrollRectContentRT->LocalPosition();
}

void GameMapSceneManage::OnButtonClickWithButtonName(const Button& button, const std::string& pButtonName) {
  GameGenericSceneBase::OnButtonClickWithButtonName(button, pButtonName);
  if (pButtonName == "MoreApp") ZunaMainController::AdsControl()->showMoreApps();
  if (pButtonName == "Rank") {
    QbFlurry::LogEvent("Rank_Buton_Clicked");
    m_RankPop->OpenRank();
  }
  if (pButtonName == "DailyBouns") {
    OpenPopup("DailyBounsPopup");
    HideGuide();
  }
}

void GameMapSceneManage::OnHouseBtnClick(const House& pBtn) {
  ShowCrossPromo(false);
  HideGuide();
  StartRoutine(ZoomIn(pBtn));
}

Routine GameMapSceneManage::ZoomIn(House house) {
  const Brisel::TouchLock lock;
  const Vector3 door = house->GetTransform().Position(), root = m_UIRoot->Position();
  const Vector3 middle = ZunaMainController::UICamera()->ViewportToWorld({0.5f, 0.5f, 0});
  const Vector3 way = (middle - door) * m_RootScale;
  const Object street = &m_UIRoot->Object();
  QbAction::Move(street, {root.x + way.x, root.y + way.y, 0}, m_RootAnimTime, Ease::Linear);
  QbAction::ScaleTo(street, {m_RootScale, m_RootScale, m_RootScale}, m_RootAnimTime, Ease::Linear);
  co_await Seconds(m_RootAnimTime);
  ZunaMainController::EnterScene(house->sceneId());
}

void GameMapSceneManage::OnPopupClose(std::string key) {
  if (key == "DailyBouns") AfterDailyGift();
  if (key == "InvitationPopup") AfterInvitation();
  if (key == "RankPopup") AfterRankList();
}

void GameMapSceneManage::AfterDailyGift() {
  InitDailyBounsButton();
  ShowGuide();
}

void GameMapSceneManage::AfterInvitation() {
  if (GuideOver()) return;
  if (!InvitationPopup::needEnterInivitation)
    StartRoutine(ScrollStreetIn());  // narrow screens don't show that house yet
  else if (const House house = GuideHouse())
    OnHouseBtnClick(house);
}

void GameMapSceneManage::AfterRankList() {
  if (GuideOver()) return ZunaMainController::PluginManager()->RegisterNotifications();
  QbFlurry::LogEvent("FirstTimeFlow_13_Rank_PopUp_Closed");
  ShowGuide();
}

GameMapSceneManage::Object GameMapSceneManage::HouseOf(ZunaSceneID scene) const {
  for (const House& house : m_UIRoot->GetAllBelow<MapHouseButton>())
    if (house->sceneId() == scene) return &house->Object();
  return nullptr;
}

GameMapSceneManage::Object GameMapSceneManage::GuideTarget() const {
  const auto step = static_cast<std::size_t>(GuideData::Instance().CurGuide());
  return !GuideOver() && step < mGuideTargets.size() ? mGuideTargets[step] : nullptr;
}

GameMapSceneManage::House GameMapSceneManage::GuideHouse() const {
  const Object target = GuideTarget();
  return target ? target->Get<MapHouseButton>() : nullptr;
}

// The invitation follows the first gift, also when the game ended between them.
void GameMapSceneManage::ShowGuide() {
  const Object target = GuideTarget();
  if (!target) return;
  if (GuideData::Instance().CurGuide() != 3 || InvitationPopup::hasCome)
    return guideManager->ShowGuide(target, !GuideHouse());
  QbFlurry::LogEvent("FirstTimeFlow_16_Invite_to_CoverShoot");
  OpenPopup("Invitation");
}
void GameMapSceneManage::HideGuide() {
  if (!GuideOver()) guideManager->HideGuide();
}

void GameMapSceneManage::OnGuideSkipped() { DailyBounsButton->SetActive(true); }

// The player may have gone the whole way on another device.
void GameMapSceneManage::OnRecordReplaced() {
  InitDailyBounsButton();
  if (!GuideOver()) return;
  guideManager->HideGuide();
  guideManager->SetGuideEnable(false);
  DailyBounsButton->SetActive(true);
}

// It moves and shines while a gift waits; until then it asks again and again.
void GameMapSceneManage::InitDailyBounsButton() {
  const bool available = DailyBounsData::Instance().DailyGiftAvailable();
  DailyBounsButton->Child("effect")->SetActive(available);
  DailyBounsButton->Get<Brisel::ZunaTweenBase>()->SetEnabled(available);
  if (available) {
    if (waitforDailyBounsCoroutine) StopRoutine(waitforDailyBounsCoroutine);
    waitforDailyBounsCoroutine = nullptr;
  } else {
    DailyBounsButton->GetTransform().SetLocalScale({1, 1, 1});
    if (!waitforDailyBounsCoroutine) waitforDailyBounsCoroutine = StartRoutine(WaitForDailyBouns());
  }
}

Routine GameMapSceneManage::WaitForDailyBouns() {
  while (!DailyBounsData::Instance().DailyGiftAvailable()) co_await Engine::NextFrame();
  InitDailyBounsButton();
}

void GameMapSceneManage::ShowCrossPromo(bool show) {
  CrossPromoBtn->SetActive(show && Engine::TheDevice().hasNetwork() &&
                           ZunaMainController::AdsControl()->IsMoreAppsReady());
}

void GameMapSceneManage::Fields(Engine::Archive& fields) {
  GameGenericSceneBase::Fields(fields);
  fields("m_UIRoot", m_UIRoot)("viewPointTran", viewPointTran)("mapStartPos", mapStartPos);
  fields("DailyBounsButton", DailyBounsButton)("guideManager", guideManager);
  fields("CrossPromoBtn", CrossPromoBtn)("m_RankPop", m_RankPop);
}

}  // namespace Game
