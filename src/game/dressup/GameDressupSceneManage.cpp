#include "game/dressup/GameDressupSceneManage.h"

#include <algorithm>

#include "characters/dress/ZunaRoleControl.h"
#include "engine/canvas/Image.h"
#include "engine/device/Device.h"
#include "engine/render/Camera.h"
#include "engine/wiring/Injector.h"
#include "framework/TouchLock.h"
#include "framework/ZunaMainController.h"
#include "framework/ads/ZunaAdsControl.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/util/QbAction.h"
#include "game/dressup/DressupAnimationData.h"
#include "game/dressup/DressupSignals.h"
#include "game/dressup/DressupView.h"
#include "game/dressup/GameThreeGirlCameraControl.h"
#include "game/dressup/ZunaDressupCategoryButton.h"
#include "game/dressup/ZunaDressupData.h"
#include "game/dressup/ZunaDressupItemButton.h"
#include "game/dressup/ZunaDressupUIControl.h"
#include "game/guide/GuideData.h"
#include "game/guide/QbGuideManager.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::QbAction;
using Brisel::ZunaMainController;
using Brisel::ZunaSceneID;
using Brisel::ZunaUIButtonID;
using Engine::Ease;
using Engine::Routine;
using Engine::Seconds;

namespace {

constexpr float BackIn = 68, BackOut = -72, PanelOut = 463;  // local places of what slides in from the sides

using Ids = std::vector<std::string>;

}  // namespace

void GameDressupSceneManage::Wire(Engine::Injector& from) {
  GameLineUpSceneBase::Wire(from);
  from.Into(dressupData, categoryBtnClickSignal, itemBtnClickSignal, cameraFinishSignal, needCameraSignal);
}

void GameDressupSceneManage::AddListeners() {
  GameLineUpSceneBase::AddListeners();
  categoryBtnClickSignal->Add(this, &GameDressupSceneManage::OnCategoryBtnClick);
  itemBtnClickSignal->Add(this, &GameDressupSceneManage::OnItemBtnClick);
  cameraFinishSignal->Add(this, &GameDressupSceneManage::OnFinishMoveCamera);
}

void GameDressupSceneManage::RemoveListeners() {
  categoryBtnClickSignal->Remove(this, &GameDressupSceneManage::OnCategoryBtnClick);
  itemBtnClickSignal->Remove(this, &GameDressupSceneManage::OnItemBtnClick);
  cameraFinishSignal->Remove(this, &GameDressupSceneManage::OnFinishMoveCamera);
  GameLineUpSceneBase::RemoveListeners();
}

void GameDressupSceneManage::initScene() {
  GameLineUpSceneBase::initScene();
  m_View = Get<DressupView>();
  m_CameraControl = Get<GameThreeGirlCameraControl>();
}

void GameDressupSceneManage::initCharacter() {
  GameLineUpSceneBase::initCharacter();
  std::vector<Girl> girls;
  for (std::size_t i = 0; i < m_Roles.size(); ++i) {
    SetUpGirl(i);
    girls.push_back(&m_Roles[i]->Object());
  }
  LineUp(girls);
}

void GameDressupSceneManage::SetUpGirl(std::size_t index) {
  const Engine::Ref<Brisel::ISceneAnimationData> idle[] = {Engine::Make<Dressup01AnimationData>(),
                                                           Engine::Make<Dressup02AnimationData>(),
                                                           Engine::Make<Dressup03AnimationData>()};
  constexpr struct {
    const char* controller;
    float x, angle;
  } Places[] = {{"dress_player01_animator", -1.29f, 15},
                {"dress_player02_animator", -0.41f, 0},
                {"dress_player03_animator", 0.52f, -20}};
  const Role& girl = m_Roles[index];
  girl->Object().SetActive(true);
  const auto& animation = girl->Animation();
  animation->SetAnimationData(idle[index]);
  animation->SetAutoSwithEnable(true);
  animation->SetAnimatorController(Places[index].controller);
  animation->Play("com_standby");
  girl->GetTransform().SetLocalPosition({Places[index].x, 0, 0});
  girl->GetTransform().SetLocalAngles({0, Places[index].angle, 0});
}

void GameDressupSceneManage::initUI() {
  GameLineUpSceneBase::initUI();
  ShowCrossPromo(false);
  ShowTapHint("Bip001 Spine1");
}

void GameDressupSceneManage::PlayStart() {
  GameLineUpSceneBase::PlayStart();
  WaitForChoice();
}

void GameDressupSceneManage::ShowCrossPromo(bool show) {
  if (CrossPromoBtn) CrossPromoBtn->SetActive(show && Engine::TheDevice().hasNetwork());
}

void GameDressupSceneManage::Answer(int index) {
  const auto& animation = m_Roles[static_cast<std::size_t>(index)]->Animation();
  const auto greeting = dressupData->GetGreeting(index);
  if (animation->CurrAnimData() != greeting) animation->Play(greeting);
}

bool GameDressupSceneManage::Hears(int index) const {
  return m_CurSceneStatus == GenericSceneStatus::Normal && m_Roles[static_cast<std::size_t>(index)] == m_CurRole;
}

void GameDressupSceneManage::OnGirlChosen(int index) { m_CameraControl->MoveCamera(index); }

void GameDressupSceneManage::OnFinishMoveCamera(Role girl) {
  m_CurRole = roleControl->CurRole = girl;
  for (const Role& other : m_Roles) {
    if (other == girl) continue;
    other->Animation()->Play("com_standby");
    other->Animation()->SetAutoSwithEnable(false);
  }
  m_View->NoteOrigin();
  m_View->ShowTurnHint();
  Get<ZunaDressupUIControl>()->InitCategories(ZunaDressupData::GetSceneID(m_SceneID));
  StartRoutine(SlideShelvesIn());
}

Routine GameDressupSceneManage::SlideShelvesIn() {
  const Brisel::TouchLock lock;
  constexpr float PanelTime = 0.6f, ButtonTime = 0.2f;
  QbAction::MoveLocalX(m_RightScorllBg, 0, PanelTime, Ease::Linear);
  co_await Seconds(PanelTime);
  m_View->canDrag = m_View->canPinch = m_View->canDragUP = true;
  ShowItemHint();
  QbAction::MoveLocalX(&m_BackButtonImage->Object(), BackIn, ButtonTime, Ease::Linear);
  co_await Seconds(ButtonTime);
  m_BackButtonImage->SetTakesHits(true);
  SetCurSceneStatus(GenericSceneStatus::Normal);
}

// Once a visit, for children who can't read. Who wears that thing already needs no hand: a tap would take it off.
void GameDressupSceneManage::ShowItemHint() {
  if (!std::exchange(firstPlay, false)) return;
  const auto first = m_RightScorllBg->GetBelow<ZunaDressupItemButton>();
  if (!first || first->IsWorn()) return;
  guideManage = QbGuideManager::Create(&first->GetTransform());
  guideManage->ShowHandClick(first->GetTransform().Position());
}

void GameDressupSceneManage::HideItemHint() {
  if (!firstPlay && guideManage) guideManage->HideHandClick();
}

void GameDressupSceneManage::OnCategoryBtnClick(Engine::Ref<ZunaDressupCategoryButton> tab) {
  HideItemHint();
  const std::string& category = tab->CategoryData().CategoryID;
  m_View->NoteCategory(category);
  m_View->ResetCameraAndCharaceter(m_CurRole, category);
}

void GameDressupSceneManage::OnItemBtnClick(Engine::Ref<ZunaDressupItemButton> item) {
  HideItemHint();
  const std::string category = item->CategoryId();
  React(category);
  m_View->ResetCameraAndCharaceter(m_CurRole, category);
}

// She looks at what has changed.
void GameDressupSceneManage::React(const std::string& categoryId) {
  const auto index = std::ranges::find(m_Roles, m_CurRole) - m_Roles.begin();
  const auto reaction = dressupData->GetReaction(static_cast<int>(index), categoryId);
  const auto& animation = m_CurRole->Animation();
  if (reaction && animation->CurrAnimData() != reaction) animation->Play(reaction);
}

void GameDressupSceneManage::OnReturnToLineUp() {
  m_View->HideTurnHint();
  NoteReturn();
  StartRoutine(SendBack());
}

Routine GameDressupSceneManage::SendBack() {
  const Brisel::TouchLock lock;
  HideItemHint();
  m_View->canDrag = m_View->canPinch = m_View->canDragUP = false;
  QbAction::MoveLocalX(&m_BackButtonImage->Object(), BackOut, 0.2f, Ease::Linear);
  m_BackButtonImage->SetTakesHits(false);
  m_View->ResetCameraAndCharaceter(m_CurRole, "dress");
  QbAction::MoveLocalX(m_RightScorllBg, PanelOut, 0.5f, Ease::Linear);
  co_await Seconds(0.8f);
  for (const Role& girl : m_Roles) {
    girl->Object().SetActive(true);
    girl->Animation()->SetAutoSwithEnable(true);
    girl->Animation()->Play("com_standby");
  }
  needCameraSignal->Dispatch();
  SetCurSceneStatus(GenericSceneStatus::SelectCharacter);
}

void GameDressupSceneManage::OnButtonClickWithButtonId(const Button& button, ZunaUIButtonID buttonID) {
  if (buttonID == ZunaUIButtonID::Common_Back || buttonID == ZunaUIButtonID::Common_Return) ShowCrossPromo(false);
  GameLineUpSceneBase::OnButtonClickWithButtonId(button, buttonID);
  if (buttonID == ZunaUIButtonID::Dress_Romdom) AddRandomDress();
}

void GameDressupSceneManage::OnButtonClickWithButtonName(const Button& button, const std::string& pButtonName) {
  GameLineUpSceneBase::OnButtonClickWithButtonName(button, pButtonName);
  if (pButtonName == "right") GoOn();
}

void GameDressupSceneManage::GoOn() {
  const bool guideOver = GuideData::Instance().GuideOver();
  const ZunaSceneID next = guideOver ? ZunaSceneID::MakeupEyes : ZunaSceneID::Map;
  ZunaMainController::EnterScene(IsDetour() ? gameGlobalData->BackToSceneID() : next);
  if (!guideOver) Brisel::QbFlurry::LogEvent("FirstTimeFlow_5_V_Clicked");
}

void GameDressupSceneManage::AddRandomDress() {
  for (const Role& girl : m_Roles) DressAtRandom(girl);
}

void GameDressupSceneManage::DressAtRandom(const Role& girl) {
  const auto& dress = girl->Dress();
  const auto entries = dress->DressHolder()->GetRandomSuitItemHolders(ZunaDressupData::GetSceneID(m_SceneID), true);
  const bool bringsShoes = std::ranges::any_of(
      entries, [](const auto& entry) { return entry->LinkedDressItemHolder()->CategoryId() == "shoes"; });

  Ids takenOff;
  for (const auto& worn : dress->GetAllDressItems()) {
    const bool keepsShoes = !bringsShoes && worn->ItemHolder->CategoryId() == "shoes";
    if (!worn->ItemHolder->IsMain() && !keepsShoes) takenOff.push_back(worn->ItemHolder->id);
  }
  dress->RemoveDressItem(takenOff, [dress, suit = Brisel::IdsOf(entries)] {
    dress->AddDressItem(suit, [](const Brisel::ZunaDressItemModelSets& worn) {
      const auto seen = std::ranges::find_if(worn, [](const auto& each) {
        const std::string category = each->ItemHolder->CategoryId();
        return category == "dress" || category == "top";
      });
      if (seen != worn.end()) SparkleOn(**seen);
    });
  });
}

void GameDressupSceneManage::Fields(Engine::Archive& fields) {
  GameLineUpSceneBase::Fields(fields);
  fields("CrossPromoBtn", CrossPromoBtn)("m_RightScorllBg", m_RightScorllBg)("m_BackButtonImage", m_BackButtonImage);
}

}  // namespace Game
