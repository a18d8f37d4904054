#include "services/Room.h"

#include "engine/values/Types.h"
#include "services/EngineNotifications.h"
#include "services/IAnalyticsService.h"
#include "services/INotificationService.h"
#include "services/IRateUsService.h"
#include "services/ISocialNetworkService.h"
#include "services/ISocialService.h"
#include "services/NullRealtimeService.h"
#include "services/ads/CrossPromoButton.h"
#include "services/ads/NexaBannerAdsProvider.h"
#include "services/ads/NexaLocationManagerProvider.h"
#include "services/ads/NexaRewardedAdsProvider.h"
#include "services/core/AppInfoService.h"
#include "services/core/NexaCoreInitializer.h"
#include "services/core/NexaCoreServices.h"
#include "services/core/NexaCrashTools.h"
#include "services/kit/QOPCrossPromotion.h"
#include "services/kit/QOPInterstitials.h"
#include "services/kit/QOPOpenAds.h"
#include "services/kit/QOPPrivacySettings.h"
#include "services/kit/QOPPromotion.h"
#include "services/kit/QOPRewardedAds.h"
#include "services/kit/QOPSocial.h"
#include "services/social/ShareService.h"
#include "services/social/SocialNotConnectedCanvas.h"

namespace Quillo {
namespace {

// Interfaces and their providers, for the bindings in the table "vela_config".
void RegisterProviders(Engine::Types& types) {
  types.Add<ILocationManager>("Quillo.ILocationManager");
  types.Add<IRewardedAds>("Quillo.IRewardedAds");
  types.Add<IBannerAds>("Quillo.IBannerAds");
  types.Add<INexaCoreInitializer>("Quillo.INexaCoreInitializer");
  types.Add<INexaCoreServices>("Quillo.INexaCoreServices");
  types.Add<ICrashTools>("Quillo.ICrashTools");
  types.Add<IAppInfo>("Quillo.IAppInfo");
  types.Add<IShareService>("Quillo.IShareService");
  types.Add<IAnalyticsService>("Quillo.IAnalyticsService");
  types.Add<INotificationService>("Quillo.INotificationService");
  types.Add<IRateUsService>("Quillo.IRateUsService");
  types.Add<ISocialNetworkService>("Quillo.ISocialNetworkService");
  types.Add<ISocialService>("Quillo.ISocialService");

  types.Add<NexaLocationManagerProvider>("Quillo.NexaLocationManagerProvider");
  types.Add<NexaRewardedAdsProvider>("Quillo.NexaRewardedAdsProvider");
  types.Add<NexaBannerAdsProvider>("Quillo.NexaBannerAdsProvider");
  types.Add<NexaCoreInitializer>("Quillo.NexaCoreInitializer");
  types.Add<NexaCoreServices>("Quillo.NexaCoreServices");
  types.Add<NexaCrashTools>("Quillo.NexaCrashTools");
  types.Add<AppInfoService>("Quillo.AppInfoService");
  types.Add<ShareService>("Quillo.ShareService");
  types.Add<NullRealtimeService>("Quillo.NullRealtimeService");
}

// They hear the native kit's messages, by these names.
void RegisterReceivers(Engine::Types& types) {
  using CoreDelegate = QOPCore::CoreDelegate;
  types.Add<CoreDelegate>("Quillo.QOPlugins.QOPCore+CoreDelegate")
      .Method("OnNewQOPSession", &CoreDelegate::OnNewQOPSession);

  using PrivacySettingsDelegate = QOPPrivacySettings::PrivacySettingsDelegate;
  types.Add<PrivacySettingsDelegate>("Quillo.QOPlugins.QOPPrivacySettings+PrivacySettingsDelegate")
      .Method("OnRemoteConsentModeReady", &PrivacySettingsDelegate::OnRemoteConsentModeReady)
      .Method("OnPrivacySettingsClosed", &PrivacySettingsDelegate::OnPrivacySettingsClosed);

  using InterstitialsDelegate = QOPInterstitials::InterstitialsDelegate;
  types.Add<InterstitialsDelegate>("Quillo.QOPlugins.QOPInterstitials+InterstitialsDelegate")
      .Method("OnInterstitialLoaded", &InterstitialsDelegate::OnInterstitialLoaded)
      .Method("OnInterstitialShown", &InterstitialsDelegate::OnInterstitialShown)
      .Method("OnInterstitialClosed", &InterstitialsDelegate::OnInterstitialClosed);

  using RewardedAdsDelegate = QOPRewardedAds::RewardedAdsDelegate;
  types.Add<RewardedAdsDelegate>("Quillo.QOPlugins.QOPRewardedAds+RewardedAdsDelegate")
      .Method("OnRewardedAdsReady", &RewardedAdsDelegate::OnRewardedAdsReady)
      .Method("OnRewardedAdsShown", &RewardedAdsDelegate::OnRewardedAdsShown)
      .Method("OnRewardedAdsClosed", &RewardedAdsDelegate::OnRewardedAdsClosed);

  using PromotionDelegate = QOPPromotion::PromotionDelegate;
  types.Add<PromotionDelegate>("Quillo.QOPlugins.QOPPromotion+PromotionDelegate")
      .Method("OnPromotionLoaded", &PromotionDelegate::OnPromotionLoaded)
      .Method("OnPromotionClosed", &PromotionDelegate::OnPromotionClosed);

  using CrossPromotionDelegate = QOPCrossPromotion::CrossPromotionDelegate;
  types.Add<CrossPromotionDelegate>("Quillo.QOPlugins.QOPCrossPromotion+CrossPromotionDelegate")
      .Method("OnCrossPromotionReady", &CrossPromotionDelegate::OnCrossPromotionReady)
      .Method("OnCrossPromotionShown", &CrossPromotionDelegate::OnCrossPromotionShown)
      .Method("OnCrossPromotionClosed", &CrossPromotionDelegate::OnCrossPromotionClosed);

  using SocialDelegate = QOPSocial::SocialDelegate;
  types.Add<SocialDelegate>("Quillo.QOPlugins.QOPSocial+SocialDelegate")
      .Method("OnSocialSignInSuccess", &SocialDelegate::OnSocialSignInSuccess)
      .Method("OnSocialSignInFail", &SocialDelegate::OnSocialSignInFail)
      .Method("OnSocialSignOut", &SocialDelegate::OnSocialSignOut);

  using OpenAdsDelegate = QOPOpenAds::OpenAdsDelegate;
  types.Add<OpenAdsDelegate>("Quillo.QOPlugins.QOPOpenAds+OpenAdsDelegate")
      .Method("OnOpenAdShown", &OpenAdsDelegate::OnOpenAdShown)
      .Method("OnOpenAdClosed", &OpenAdsDelegate::OnOpenAdClosed)
      .Method("CloseLoadingScreen", &OpenAdsDelegate::CloseLoadingScreen);
}

}  // namespace

void RegisterServices() {
  Engine::Types& types = Engine::AllTypes();
  RegisterProviders(types);
  RegisterReceivers(types);
  types.Add<EngineNotifications>("Quillo.EngineNotifications");
  types.Add<SocialNotConnectedCanvas>("Quillo.SocialNotConnectedCanvas")
      .Method("OnClickClose", &SocialNotConnectedCanvas::OnClickClose);
  types.Add<CrossPromoButton>("Quillo.CrossPromoButton").Method("OnClick", &CrossPromoButton::OnClick);
}

}  // namespace Quillo
