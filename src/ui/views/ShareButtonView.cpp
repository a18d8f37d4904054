/*
 * Shares the game with an image, a subject, a body, a store address and a headline, the texts
 * being read from the general parameters at each click. Without a connection a popup appears and
 * nothing is shared.
 */
#include "ui/views/ShareButtonView.h"

#include "data/models/GeneralParameterConfigModel.h"
#include "engine/device/Device.h"
#include "engine/device/Logger.h"
#include "services/IShareService.h"
#include "sync/NetworkCheck.h"

namespace Quillo {

void ShareButtonView::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(shareService, generalParameterConfigModel, networkCheck);
}

void ShareButtonView::OnClick() {
  logger->Log(Tag(), "OnClick");
  if (!networkCheck->HasInternetConnection()) return networkCheck->ShowNoConnectionPopup();

  const auto text = [this](const char* parameter) { return generalParameterConfigModel->GetString(parameter, ""); };
  // Any platform other than iOS gets the Google Play parameter.
  const bool ios = Engine::TheDevice().platform == Engine::Platform::Ios;
  shareService->ShareWithImage(text("ShareSubject"), text("ShareBodyText"),
                               text(ios ? "iOSAppStoreUrl" : "GooglePlayAppStoreUrl"), text("ShareHeadLine"));
}

}  // namespace Quillo
