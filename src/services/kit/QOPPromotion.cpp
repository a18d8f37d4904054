/*
 * Shows the kit's promotion stand and passes on its messages: ShowStand hands the location and
 * continuation to the file's one show object, OnPromotionClosed closes that same object, and
 * OnPromotionLoaded raises ReadyEvent with the reported flag.
 */
#include "services/kit/QOPPromotion.h"

#include "engine/world/RunState.h"
#include "services/kit/KitMessage.h"
#include "services/kit/KitShow.h"

namespace Quillo {

Engine::Event<bool> QOPPromotion::ReadyEvent;

namespace {

constexpr KitService service("getPromotion", "QOPPromotion::AndroidImpl: failed to get promotion native instance.");
KitShow<> show;
// Clears the event's handlers and the pending show together, so that neither keeps callbacks from
// an earlier run.
const Engine::ResetsWithRun resets([] {
  QOPPromotion::ReadyEvent = {};
  show = {};
});

}  // namespace

bool QOPPromotion::ShowStand(const std::string& location, std::function<void()> onContinue) {
  return show.Show(service, "showStand", location, std::move(onContinue));
}

bool QOPPromotion::IsReady() { return service.Call("isStandReady").Truth(); }

void QOPPromotion::PromotionDelegate::OnPromotionLoaded(const std::string& json) {
  ReadyEvent.Raise(ReadKitMessage(json)["loaded"].AsTruth());
}

void QOPPromotion::PromotionDelegate::OnPromotionClosed(const std::string&) { show.Close(); }

}  // namespace Quillo
