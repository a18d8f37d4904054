#include "game/purse/GameRateUsPopup.h"

#include "engine/wiring/Injector.h"
#include "services/IRateUsService.h"

namespace Game {

using Quillo::RateUsDialogResult;

void GameRateUsPopup::Wire(Engine::Injector& from) {
  ZunaGenericPopupBase::Wire(from);
  from.Into(rateUsService);
}

void GameRateUsPopup::WhenStarted() {
  SetAskStatus(mAskStatus);
  ZunaGenericPopupBase::WhenStarted();
}

void GameRateUsPopup::SetAskStatus(bool never) {
  mAskStatus = never;
  m_AskTrue->SetActive(never);
}

void GameRateUsPopup::OnButtonClickWithButtonId(Brisel::ZunaUIButtonID buttonID) {
  if (buttonID == Brisel::ZunaUIButtonID::Popup_Close)
    rateUsService->DialogResultEvent(RateUsDialogResult::Close, mAskStatus, false);
  ZunaGenericPopupBase::OnButtonClickWithButtonId(buttonID);
}

void GameRateUsPopup::OnButtonClickWithButtonName(const std::string& buttonName) {
  if (buttonName == "Later") OnButtonClickWithButtonId(Brisel::ZunaUIButtonID::Popup_Close);
  if (buttonName == "RateNow") rateUsService->DialogResultEvent(RateUsDialogResult::Rate, true, false);
  if (buttonName == "AskMe") SetAskStatus(!mAskStatus);
}

void GameRateUsPopup::Fields(Engine::Archive& fields) {
  ZunaGenericPopupBase::Fields(fields);
  fields("mAskStatus", mAskStatus)("m_AskTrue", m_AskTrue);
}

}  // namespace Game
