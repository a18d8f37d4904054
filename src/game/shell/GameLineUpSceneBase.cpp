#include "game/shell/GameLineUpSceneBase.h"

#include <algorithm>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/motion/Tween.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/ads/ZunaAdsControl.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbCollider.h"
#include "framework/util/QbRandom.h"
#include "framework/util/ZunaSprite.h"
#include "game/guide/Guidemove.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::QbFlurry;
using Brisel::ZunaMainController;
using Brisel::ZunaUIButtonID;
using Engine::CapsuleCollider;
using Engine::Include;
using Engine::Ref;

void GameLineUpSceneBase::Wire(Engine::Injector& from) {
  GameGenericSceneBase::Wire(from);
  from.Into(tapSignal);
}

void GameLineUpSceneBase::AddListeners() {
  GameGenericSceneBase::AddListeners();
  tapSignal->Add(this, &GameLineUpSceneBase::OnSceneTap);
}

void GameLineUpSceneBase::RemoveListeners() {
  tapSignal->Remove(this, &GameLineUpSceneBase::OnSceneTap);
  GameGenericSceneBase::RemoveListeners();
}

Ref<CapsuleCollider> GameLineUpSceneBase::AddTapCapsule(const Girl& girl) {
  const auto capsule = girl->Add<CapsuleCollider>();
  capsule->center = {0, 0.82f, 0};
  capsule->radius = 0.25f;
  capsule->height = 1.8f;
  return capsule;
}

void GameLineUpSceneBase::LineUp(const std::vector<Girl>& girls) {
  for (const auto& capsule : m_Capsules)
    if (capsule) capsule->Destroy();
  m_Capsules.clear();
  m_Girls = girls;
  for (const Girl& girl : m_Girls) m_Capsules.push_back(AddTapCapsule(girl));
}

void GameLineUpSceneBase::cleanCharacter() {
  LineUp({});
  HideTapHint();
  GameGenericSceneBase::cleanCharacter();
}

int GameLineUpSceneBase::GetTouchRole(Engine::Vector2 screenPosition) const {
  for (std::size_t i = 0; i < m_Capsules.size(); ++i)
    if (m_Capsules[i] && Brisel::QbCollider::GetHitEnable(m_Capsules[i], screenPosition)) return static_cast<int>(i);
  return -1;
}

void GameLineUpSceneBase::OnSceneTap(Engine::TapGesture tap) {
  if (ZunaMainController::Instance->IsPointerOverUIObject(tap.position)) return;  // a button that lies over a girl
  const int index = GetTouchRole(tap.position);
  if (index < 0 || (!m_Waits && !Hears(index))) return;
  Answer(index);
  if (!m_Waits) return;
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Button_Click_01, false);
  Choose(index);
}

void GameLineUpSceneBase::Answer(int index) {
  Brisel::ZunaAudio::PlayOnTarget(m_Girls[static_cast<std::size_t>(index)], "voice/player@face_nod", false);
}

void GameLineUpSceneBase::Choose(int index) {
  m_Waits = false;
  HideTapHint();
  m_SelectedRoleList.insert(index);
  QbFlurry::LogEvent("Character_Selected_per_Scene_Entry",
                     {{AnalyticsName(), std::to_string(index + 1) + " of character selected"}});
  OnGirlChosen(index);
}

void GameLineUpSceneBase::BringToMiddle(const Role& girl) {
  constexpr float Time = 0.5f;
  constexpr float Places[] = {1.77f, 1.2f, 0, -1.2f, -1.77f};  // from the right, hers is in the middle
  const Engine::Vector2 screen = Engine::ScreenSize();
  const float wide = std::max(1.0f, screen.x / screen.y / 1.8f);  // or an arm would stay in sight
  const auto chosen = std::ranges::find(m_Roles, girl);
  if (chosen == m_Roles.end()) return;
  auto place = std::begin(Places) + 2 - (chosen - m_Roles.begin());
  for (const Role& each : m_Roles) {
    Engine::Tween::MoveLocalX(each, *place++ * wide, Time);
    if (each != girl) each->Animation()->SetAutoSwithEnable(false);
  }
}

void GameLineUpSceneBase::NoteReturn() const {
  QbFlurry::LogEvent("Back_to_Character_Selection", {{"Scene", AnalyticsName()}});
}

std::string GameLineUpSceneBase::AnalyticsName() const {
  return QbFlurry::GetFlurrySceneName(gameGlobalData->CurSceneID());
}

void GameLineUpSceneBase::OfferInterstitial() {
  if (m_InterstitialPlayed || m_SelectedRoleList.size() < 2) return;
  m_InterstitialPlayed = true;
  StartRoutine(ZunaMainController::AdsControl()->showInterstitial());
}

void GameLineUpSceneBase::ShowTapHint(const std::string& bone) {
  HideTapHint();
  if (m_Girls.empty()) return;
  const Girl girl = m_Girls[static_cast<std::size_t>(Brisel::QbRandom::Range(0, static_cast<int>(m_Girls.size())))];
  const Ref<Guidemove> hint = Brisel::ZunaLoad::Instantiate<Guidemove>(
      "Guide_Click", &ZunaMainController::Canvas_UI()->GetTransform(), Brisel::ZunaLoad::TransStayOption::Local);
  if (!hint) return;
  const Girl over = girl->FindBelow(bone);
  hint->followTrans = over ? &over->GetTransform() : &girl->GetTransform();
  m_TapHint = &hint->Object();
}

void GameLineUpSceneBase::HideTapHint() {
  if (m_TapHint) m_TapHint->Destroy();
  m_TapHint = nullptr;
}

void GameLineUpSceneBase::initUI() {
  GameGenericSceneBase::initUI();
  ShowWayBack();
}

bool GameLineUpSceneBase::IsDetour() const { return gameGlobalData->BackToSceneID() != Brisel::ZunaSceneID::None; }

void GameLineUpSceneBase::ShowWayBack() {
  if (!IsDetour()) return;
  BackSceneID = gameGlobalData->BackToSceneID();
  const Ref<Engine::GameObject> canvas = ZunaMainController::Canvas_UI();
  if (!m_MapButton && canvas)
    for (const auto& button : canvas->GetAllBelow<Brisel::ZunaUINormalButton>(Include::Inactive))
      if (button->UseButtonID() && button->ButtonID() == ZunaUIButtonID::Common_Back) m_MapButton = button;
  if (!m_MapButton) return;
  const Ref<Engine::GameObject> icon = m_MapButton->Object().FindBelow("Icon");
  Brisel::ZunaSprite::SetSprite(icon ? icon->Get<Engine::Image>() : m_MapButton->MainImage(), "btn_back", false);
}

void GameLineUpSceneBase::OnBackButtonClick() {
  if (m_CurSceneStatus == GenericSceneStatus::Normal)
    OnReturnToLineUp();
  else
    GameGenericSceneBase::OnBackButtonClick();
}

void GameLineUpSceneBase::OnButtonClickWithButtonId(const Button& button, ZunaUIButtonID buttonID) {
  GameGenericSceneBase::OnButtonClickWithButtonId(button, buttonID);
  if (buttonID == ZunaUIButtonID::Common_Return) OnBackButtonClick();
}

void GameLineUpSceneBase::Fields(Engine::Archive& fields) {
  GameGenericSceneBase::Fields(fields);
  fields("m_MapButton", m_MapButton);
}

}  // namespace Game
