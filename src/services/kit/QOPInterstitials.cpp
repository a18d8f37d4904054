#include "services/kit/QOPInterstitials.h"

#include "engine/device/Console.h"
#include "engine/world/RunState.h"
#include "services/kit/KitMessage.h"
#include "services/kit/KitShow.h"
#include "services/kit/QOPSoundMgr.h"

namespace Quillo {

Engine::Event<bool> QOPInterstitials::ReadyEvent;

namespace {

constexpr KitService service("getInterstitials", "QOPInterstitials::AndroidImpl: failed to get native instance.",
                             &IncludedServices::interstitials);
KitShow<> show;
const Engine::ResetsWithRun resets([] {
  QOPInterstitials::ReadyEvent = {};
  show = {};
});

}  // namespace

bool QOPInterstitials::Show(const std::string& location, std::function<void()> onContinue) {
  return show.Show(service, "show", location, std::move(onContinue));
}

bool QOPInterstitials::IsReady() { return service.Call("isReady").Truth(); }

void QOPInterstitials::InterstitialsDelegate::OnInterstitialLoaded(const std::string& json) {
  Engine::Log("InterstitialsDelegate::OnLoaded: " + json);
  ReadyEvent.Raise(ReadKitMessage(json)["loaded"].AsTruth());
}

void QOPInterstitials::InterstitialsDelegate::OnInterstitialShown(const std::string&) {
  QOPSoundMgr::PauseGameMusic(true, QOPSoundMgr::Caller::INTERSTITIAL);
}

void QOPInterstitials::InterstitialsDelegate::OnInterstitialClosed(const std::string& json) {
  Engine::Log("InterstitialsDelegate::OnClosed: " + json);
  QOPSoundMgr::PauseGameMusic(false, QOPSoundMgr::Caller::INTERSTITIAL);
  show.Close();
}

}  // namespace Quillo
