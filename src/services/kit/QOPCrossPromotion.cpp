#include "services/kit/QOPCrossPromotion.h"

#include "engine/device/Console.h"
#include "engine/world/RunState.h"
#include "services/kit/KitMessage.h"
#include "services/kit/KitShow.h"
#include "services/kit/QOPSoundMgr.h"

namespace Quillo {

Engine::Event<bool> QOPCrossPromotion::ReadyEvent;

namespace {

constexpr KitService service("getCrossPromotion", "QOPCrossPromotion::AndroidImpl: failed to get native instance.");
KitShow<> show;
const Engine::ResetsWithRun resets([] {
  QOPCrossPromotion::ReadyEvent = {};
  show = {};
});

}  // namespace

bool QOPCrossPromotion::Show(const std::string& location, std::function<void()> onContinue) {
  return show.Show(service, "show", location, std::move(onContinue));
}

bool QOPCrossPromotion::IsReady() { return service.Call("isReady").Truth(); }

void QOPCrossPromotion::CrossPromotionDelegate::OnCrossPromotionReady(const std::string& json) {
  const Engine::JsonNode message = ReadKitMessage(json);
  const bool loaded = message["loaded"].AsTruth();
  if (loaded)
    Engine::Log("CrossPromotionDelegate::OnCrossPromotionReady: ready");
  else
    Engine::LogWarning("CrossPromotionDelegate::OnCrossPromotionReady: not ready. error - " +
                       message["error"].AsText());
  ReadyEvent.Raise(loaded);
}

void QOPCrossPromotion::CrossPromotionDelegate::OnCrossPromotionShown(const std::string&) {
  QOPSoundMgr::PauseGameMusic(true, QOPSoundMgr::Caller::INTERSTITIAL);
}

void QOPCrossPromotion::CrossPromotionDelegate::OnCrossPromotionClosed(const std::string&) {
  QOPSoundMgr::PauseGameMusic(false, QOPSoundMgr::Caller::INTERSTITIAL);
  show.Close();
}

}  // namespace Quillo
