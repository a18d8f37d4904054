#include "activities/show/cover/CoverShootResultPopup.h"

#include "activities/show/cover/Bubble.h"
#include "activities/show/cover/CSResultItem.h"
#include "activities/show/cover/CoverShootSceneManager.h"
#include "activities/show/cover/CoverShootSignals.h"
#include "activities/show/cover/ImageEditorPopup.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/device/Console.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/render/Sprite.h"
#include "engine/wiring/Injector.h"
#include "framework/TouchLock.h"
#include "framework/ZunaMainController.h"
#include "framework/ads/ZunaAdsControl.h"
#include "framework/buttons/ButtonSignals.h"
#include "framework/device/DeviceSignals.h"
#include "framework/util/QbTool.h"
#include "framework/util/QbTransformExtensions.h"
#include "game/guide/GuideData.h"

namespace Game {

using Brisel::QbAction;
using Brisel::QbPosition;
using Brisel::TouchLock;
using Brisel::ZunaAudio;
using Brisel::ZunaSceneID;
using Engine::Ease;
using Engine::Routine;
using Engine::Seconds;

namespace {

constexpr float Above = 768, Hidden = -100;
constexpr float FrontScale = 1.2f;
constexpr float BesideDrawer = -174;  // the middle of what the editor's drawer leaves free

void ScaleTo(const Engine::Component& what, float scale, float seconds) {
  QbAction::ScaleTo(&what.Object(), {scale, scale, scale}, seconds, Ease::Linear);
}

}  // namespace

void CoverShootResultPopup::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(m_SavePhotoSingal, hidecharacterSignal, saveEditSignal, uiButtonClickSignal);
}

void CoverShootResultPopup::AddListeners() {
  uiButtonClickSignal->Add(this, &CoverShootResultPopup::OnUIButtonClick);
  GameView::AddListeners();
}

void CoverShootResultPopup::RemoveListeners() {
  GameView::RemoveListeners();
  uiButtonClickSignal->Remove(this, &CoverShootResultPopup::OnUIButtonClick);
}

void CoverShootResultPopup::WhenCreated() {
  GameView::WhenCreated();
  QbPosition::SetLocal_X(&m_Character->GetTransform(), Hidden);
  m_Character->SetActive(false);
  mPeopleTalk->GetTransform().SetLocalScale({});
  for (const Item& item : GetAllBelow<CSResultItem>()) {
    item->onPhotoClick = [this](const Item& picked) { OnPhotoClick(picked); };
    item->SetSprite(m_SceneManager->GetPhotoSprite(item->PhotoID()));
    QbPosition::SetLocal_Y(&item->GetTransform(), Above);
    m_PhotoViewDict[item->PhotoID()] = item;
  }
  m_SelectedItem = m_PhotoViewDict.at(CoverPhotoID::CS_Cover_03);
  m_SelectedItem->GetTransform().SetParent(m_Root_High);
  m_SelectedItem->GetTransform().SetLocalScale({FrontScale, FrontScale, FrontScale});
  imageEditPanel = GetBelow<ImageEditorPopup>(Engine::Include::Inactive);
  mNextButton->SetActive(false);
  shelter->SetActive(false);
}

void CoverShootResultPopup::WhenStarted() {
  GameView::WhenStarted();
  StartRoutine(Appear());
}

Routine CoverShootResultPopup::Appear() {
  TouchLock lock;
  for (const auto& [id, item] : m_PhotoViewDict) {
    QbAction::MoveLocalY(&item->Object(), id == CoverPhotoID::CS_Cover_02 ? 100 : 50, 0.8f, Ease::OutBack);
    co_await Seconds(0.2f);
    ZunaAudio::PlaySound(ZunaAudioID::Contest_Cards_In, false);
  }
  co_await Seconds(0.6f);
  m_Character->SetActive(true);
  QbAction::MoveLocalX(m_Character, 300, 0.3f, Ease::Linear);
  co_await Seconds(0.3f);
  ShowBubble(mPeopleTalk);
  co_await Seconds(0.2f);
  lock.Open();
  co_await Seconds(3);
  HideTalk();
}

void CoverShootResultPopup::HideTalk() {
  HideBubble(mPeopleTalk).Then([this] { QbAction::MoveLocalX(m_Character, Hidden, 0.2f, Ease::Linear); });
}

void CoverShootResultPopup::OnPhotoClick(Item item) {
  ScaleTo(*m_SelectedItem, 1, 0.25f);
  m_SelectedItem->GetTransform().SetParent(m_Root_Low);
  m_SelectedItem = item;
  ScaleTo(*item, FrontScale, 0.3f);
  item->GetTransform().SetParent(m_Root_High);
}

void CoverShootResultPopup::OnUIButtonClick(Engine::Ref<Brisel::ZunaUINormalButton> button) {
  if (!Object().IsActive() || button->UseButtonID()) return;
  const std::string key = button->ButtonKey();
  if (key == "SureSelect") StartRoutine(SelectPhoto());
  if (key == "SaveImage" && !std::exchange(issaveImage, true)) StartRoutine(SaveImage());
  if (key == "result_hideTalk") HideTalk();
  if (key == "Deleted_Sticker") imageEditPanel->OnStickerControlClickDelect();
}

// The others go, and the photo in front becomes the editor's.
Routine CoverShootResultPopup::SelectPhoto() {
  const TouchLock lock;
  HideBubble(mPeopleTalk);
  mBtnOk->SetActive(false);
  m_SelectedItem->SetEnabled(false);
  for (const auto& [id, item] : m_PhotoViewDict) QbAction::Stop(&item->Object());
  for (const auto& [id, item] : m_PhotoViewDict) {
    if (item == m_SelectedItem) continue;
    QbAction::MoveLocalY(&item->Object(), Above, 0.5f, Ease::Linear);
    co_await Seconds(0.2f);
  }
  QbAction::MoveLocalX(m_Character, Hidden, 0.2f, Ease::Linear);
  m_SelectedItem->setBoardEnable(false);
  QbAction::MoveLocal(&m_SelectedItem->Object(), {-141, -45, 0}, 0.5f, Ease::Linear);
  ScaleTo(*m_SelectedItem, 1.55f * imageEditPanel->GetMainTextureScale(), 0.5f);
  ScaleTo(*m_SelectedItem->Photo(), 1, 0.5f);
  QbAction::RotateTo(&m_SelectedItem->Object(), {}, 0.5f, Ease::Linear);
  co_await Seconds(0.5f);

  imageEditPanel->EnterEdit(&m_SelectedItem->Object());
  imageEditPanel->ShowMeumPanel();
  QbAction::MoveLocalX(m_Studio, BesideDrawer, 0.5f, Ease::OutQuad);
  m_SelectedItem->GetBelow<Engine::ParticleSystem>()->Play();
  ZunaAudio::PlaySound(ZunaAudioID::Contest_Lighting_Up_Stars, false);
  co_await Seconds(0.5f);
  mNextButton->SetActive(true);
  hidecharacterSignal->Dispatch(true);
}

// The pay begins to fly before anybody can leave.
Routine CoverShootResultPopup::SaveImage() {
  TouchLock lock;
  const ZunaSceneID next = GuideData::Instance().GuideOver() ? ZunaSceneID::NailSalon : ZunaSceneID::Map;
  shelter->SetActive(true);
  co_await Engine::EndOfFrame();
  CaptureCover();
  ShowCover();
  co_await Engine::EndOfFrame();
  m_SavePhotoSingal->Dispatch(mFinalTexturePath, [](bool) {});
  co_await Seconds(1);
  saveEditSignal->Dispatch();
  lock.Open();
  co_await Seconds(6);
  // The player may be watching a video for coins, which come to this scene's counter.
  while (Brisel::ZunaMainController::AdsControl()->IsRVRequesting()) co_await Engine::NextFrame();
  Brisel::ZunaMainController::EnterScene(next);
}

void CoverShootResultPopup::CaptureCover() {
  imageEditPanel->CleanStickerControl();
  const Engine::Ref<Engine::Canvas> canvas = GetAbove<Engine::Canvas>();
  if (!canvas) return;
  Engine::Transform& sheet = imageEditPanel->EditPanelBg()->GetTransform();
  const Engine::Ref<Engine::Transform> home = sheet.Parent();
  const Engine::Vector3 place = sheet.LocalPosition(), scale = sheet.LocalScale();
  const int index = sheet.SiblingIndex();

  sheet.SetParent(saveImageRootPanel);
  sheet.SetLocalPosition({});
  sheet.SetLocalScale({1.09f, 1.09f, 1.09f});
  mFinalTexture = CoverShootPhotoView::GetScreenShotWithRatio(CoverShootPhotoView::PhotoRatio, canvas->GetCamera(),
                                                              Brisel::TextureFormat::RGB24);
  mFinalTexturePath = CoverShootPhotoView::SavePhoto(mFinalTexture);
  Engine::LogError(mFinalTexturePath);

  sheet.SetParent(home);
  sheet.SetSiblingIndex(index);
  sheet.SetLocalPosition(place);
  sheet.SetLocalScale(scale);
}

void CoverShootResultPopup::ShowCover() {
  m_FinalPhoto->SetSprite(Brisel::QbTool::TextureToSprite(mFinalTexture));
  m_FinalPhoto->Object().SetActive(true);
  m_FinalPhoto->GetTransform().SetLocalScale({});
  QbAction::ScaleTo(&m_FinalPhoto->Object(), {1, 1, 1}, 0.4f, Ease::OutBack);
  for (const auto& party : shelter->GetAllBelow<Engine::ParticleSystem>()) party->Play();
  ZunaAudio::PlaySound(ZunaAudioID::Contest_Applause, false);
}

void CoverShootResultPopup::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_SceneManager", m_SceneManager)("m_Studio", m_Studio);
  fields("m_Character", m_Character)("mPeopleTalk", mPeopleTalk);
  fields("mBtnOk", mBtnOk)("mNextButton", mNextButton)("m_Root_Low", m_Root_Low)("m_Root_High", m_Root_High);
  fields("shelter", shelter)("m_FinalPhoto", m_FinalPhoto)("saveImageRootPanel", saveImageRootPanel);
}

}  // namespace Game
