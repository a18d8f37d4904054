#include "framework/buttons/ZunaMoreAppButton.h"

#include <algorithm>

#include "engine/canvas/RawImage.h"
#include "engine/device/Console.h"
#include "engine/motion/Tween.h"
#include "engine/render/Texture.h"
#include "engine/values/Random.h"
#include "engine/world/World.h"
#include "framework/ZunaMainController.h"
#include "framework/ads/ZunaAdsControl.h"
#include "services/kit/QOPPromotion.h"

namespace Brisel {
namespace {

constexpr float SlideSeconds = 0.5f;

Engine::Wait SomeSeconds() { return Engine::Seconds(Engine::Random::Shared().Range(1.f, 3.f)); }

}  // namespace

void ZunaMoreAppButton::WhenStarted() {
  ZunaUINormalButton::WhenStarted();
  if (!mTargetTransform) mTargetTransform = &GetTransform();
  mTargetTransform->SetLocalPosition(hidePosVec);
  if (!mIconRawTexture) mIconRawTexture = Get<Engine::RawImage>();
  if (iconTexturesList.empty()) LoadIcons();
  m_IsReady = true;
  ShowIcons();
}

void ZunaMoreAppButton::LoadIcons() {
  for (int i = 0; i < iconNumLimit; ++i)
    if (const auto icon = Engine::LoadResource<Engine::Texture>(iconPathPrefix + std::to_string(i)))
      iconTexturesList.push_back(icon);
}

void ZunaMoreAppButton::WhenEnabled() {
  ZunaUINormalButton::WhenEnabled();
  if (m_IsReady && !displayImageCoro) ShowIcons();
}

void ZunaMoreAppButton::WhenDisabled() {
  StopRoutine(displayImageCoro);
  displayImageCoro = nullptr;
  ZunaUINormalButton::WhenDisabled();
}

void ZunaMoreAppButton::EachFrame() {
  ZunaUINormalButton::EachFrame();
  if (!mIsNeedShow || !hideIfNotReady || Engine::TheWorld().Time() < checkTime) return;
  checkTime = Engine::TheWorld().Time() + 1;
  if (!ZunaMainController::AdsControl()->IsMoreAppsReady()) return;
  hideIfNotReady = false;
  Engine::Tween::MoveLocal(mTargetTransform, showPosVec, SlideSeconds).Ease(Engine::Ease::OutElastic);
}

void ZunaMoreAppButton::OnMoreAppsButtonShowOrHide(bool pIsShow) {
  mIsNeedShow = pIsShow;
  if (!pIsShow) Engine::Tween::MoveLocal(mTargetTransform, hidePosVec, SlideSeconds).Ease(Engine::Ease::InBack);
}

void ZunaMoreAppButton::OnClick() {
  Quillo::QOPPromotion::ShowStand("moreApps", [] {});
}

void ZunaMoreAppButton::ShowIcons() { displayImageCoro = StartRoutine(DisplayImage()); }

Engine::Routine ZunaMoreAppButton::DisplayImage() {
  if (!mIconRawTexture) {
    Engine::LogError("ZunaAppShelfFadeDisplay -> DisplayImage : mIconRawTexture is NULL");
    co_return;
  }
  if (iconTexturesList.empty()) {
    Engine::LogError("ZunaAppShelfFadeDisplay -> DisplayImage : icon Textures num is 0");
    co_return;
  }
  const auto count = static_cast<std::int32_t>(iconTexturesList.size());
  mIconRawTexture->SetTexture(iconTexturesList[static_cast<std::size_t>(Engine::Random::Shared().Range(0, count))]);
  while (true) {
    const Engine::Ref<Engine::Texture> next = iconTexturesList[curDiplayIconIndex];
    curDiplayIconIndex = (curDiplayIconIndex + 1) % iconTexturesList.size();
    co_await SomeSeconds();
    co_await ChangColor(true);
    mIconRawTexture->SetTexture(next);
    co_await ChangColor(false);
    co_await SomeSeconds();
  }
}

Engine::Routine ZunaMoreAppButton::ChangColor(bool pIsClear) {
  constexpr float FadeSeconds = 0.25f;
  const Engine::Color start = mIconRawTexture->GetColor(), target = {1, 1, 1, pIsClear ? 0.f : 1.f};
  const float begin = Engine::TheWorld().Time();
  for (float progress = 0; Engine::TheWorld().Time() - begin < FadeSeconds;) {
    progress += Engine::TheWorld().FrameTime() / FadeSeconds;
    mIconRawTexture->SetColor(Engine::Lerp(start, target, std::clamp(progress, 0.f, 1.f)));
    co_await Engine::EndOfFrame();
  }
}

void ZunaMoreAppButton::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("mIconRawTexture", mIconRawTexture)("iconTexturesList", iconTexturesList)("iconPathPrefix", iconPathPrefix);
  fields("iconNumLimit", iconNumLimit)("showPosVec", showPosVec)("hidePosVec", hidePosVec);
  fields("mTargetTransform", mTargetTransform);
}

}  // namespace Brisel
