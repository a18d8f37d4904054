// What the kernel itself binds for the whole application: signals, and the services of the application object.

#include "engine/device/Logger.h"
#include "engine/values/Types.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/IModuleContainer.h"
#include "kernel/commands/ApplicationPauseCommand.h"
#include "kernel/commands/InitCommand.h"
#include "kernel/commands/InitDoneCommand.h"
#include "kernel/commands/LoadBindingsCommand.h"
#include "kernel/commands/SetupNexaCommand.h"
#include "kernel/commands/StartCommand.h"
#include "kernel/commands/StartSceneCommand.h"
#include "kernel/signals/GameSignals.h"
#include "kernel/signals/ItemSignals.h"
#include "kernel/signals/LifecycleSignals.h"
#include "kernel/signals/NotificationSignals.h"
#include "kernel/signals/PublishingSignals.h"
#include "kernel/signals/SocialSignals.h"
#include "kernel/signals/SyncSignals.h"
#include "kernel/wiring/BaseContext.h"
#include "kernel/wiring/Bindings.h"
#include "kernel/wiring/IInjector.h"
#include "kernel/wiring/RoutineRunner.h"
#include "kernel/wiring/SceneManagerEvents.h"
#include "kernel/wiring/SocialServiceEvents.h"
#include "ui/assets/IAssetManager.h"
#include "ui/modals/IGeneralDialogService.h"
#include "ui/modals/IModalityManager.h"
#include "ui/scenes/ISceneManager.h"

namespace Quillo {
namespace {

// Shares the signals between contexts, so that a sender in one and a listener in another meet on
// the same instance. BindShared names no implementation: each key stands for its own class. It
// therefore suits concrete classes such as these, whereas the interfaces in BindFramework need a
// To or a ToValue. StartSignal is not listed, as it is only tied to commands in BindCommands.
void BindSignals(BaseContext& context) {
  // OnDestroySignal has to be shared because GameRoot sends it through the game's context, while
  // others may listen through the application's.
  context.BindShared<InitDoneSignal, ApplicationPauseSignal, OnDestroySignal, StartSceneSignal, SceneLoadedSignal,
                     FirstSceneLoadedSignal, GamePausedSignal, GameResumedSignal, GameQuitSignal, FocusLostSignal,
                     FocusGainedSignal>();
  // Splitting the signals over several calls only groups them; the keys of a call are bound from
  // left to right.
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
  // The application must exist and have its services by now: it is used without a check, and each
  // getter is asked just once. ToValue binds the object it is handed, so a service exchanged in
  // the application later would not reach those who are injected.
  const Engine::Ref<IGameApplication> application = GameApplication::Instance();
  context.Bind<ICoroutineFactory>().ToValue(application->GetCoroutineFactory()).CrossContext();
  context.Bind<ITaskFactory>().ToValue(application->GetTaskFactory()).CrossContext();
  context.Bind<IModalityManager>().ToValue(application->GetModalityManager()).CrossContext();
  context.Bind<ISceneManager>().ToValue(application->GetSceneManager()).CrossContext();
  context.Bind<IAssetManager>().ToValue(application->GetAssetManager()).CrossContext();
  context.Bind<IGeneralDialogService>().ToValue(application->GeneralDialog()).CrossContext();
  // Whoever asks for the injector, from whichever context, makes objects with the bindings of this
  // one. It holds the context by reference, so it must not be used after the context is gone.
  context.Bind<IInjector>().ToValue(Engine::Make<IInjector>(context)).CrossContext();
  context.Bind<Engine::ILogger>().ToValue(Engine::ConsoleLogger()).CrossContext();
  // The one service here that is left to the wiring to make, since it needs its Wire and SetUp
  // steps to get a view and put its host there.
  context.Bind<IRoutineRunner>().To<RoutineRunner>().CrossContext();
}

void BindCommands(BaseContext& context) {
  Engine::CommandBinder& commands = context.Commands();
  // SendStartSignal sets this chain off. The commands run in the order written, so one that relies
  // on another's work must stand after it. Once means that a second StartSignal does not run them
  // again.
  commands.Bind<StartSignal, LoadBindingsCommand, SetupNexaCommand, InitCommand, StartCommand>(
      Engine::Order::InSequence, Engine::Times::Once);
  // These three signals are already shared by BindSignals. No order or limit is given, so the
  // binder's defaults apply; with one command to each signal, order plays no part.
  commands.Bind<InitDoneSignal, InitDoneCommand>();
  commands.Bind<ApplicationPauseSignal, ApplicationPauseCommand>();
  commands.Bind<StartSceneSignal, StartSceneCommand>();
  context.BindShared<SceneManagerEvents, SocialServiceEvents>();
}

}  // namespace

// Signals come first, so that they are already shared when BindCommands ties commands to them. The
// commands themselves go into the binder of the given context, while the signals and services are
// bound for all contexts.
void BindKernel(BaseContext& context) {
  BindSignals(context);
  BindFramework(context);
  BindCommands(context);
}

}  // namespace Quillo
