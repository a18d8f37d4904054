/*
 * Creates a girl below this object and changes her clothes on request. `WhenStarted` begins a
 * routine that waits, frame by frame, for the wardrobe and then sets `girl_`. `Wear`, `WearAlone`
 * and `TakeOff` work on that girl, so they may be called only after the routine has got there.
 */
#include "characters/dress/GirlOnShow.h"

#include <algorithm>

#include "characters/dress/ZunaAssetControl.h"
#include "characters/dress/ZunaRoleControl.h"
#include "engine/motion/Animator.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/modules/ZunaRoot.h"

namespace Brisel {
namespace {

bool WardrobeIsReady() {
  const auto context = ZunaRoot::Context();
  // Each test guards the next one: the asset control is asked for only when there is a context and
  // the role control is bound in it.
  return context && context->Binds<ZunaRoleControl>() && ZunaRoot::GetInstance<ZunaAssetControl>()->ConfigIsReady();
}

}  // namespace

void GirlOnShow::WhenStarted() {
  Component::WhenStarted();
  StartRoutine(Appear());
}

Engine::Routine GirlOnShow::Appear() {
  while (!WardrobeIsReady()) co_await Engine::NextFrame();
  girl_ =
      ZunaRoot::GetInstance<ZunaRoleControl>()->CreateTempRole(role, ObjectName() + " girl", &GetTransform(), false);
  girl_->Dress()->AddDressItem(wears);
  girl_->Animation()->SetAnimatorController(controller);
  const auto& animator = girl_->Animation()->animator();
  if (!plays.empty()) animator->PlayAt(plays, from);
  // Comes after `PlayAt`, so that she is held at the moment `from` of the chosen state.
  if (still) animator->speed = 0;
}

void GirlOnShow::Wear(const std::string& itemId) { girl_->Dress()->AddDressItem(itemId); }

void GirlOnShow::WearAlone(const std::string& itemId) {
  const auto& dress = girl_->Dress();
  const std::vector<std::string>& first = dress->DressHolder()->basicItemIds;
  // Brings back whatever of the first outfit was taken off before, as the loop below only removes.
  // With a first outfit of a and b and c worn as well, c goes and a and b stay.
  dress->AddDressItem(first);
  for (const std::string& worn : dress->GetAllDressIds())
    if (std::ranges::find(first, worn) == first.end()) dress->RemoveDressItem(worn);
  Wear(itemId);
}

void GirlOnShow::TakeOff(const std::string& itemId) { girl_->Dress()->RemoveDressItem(itemId); }

void GirlOnShow::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("role", role)("wears", wears)("controller", controller)("plays", plays)("from", from)("still", still);
}

}  // namespace Brisel
