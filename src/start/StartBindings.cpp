// Signals, the services of the application object, and the commands of the start-up, for the whole application.

#include "data/signals/GameSignals.h"
#include "data/signals/ItemSignals.h"
#include "engine/device/Logger.h"
#include "engine/values/Types.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/IModuleContainer.h"
#include "kernel/services/IAssetManager.h"
#include "kernel/services/IGeneralDialogService.h"
#include "kernel/services/IModalityManager.h"
#include "kernel/services/ISceneManager.h"
#include "kernel/signals/LifecycleSignals.h"
#include "kernel/signals/NotificationSignals.h"
#include "kernel/signals/SocialSignals.h"
#include "kernel/signals/SyncSignals.h"
#include "kernel/wiring/BaseContext.h"
#include "kernel/wiring/IInjector.h"
#include "kernel/wiring/RoutineRunner.h"
#include "services/PublishingSignals.h"
#include "start/ApplicationPauseCommand.h"
#include "start/FirstSceneLoadedCommand.h"
#include "start/InitCommand.h"
#include "start/InitDoneCommand.h"
#include "start/LoadBindingsCommand.h"
#include "start/Room.h"
#include "start/SceneManagerEvents.h"
#include "start/SetupNexaCommand.h"
#include "start/SocialServiceEvents.h"
#include "start/StartCommand.h"
#include "start/StartSceneCommand.h"

namespace Quillo {
namespace {

void BindSignals(BaseContext& context) {
  context.BindShared<InitDoneSignal, ApplicationPauseSignal, OnDestroySignal, StartSceneSignal, SceneLoadedSignal,
                     FirstSceneLoadedSignal, GamePausedSignal, GameResumedSignal, GameQuitSignal, FocusLostSignal,
                     FocusGainedSignal>();
  context
      .BindShared<SocialServiceAuthenticateSignal, ReportSocialProgressSignal, RelationshipsScoresUpdateSignal,
                  RelationshipsUpdateSignal, SocialNetworkInitSignal, SocialNetworkLoginCompletedSignal,
                  SocialNetworkPhotoSignal, SocialNetworkAppRequestSignal, SocialNetworkUserNameReadySignal,
                  SocialNetworkServerVerificationCompleteSignal, SocialImageReadySignal, SocialProgressUpdatedSignal>();
  context.BindShared<OpenMysteryBoxSignal, MysteryBoxOpenedSignal, DoubleUpMysteryBoxSignal, RewardItemBoughtSignal>();
  context.BindShared<NotificationClickedSignal, NotificationsReceivedSignal>();
  context.BindShared<NexaSessionStartSignal, NexaRestartAppSignal, RequestAppShelfSignal, RewardedAdReadySignal,
                     RewardedAdWillShowSignal, RewardedAdClosedSignal, RequestRewardedAdsSignal, RewardedAdResultSignal,
                     BannerAdsShownSignal, BannerAdsHiddenSignal, BannerAdsClosedSignal, BannerAdsWillDisplaySignal,
                     RequestBannersSignal, PauseGameMusicSignal, RequestInterstitialSignal, InterstitialShownSignal,
                     InterstitialDoneSignal, LocationLoadedSignal, LocationShownSignal, LocationClosedSignal>();
  context.BindShared<ModelSyncStartSignal, ConnectionDisconnectedSignal, ModelSyncCompletedSignal, UpdateItemsSignal,
                     SyncStatesSignal, SyncConfigsSignal, SyncSharedStateSignal, ServerResponseSignal,
                     NetworkConnectionChangedSignal>();
  context.BindShared<FirstWinInLevelSignal, EnergyChargeCompleteSignal, EnergyConsumedCompleteSignal,
                     TimerLoopCompleteSignal, SoundManagerReadySignal, EventEndedSignal, EventConcludedSignal,
                     TeamScoreUpdatedSignal, TeamStateUpdatedSignal, RankChangedSignal, ModalOpenedSignal,
                     ModalClosedSignal, VibrationSignal, CollectGameElementsSignal>();
}

// As start-up has resolved them.
void BindFramework(BaseContext& context) {
  const Engine::Ref<IGameApplication> application = GameApplication::Instance();
  context.Bind<ICoroutineFactory>().ToValue(application->GetCoroutineFactory()).CrossContext();
  context.Bind<ITaskFactory>().ToValue(application->GetTaskFactory()).CrossContext();
  context.Bind<IModalityManager>().ToValue(application->GetModalityManager()).CrossContext();
  context.Bind<ISceneManager>().ToValue(application->GetSceneManager()).CrossContext();
  context.Bind<IAssetManager>().ToValue(application->GetAssetManager()).CrossContext();
  context.Bind<IGeneralDialogService>().ToValue(application->GeneralDialog()).CrossContext();
  context.Bind<IInjector>().ToValue(Engine::Make<IInjector>(context)).CrossContext();
  context.Bind<Engine::ILogger>().ToValue(Engine::ConsoleLogger()).CrossContext();
  context.Bind<IRoutineRunner>().To<RoutineRunner>().CrossContext();
}

void BindCommands(BaseContext& context) {
  Engine::CommandBinder& commands = context.Commands();
  commands.Bind<StartSignal, LoadBindingsCommand, SetupNexaCommand, InitCommand, StartCommand>(
      Engine::Order::InSequence, Engine::Times::Once);
  commands.Bind<InitDoneSignal, InitDoneCommand>();
  commands.Bind<ApplicationPauseSignal, ApplicationPauseCommand>();
  commands.Bind<StartSceneSignal, StartSceneCommand>();
  context.BindShared<SceneManagerEvents, SocialServiceEvents>();
}

}  // namespace

void BindStart(BaseContext& context) {
  BindSignals(context);
  BindFramework(context);
  BindCommands(context);
}

// These two signals and what they lead to are the game's own: from now on nobody sends the application's.
void BindGameStart(BaseContext& context) {
  context.Bind<StartSignal>();
  context.Bind<OnDestroySignal>();
  context.Rebind<FirstSceneLoadedSignal>().CrossContext();
  context.Rebind<NexaSessionStartSignal>().CrossContext();
  context.Commands().Bind<FirstSceneLoadedSignal, FirstSceneLoadedCommand>(Engine::Order::Together,
                                                                           Engine::Times::Once);
}

}  // namespace Quillo
