#include "services/kit/QOPOpenAds.h"

#include "engine/world/RunState.h"
#include "services/kit/KitMessage.h"
#include "services/kit/QOPSoundMgr.h"

namespace Quillo {

Engine::Event<QOPILRDData> QOPOpenAds::OnShowingOpenAdsHasFinished;

namespace {

const Engine::ResetsWithRun resets([] { QOPOpenAds::OnShowingOpenAdsHasFinished = {}; });

}  // namespace

void QOPOpenAds::OpenAdsDelegate::OnOpenAdShown(const std::string&) {
  QOPSoundMgr::PauseGameMusic(true, QOPSoundMgr::Caller::OPEN_ADS);
}

void QOPOpenAds::OpenAdsDelegate::OnOpenAdClosed(const std::string& json) {
  QOPSoundMgr::PauseGameMusic(false, QOPSoundMgr::Caller::OPEN_ADS);
  OnShowingOpenAdsHasFinished.Raise({json});
}

// The game has its own loading screen, so there is none of the kit's to take away.
void QOPOpenAds::OpenAdsDelegate::CloseLoadingScreen(const std::string& json) {
  if (ReadKitMessage(json)["result"].AsTruth()) OnShowingOpenAdsHasFinished.Raise({});
}

}  // namespace Quillo
