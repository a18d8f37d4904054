#include "framework/popups/ZunaGenericPopupBase.h"

#include <utility>

#include "engine/motion/Tween.h"
#include "framework/ZunaMainController.h"
#include "framework/buttons/ButtonSignals.h"
#include "framework/popups/PopupSignals.h"
#include "kernel/services/IBackButtonService.h"
#include "ui/modals/AppModalView.h"
#include "ui/sound/SoundManager.h"

namespace Brisel {

void ZunaGenericPopupBase::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(popupShowSignal, popupClosedSignal, m_CloseSignal, soundManagerPop, uiButtonClickSignal);
  from.Into(backButtonService);
}

void ZunaGenericPopupBase::AddListeners() {
  GameView::AddListeners();
  uiButtonClickSignal->Add(this, &ZunaGenericPopupBase::OnUIButtonClick);
  m_CloseSignal->Add(this, &ZunaGenericPopupBase::CloseBtnClick);
  SubscribeToBackButtonEvent();
}

void ZunaGenericPopupBase::RemoveListeners() {
  uiButtonClickSignal->Remove(this, &ZunaGenericPopupBase::OnUIButtonClick);
  m_CloseSignal->Remove(this, &ZunaGenericPopupBase::CloseBtnClick);
  UnSubscribeFromBackButtonEvent();
  GameView::RemoveListeners();
}

void ZunaGenericPopupBase::SubscribeToBackButtonEvent() { backButtonService->AddListener(Engine::Ref(this)); }
void ZunaGenericPopupBase::UnSubscribeFromBackButtonEvent() { backButtonService->RemoveListener(Engine::Ref(this)); }

void ZunaGenericPopupBase::WhenStarted() {
  GameView::WhenStarted();
  Init();
  ShowPopup();
  popupShowSignal->Dispatch(m_PopupKey);
}

void ZunaGenericPopupBase::Init() {
  if (!m_ModaleView) m_ModaleView = Get<Quillo::AppModalView>();
  m_ModaleView->CloseCompleteEvent.Add(this, &ZunaGenericPopupBase::OnClosed);
  m_MainController = ZunaMainController::Instance;
  m_IsClosing = false;  // what closed it before it was there is forgotten
}

void ZunaGenericPopupBase::Clean() { m_ModaleView = nullptr; }

void ZunaGenericPopupBase::WhenDestroyed() {
  Clean();
  GameView::WhenDestroyed();
}

void ZunaGenericPopupBase::PlayShowAudio() {
  if (m_NeedAudio) soundManagerPop->PlaySound({"showPopupAudio"}, Quillo::SoundLayer::Main, false);
}

void ZunaGenericPopupBase::ShowPopup() {
  PlayShowAudio();
  m_ScaleParent->GetTransform().SetLocalScale({});
  Object().SetActive(true);
  ScaleTo(1, [this] { OnShowFinished(); });
}

void ZunaGenericPopupBase::CloseBtnClick() {
  if (std::exchange(m_IsClosing, true)) return;
  ScaleTo(0, [this] { ClosePopup(); });
}

void ZunaGenericPopupBase::ScaleTo(float scale, std::function<void()> then) {
  Engine::Tween::Cancel(m_ScaleParent);  // one that is still on its way does not finish as well
  Engine::Tween::Scale(m_ScaleParent, {scale, scale, scale}, mNormalAniTime)
      .Ease(Engine::Ease::InOutSine)
      .Unscaled(m_IgnoreTimeScale)
      .Then(std::move(then));
}

void ZunaGenericPopupBase::ClosePopup() { m_ModaleView->Close(); }

void ZunaGenericPopupBase::OnClosed() {
  popupClosedSignal->Dispatch(m_PopupKey);
  if (onClose) onClose();
}

void ZunaGenericPopupBase::OnUIButtonClick(Engine::Ref<ZunaUINormalButton> button) {
  if (!Object().IsActive()) return;
  if (button->UseButtonID())
    OnButtonClickWithButtonId(button->ButtonID());
  else
    OnButtonClickWithButtonName(button->ButtonKey());
}

void ZunaGenericPopupBase::OnButtonClickWithButtonId(ZunaUIButtonID buttonID) {
  if (buttonID == ZunaUIButtonID::Popup_Close) CloseBtnClick();
}

bool ZunaGenericPopupBase::HandleBackButtonPress() { return !Object().IsActive() || OnBackButtonPress(); }

bool ZunaGenericPopupBase::OnBackButtonPress() {
  if (!m_MainController || ZunaMainController::TouchEnable()) CloseBtnClick();
  return true;
}

void ZunaGenericPopupBase::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_ScaleParent", m_ScaleParent)("m_ModaleView", m_ModaleView)("mNormalAniTime", mNormalAniTime);
  fields("m_PopupKey", m_PopupKey)("m_NeedAudio", m_NeedAudio)("m_IgnoreTimeScale", m_IgnoreTimeScale);
}

}  // namespace Brisel
