// What the publishing services bind for the whole application, and which of their commands answer the game's signals.
// The providers behind the interfaces come from the table "vela_config" during start-up.

#include "data/models/ItemConfigModel.h"
#include "data/models/RestrictionVerifier.h"
#include "data/signals/CurrencySignals.h"
#include "data/signals/GameSignals.h"
#include "data/signals/ItemSignals.h"
#include "data/signals/MatchSignals.h"
#include "data/signals/RestrictionsNotMetSignal.h"
#include "kernel/signals/SocialSignals.h"
#include "kernel/signals/ViewSignals.h"
#include "kernel/wiring/BaseContext.h"
#include "services/CollectGameElementsCommand.h"
#include "services/PlayerInfoService.h"
#include "services/RemoteImageService.h"
#include "services/Room.h"
#include "services/ads/PopupHandle.h"
#include "services/ads/RewardedAdResultHandlerCommand.h"
#include "services/ads/ShowAppShelfCommand.h"
#include "services/ads/ShowBannersCommand.h"
#include "services/ads/ShowInterstitialCommand.h"
#include "services/ads/ShowRewardedAdsCommand.h"
#include "services/analytics/AnalyticsService.h"
#include "services/analytics/CurrencyCommands.h"
#include "services/analytics/VelaAnalyticsProvider.h"
#include "services/core/NexaAndroidPermissionsWrapper.h"
#include "services/core/NexaAudienceProvider.h"
#include "services/live/EnergySystemService.h"
#include "services/live/EventSystemService.h"
#include "services/live/MysteryBoxCommands.h"
#include "services/live/RewardService.h"
#include "services/live/TickerService.h"
#include "services/rating/RateUsService.h"
#include "services/social/HandleRelationshipsUpdateCommand.h"
#include "services/social/QuietSocialCommands.h"
#include "services/social/RequestReceivedSignal.h"
#include "services/social/RequestStateModel.h"
#include "services/social/RequestsManager.h"
#include "services/social/ShowScreenCommands.h"
#include "services/social/SocialNetworkAuthenticateCommand.h"
#include "services/social/SocialNetworkUserEmailReadyCommand.h"
#include "services/social/SocialService.h"
#include "services/social/SocialServiceAuthenticateCommand.h"
#include "sync/RefreshTeamStateCommand.h"
#include "sync/RegionalService.h"

namespace Quillo {
namespace {

void BindSocial(BaseContext& context) {
  context.BindShared<RequestReceivedSignal, RequestStateModel, RequestsManager>();
  Engine::CommandBinder& commands = context.Commands();
  commands.Bind<SocialServiceAuthenticateSignal, SocialServiceAuthenticateCommand>();
  commands.Bind<RequestShowAchievementsSignal, ShowAchievementsCommand>();
  commands.Bind<RequestShowLeaderboardSignal, ShowLeaderboardButtonCommand>();
  commands.Bind<RelationshipsUpdateSignal, HandleRelationshipsUpdateCommand>();
  commands.Bind<RequestReceivedSignal, OnRequestReceivedCommand>();
  commands.Bind<SocialNetworkInitSignal, OnSocialNetworkInitCommand>();
  commands.Bind<SocialNetworkLoginCompletedSignal, SocialNetworkAuthenticateCommand>();
  commands.Bind<SocialNetworkAppRequestSignal, SocialNetworkAppRequestResultCommand>();
  commands.Bind<SocialNetworkServerVerificationCompleteSignal, HandleSocialServerVerificationCompleteCommand>();
  commands.Bind<SocialNetworkUserEmailReadySignal, SocialNetworkUserEmailReadyCommand>();
}

void BindAds(Engine::CommandBinder& commands) {
  commands.Bind<RequestAppShelfSignal, ShowAppShelfCommand>();
  commands.Bind<RequestRewardedAdsSignal, ShowRewardedAdsCommand>();
  commands.Bind<RewardedAdResultSignal, RewardedAdResultHandlerCommand>();
  commands.Bind<RequestBannersSignal, ShowBannersCommand>();
  commands.Bind<RequestInterstitialSignal, ShowInterstitialCommand>();
}

void BindLive(BaseContext& context) {
  context.BindShared<EnergySystemService, EventSystemService, TickerService, RewardService>();
  context.Commands().Bind<CollectGameElementsSignal, CollectGameElementsCommand>();
  context.Commands().Bind<OpenMysteryBoxSignal, CollectMysteryBoxCommand>();
  context.Commands().Bind<DoubleUpMysteryBoxSignal, DoubleUpMysteryBoxCommand>();
}

void BindAnalytics(BaseContext& context) {
  context.BindShared<AnalyticsService>();
  context.Bind<IVelaAnalyticsProvider>().To<VelaAnalyticsProvider>().CrossContext();
  context.Commands().Bind<CurrencyIncreasingSignal, CurrencyIncreasingCommand>();
  context.Commands().Bind<CurrencyDecreasingSignal, CurrencyDecreasingCommand>();
}

}  // namespace

void BindServices(BaseContext& context) {
  context.BindShared<RemoteImageService, RegionalService, PlayerInfoService, RestrictionsNotMetSignal,
                     RestrictionVerifier>();
  context.Bind<IAndroidPermissionWrapper>().To<NexaAndroidPermissionsWrapper>().CrossContext();
  context.Bind<IAudience>().To<NexaAudienceProvider>().NewEachTime();
  context.Bind<IPopupHandle>().To<PopupHandle>().NewEachTime();

  BindAnalytics(context);
  BindLive(context);
  BindSocial(context);
  BindAds(context.Commands());
  context.Commands().Bind<MatchEndSignal, RefreshTeamStateCommand>();
}

// The game has no others, whatever the table names.
void BindGameServices(BaseContext& context) {
  context.Rebind<ISocialService>().To<SocialService>().CrossContext();
  context.Rebind<IAnalyticsService>().To<AnalyticsService>().CrossContext();
  context.Bind<IRateUsService>().To<RateUsService>().CrossContext();
}

}  // namespace Quillo
