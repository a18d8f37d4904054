#include "activities/salon/nail/NailShotView.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/render/Camera.h"
#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/device/DeviceSignals.h"
#include "framework/util/QbShot.h"
#include "framework/util/QbTool.h"

namespace Game {

using Brisel::QbShot;

void NailShotView::Wire(Engine::Injector& from) {
  ZunaGenericPopupBase::Wire(from);
  from.Into(m_SavePhotoSingal);
}

void NailShotView::WhenStarted() {
  ZunaGenericPopupBase::WhenStarted();
  Shoot();
}

// Beside the panel the hand is left of the middle. On the photo it is in the middle.
void NailShotView::Shoot() {
  constexpr float MiddleOfHand = -0.17f, Width = 700, Height = 525;
  const Engine::Ref<Engine::Transform> camera = &Brisel::ZunaMainController::MainCamera()->GetTransform();
  const Engine::Vector3 place = camera->Position();
  camera->SetPosition({MiddleOfHand, place.y, place.z});
  const float high = Engine::ScreenSize().y;
  const auto photo =
      QbShot::GetScreenShotWithRect({0, 0, high * Width / Height, high}, nullptr, Brisel::TextureFormat::RGB24);
  camera->SetPosition(place);
  m_SavePath = QbShot::SaveTexture("PartyEntrance_Photo", photo);
  m_Picture->SetSprite(Brisel::QbTool::TextureToSprite(photo));
}

void NailShotView::OnButtonClickWithButtonId(Brisel::ZunaUIButtonID buttonID) {
  ZunaGenericPopupBase::OnButtonClickWithButtonId(buttonID);
  if (buttonID != Brisel::ZunaUIButtonID::Popup_Save || std::exchange(inSave, true)) return;
  m_SavePhotoSingal->Dispatch(m_SavePath, [popup = Engine::Ref(this)](bool) {
    if (popup) popup->CloseBtnClick();
  });
}

void NailShotView::ClosePopup() {
  ZunaGenericPopupBase::ClosePopup();
  m_Picture->SetSprite(nullptr);
}

void NailShotView::Fields(Engine::Archive& fields) {
  ZunaGenericPopupBase::Fields(fields);
  fields("m_Picture", m_Picture);
}

}  // namespace Game
