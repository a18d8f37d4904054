#include "activities/show/cover/CSStartItem.h"

#include "characters/dress/ZunaDressStateModel.h"
#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/wiring/Injector.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/language/GameLocalization.h"
#include "framework/util/QbAction.h"
#include "framework/util/QbTransformExtensions.h"
#include "game/purse/GameButtonStateControl.h"

namespace Game {

void CSStartItem::Wire(Engine::Injector& from) {
  ZunaUINormalButton::Wire(from);
  from.Into(dressStateModel);
}

void CSStartItem::WhenStarted() {
  ZunaUINormalButton::WhenStarted();
  selectImage = Object().Child("selected");
  normalImage = Object().Child("select_normal");
  Object().Child("title")->Get<Engine::Text>()->SetText(Brisel::GameLocalization::Get(itemId));
  SetSelect(false);
  InitLock();
}

void CSStartItem::InitLock() {
  m_StateControl = GetBelow<GameButtonStateControl>(Engine::Include::Inactive);
  coinText->SetText(needLock ? "+4000" : "+2000");
  if (!needLock) {
    m_StateControl->Object().Destroy();
    m_StateControl = nullptr;
    return;
  }
  m_StateControl->InitState({.itemId = "Covershoot_" + itemId, .price = 0, .lockType = Brisel::ZunaLockType::RV},
                            dressStateModel.As<Brisel::IZunaLockStateModel>());
  m_StateControl->OnReleased = [this] { OnClick(); };
}

void CSStartItem::OnClick() {
  if (m_StateControl && m_StateControl->IsLocked()) return m_StateControl->TryUnlock();
  Brisel::QbFlurry::LogEvent("CoverShoot_Theme_Selected", {{"Theme", itemId}});
  GetBelow<Engine::ParticleSystem>()->Play();
  onPhotoClick(this);
  SetSelect(true);
}

void CSStartItem::SetSelect(bool selected) {
  selectImage->SetActive(selected);
  normalImage->SetActive(!selected);
}

void CSStartItem::InitPosition() {
  m_StartPositon = GetTransform().LocalPosition();
  Brisel::QbPosition::SetLocal_Y(&GetTransform(), 768);
}

void CSStartItem::Show() { Brisel::QbAction::MoveLocal(&Object(), m_StartPositon, 0.8f, Engine::Ease::OutBack); }

void CSStartItem::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("coverIndex", coverIndex)("needLock", needLock)("itemId", itemId)("coinText", coinText);
}

}  // namespace Game
