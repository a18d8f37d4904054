#include "game/purse/NeedBuyGoldPopupView.h"

#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/data/ZunaGlobalRecordModel.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::QbFlurry;

void NeedBuyGoldPopupView::Wire(Engine::Injector& from) {
  ZunaGenericPopupBase::Wire(from);
  from.Into(GlobalData, GlobalRecordModel);
}

void NeedBuyGoldPopupView::WhenStarted() {
  ZunaGenericPopupBase::WhenStarted();
  LogEvent("Not_Enough_Coins_PopUp");
}

void NeedBuyGoldPopupView::OnButtonClickWithButtonName(const std::string& buttonName) {
  if (buttonName != "gocontest") return;
  LogEvent("Not_Enough_Coins_PopUp_Go_To_Contest");
  QbFlurry::m_SpecialSceneEntryFrom = Brisel::SceneEntryFrom::From_Other;
  Brisel::ZunaMainController::EnterScene(Brisel::ZunaSceneID::Contest);
  CloseBtnClick();
}

void NeedBuyGoldPopupView::OnButtonClickWithButtonId(Brisel::ZunaUIButtonID buttonID) {
  if (buttonID == Brisel::ZunaUIButtonID::Popup_Close) LogEvent("Not_Enough_Coins_PopUp_Close");
  ZunaGenericPopupBase::OnButtonClickWithButtonId(buttonID);
}

void NeedBuyGoldPopupView::LogEvent(const std::string& name) const {
  QbFlurry::LogEvent(name, {{"Scene", QbFlurry::GetFlurrySceneName(GlobalData->CurSceneID())},
                            {"Game_Duration", GlobalRecordModel->GameDuration()},
                            {"Session_Number", GlobalRecordModel->SessionNumber()}});
}

}  // namespace Game
