#include "ui/views/AdjustToBannersHeightView.h"

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Window.h"
#include "engine/values/Format.h"
#include "engine/world/Transform.h"
#include "services/IBannerAds.h"
#include "services/PublishingSignals.h"

namespace Quillo {

void AdjustToBannersHeightView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(bannerAds, bannerAdsShownSignal, bannerAdsHiddenSignal);
}

void AdjustToBannersHeightView::WhenStarted() {
  GameView::WhenStarted();
  originalY = GetTransform().Position().y;
  LogPosition("original");
  UpdatePosition();
  bannerAdsShownSignal->Add(this, &AdjustToBannersHeightView::UpdatePosition);
  bannerAdsHiddenSignal->Add(this, &AdjustToBannersHeightView::UpdatePosition);
}

void AdjustToBannersHeightView::WhenDestroyed() {
  if (bannerAdsShownSignal) bannerAdsShownSignal->Remove(this, &AdjustToBannersHeightView::UpdatePosition);
  if (bannerAdsHiddenSignal) bannerAdsHiddenSignal->Remove(this, &AdjustToBannersHeightView::UpdatePosition);
  GameView::WhenDestroyed();
}

void AdjustToBannersHeightView::UpdatePosition() {
  LogPosition("before");
  Engine::Vector3 position = GetTransform().Position();
  position.y = originalY;
  if (bannerAds->IsShowing())
    position.y += bannerAds->GetAdHeightInPercentage() * static_cast<float>(Engine::Window::Height());
  GetTransform().SetPosition(position);
  LogPosition("after");
}

void AdjustToBannersHeightView::LogPosition(const char* when) const {
  if (!Engine::TheDevice().debugBuild) return;
  const Engine::Vector3 place = GetTransform().Position();
  Engine::Log(Engine::Format("adjust to banner - {0} ; position {1} : ({2},{3},{4})", ObjectName(), when, place.x,
                             place.y, place.z));
}

}  // namespace Quillo
