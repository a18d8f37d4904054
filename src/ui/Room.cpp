/*
 * Enters views, popups, scene parts, lists and asset helpers in the engine's type registry under
 * fixed names, and binds what they share into a context. RegisterUi runs through the groups, then
 * adds the types that belong to none of them and a reader for string lists. BindUi supplies the
 * sound manager, the signals, the settings command and the object pool. The two are separate
 * because the registry is one for the whole program, while the bindings go into the context that
 * is passed in.
 */
#include "ui/Room.h"

#include "engine/values/Types.h"
#include "kernel/app/GameApplication.h"
#include "kernel/signals/ViewSignals.h"
#include "kernel/util/StringListAsset.h"
#include "kernel/wiring/BaseContext.h"
#include "ui/assets/AssetManager.h"
#include "ui/assets/ObjectPool.h"
#include "ui/lists/GoToggle.h"
#include "ui/lists/GoToggleViewList.h"
#include "ui/lists/ToggleViewList.h"
#include "ui/lists/ViewToggle.h"
#include "ui/modals/AnimatorModalView.h"
#include "ui/modals/GameModalView.h"
#include "ui/modals/GeneralDialogService.h"
#include "ui/modals/GeneralDialogView.h"
#include "ui/modals/InnerPopUpOpenClose.h"
#include "ui/modals/ModalityManager.h"
#include "ui/modals/ModalsCanvas.h"
#include "ui/modals/Veil.h"
#include "ui/scenes/AssetPreloader.h"
#include "ui/scenes/CameraMovementData.h"
#include "ui/scenes/ResourcesLoader.h"
#include "ui/scenes/SceneCamera.h"
#include "ui/scenes/SceneController.h"
#include "ui/scenes/SceneCrossfade.h"
#include "ui/scenes/SceneFadeOutIn.h"
#include "ui/scenes/SceneLoader.h"
#include "ui/scenes/SceneManager.h"
#include "ui/scenes/SceneWiringBridge.h"
#include "ui/scenes/ShaderSceneTransition.h"
#include "ui/sound/SoundManager.h"
#include "ui/sound/SoundManagerPlayer.h"
#include "ui/views/AdjustToBannersHeightView.h"
#include "ui/views/ButtonClickBasicSound.h"
#include "ui/views/ButtonClickSound.h"
#include "ui/views/ButtonScaleEffect.h"
#include "ui/views/CircularProgressBar.h"
#include "ui/views/DestroySelf.h"
#include "ui/views/EnergyCounterView.h"
#include "ui/views/EventViews.h"
#include "ui/views/GestureController.h"
#include "ui/views/MessagesView.h"
#include "ui/views/MoreAppsButtonView.h"
#include "ui/views/MultiplayerViews.h"
#include "ui/views/OnSceneUnloadCrashTools.h"
#include "ui/views/OpenSettingCommand.h"
#include "ui/views/OpenSettingsButtonView.h"
#include "ui/views/RateUsView.h"
#include "ui/views/RewardViews.h"
#include "ui/views/SendRequestView.h"
#include "ui/views/ShareButtonView.h"
#include "ui/views/SocialButtonViews.h"
#include "ui/views/SocialMapView.h"
#include "ui/views/ToggleButtonViews.h"

namespace Quillo {
namespace {

// An entry ties a text name to a C++ class, and a Method ties one to a member function, so that
// templates can refer to both by text. Renaming the class or function in C++ leaves the text as it
// is, which keeps existing templates working. Changing the text breaks the link to templates that
// still hold the old one.
void RegisterModals(Engine::Types& types) {
  // Both animation callbacks are entered because a function can be found by its text only if it
  // has a Method here. Being public in the class isn't enough.
  types.Add<AnimatorModalView>("Quillo.AnimatorModalView")
      .Method("OnOpenAnimationComplete", &AnimatorModalView::OnOpenAnimationComplete)
      .Method("OnCloseAnimationComplete", &AnimatorModalView::OnCloseAnimationComplete);
  types.Add<AppModalView>("Quillo.AppModalView")
      .Method("Open", &AppModalView::Open)
      .Method("Close", &AppModalView::Close);
  types.Add<BaseModalView>("Quillo.BaseModalView").Method("CloseModalView", &BaseModalView::CloseModalView);
  types.Add<GameModalView>("Quillo.GameModalView")
      .Method("Close", &GameModalView::Close)
      .Method("OnCloseAnimationComplete", &GameModalView::OnCloseAnimationComplete);
  // An entry without a Method makes only the type known. That is enough for a class whose
  // functions are called from C++ alone.
  types.Add<GeneralDialogService>("Quillo.GeneralDialogService");
  types.Add<GeneralDialogView>("Quillo.GeneralDialogView").Method("OnCloseClick", &GeneralDialogView::OnCloseClick);
  types.Add<InnerPopUpOpenClose>("Quillo.InnerPopUpOpenClose")
      .Method("OpenPanel", &InnerPopUpOpenClose::OpenPanel)
      .Method("ClosePanel", &InnerPopUpOpenClose::ClosePanel);
  types.Add<ModalityManager>("Quillo.ModalityManager");
  types.Add<ModalsCanvas>("Quillo.ModalsCanvas");
  types.Add<Veil>("Quillo.Veil");
}

// These entries carry type names only. A scene part that gets a function which a template has to
// call by name needs a Method added to its entry.
void RegisterScenes(Engine::Types& types) {
  types.Add<AssetPreloader>("Quillo.AssetPreloader");
  types.Add<CameraMovementData>("Quillo.CameraMovementData");
  types.Add<ObjectHider>("Quillo.ObjectHider");
  types.Add<ResourcesLoader>("Quillo.ResourcesLoader");
  types.Add<SceneCamera>("Quillo.SceneCamera");
  types.Add<SceneController>("Quillo.SceneController");
  types.Add<SceneCrossfade>("Quillo.SceneCrossfade");
  types.Add<SceneFadeOutIn>("Quillo.SceneFadeOutIn");
  types.Add<SceneLoader>("Quillo.SceneLoader");
  types.Add<SceneManager>("Quillo.SceneManager");
  types.Add<SceneWiringBridge>("Quillo.SceneWiringBridge");
  types.Add<ShaderSceneTransition>("Quillo.ShaderSceneTransition");
}

// Lists of any component, for templates that need no class of their own.
void RegisterLists(Engine::Types& types) {
  // The empty angle brackets take the default arguments of the list templates. A list with other
  // arguments is a different C++ type, so it isn't covered by these entries and needs one with a
  // name of its own.
  types.Add<GenericViewList<>>("Quillo.GenericViewList");
  types.Add<GoToggleViewList<>>("Quillo.GoToggleViewList");
  types.Add<ToggleViewList<>>("Quillo.ToggleViewList");
  types.Add<GoToggle>("Quillo.GoToggle");
  // The cast picks the OpenView that takes an int. The plain address of an overloaded function
  // doesn't say which one is meant, and the compiler couldn't choose.
  types.Add<ViewToggle>("Quillo.ViewToggle")
      .Method("OpenView", static_cast<void (ViewToggle::*)(int)>(&ViewToggle::OpenView));
}

// Many of these classes enter a function under the same text, "OnClick". They don't clash, because
// a Method belongs to the type entry that it is chained to. A new button needs its own entry even
// if its function has the same name as the others.
void RegisterViews(Engine::Types& types) {
  types.Add<AdjustToBannersHeightView>("Quillo.AdjustToBannersHeightView");
  types.Add<ButtonClickBasicSound>("Quillo.ButtonClickBasicSound");
  types.Add<ButtonClickSound>("Quillo.ButtonClickSound");
  types.Add<ButtonScaleEffect>("Quillo.ButtonScaleEffect");
  types.Add<CircularProgressBar>("Quillo.CircularProgressBar");
  types.Add<DestroySelf>("Quillo.DestroySelf").Method("KillPopup", &DestroySelf::KillPopup);
  types.Add<GestureController>("Quillo.GestureController");
  types.Add<MusicToggleButtonView>("Quillo.MusicToggleButtonView").Method("OnClick", &MusicToggleButtonView::OnClick);
  types.Add<OpenSettingsButtonView>("Quillo.OpenSettingsButtonView")
      .Method("OnClick", &OpenSettingsButtonView::OnClick);
  types.Add<SoundToggleButtonView>("Quillo.SoundToggleButtonView").Method("OnClick", &SoundToggleButtonView::OnClick);
  types.Add<VibrationToggleButtonView>("Quillo.VibrationToggleButtonView")
      .Method("OnClick", &VibrationToggleButtonView::OnClick);
  types.Add<ShareButtonView>("Quillo.ShareButtonView").Method("OnClick", &ShareButtonView::OnClick);
  types.Add<OnSceneUnloadCrashTools>("Quillo.OnSceneUnloadCrashTools");
}

// Of the live services: energy, events, friends and what the publisher offers.
void RegisterLiveViews(Engine::Types& types) {
  types.Add<AchievementsButtonView>("Quillo.AchievementsButtonView")
      .Method("OnClick", &AchievementsButtonView::OnClick);
  // Three functions are entered for one view, so different buttons on it can each name their own.
  types.Add<AndroidMultiplayerView>("Quillo.AndroidMultiplayerView")
      .Method("OnQuickMatchClick", &AndroidMultiplayerView::OnQuickMatchClick)
      .Method("OnInviteClick", &AndroidMultiplayerView::OnInviteClick)
      .Method("OnWaitingForInviteClick", &AndroidMultiplayerView::OnWaitingForInviteClick);
  types.Add<EnergyCounterView>("Quillo.EnergyCounterView");
  types.Add<EventAvailableView>("Quillo.EventAvailableView")
      .Method("RegisterToEvent", &EventAvailableView::RegisterToEvent);
  types.Add<EventCurentView>("Quillo.EventCurentView");
  types.Add<EventExtendedView>("Quillo.EventExtendedView").Method("CheckEvents", &EventExtendedView::CheckEvents);
  types.Add<EventPlayerNameView>("Quillo.EventPlayerNameView").Method("OnClick", &EventPlayerNameView::OnClick);
  types.Add<FacebookLoginButtonView>("Quillo.FacebookLoginButtonView").Method("Login", &FacebookLoginButtonView::Login);
  types.Add<InviteFriendsButtonView>("Quillo.InviteFriendsButtonView")
      .Method("OnClick", &InviteFriendsButtonView::OnClick);
  types.Add<LeaderboardButtonView>("Quillo.LeaderboardButtonView").Method("OnClick", &LeaderboardButtonView::OnClick);
  types.Add<MessagesView>("Quillo.MessagesView");
  types.Add<MoreAppsButtonView>("Quillo.MoreAppsButtonView").Method("OnClick", &MoreAppsButtonView::OnClick);
  types.Add<MultiplayerButtonView>("Quillo.MultiplayerButtonView").Method("OnClick", &MultiplayerButtonView::OnClick);
  types.Add<RateUsView>("Quillo.RateUsView")
      .Method("OnRateUsClicked", &RateUsView::OnRateUsClicked)
      .Method("OnLaterClicked", &RateUsView::OnLaterClicked)
      .Method("OnClose", &RateUsView::OnClose);
  // No click function is entered for this button, unlike for RewardedAdsButtonView below, so a
  // template can't reach one by name through this entry.
  types.Add<RewardButtonView>("Quillo.RewardButtonView");
  types.Add<RewardedAdsButtonView>("Quillo.RewardedAdsButtonView").Method("OnClick", &RewardedAdsButtonView::OnClick);
  types.Add<SendRequestView>("Quillo.SendRequestView").Method("OnClick", &SendRequestView::OnClick);
  types.Add<SocialMapView>("Quillo.SocialMapView");
}

}  // namespace

// Has to run before anything looks these types up by name, as a name is known only once it has
// been added. The order of the groups is free, because none of them uses an entry that another one
// makes.
void RegisterUi() {
  Engine::Types& types = Engine::AllTypes();
  RegisterModals(types);
  RegisterScenes(types);
  RegisterLists(types);
  RegisterViews(types);
  RegisterLiveViews(types);
  // ObjectPool needs its entry like any other component, although BindUi fetches it by its C++
  // type and not by this text.
  types.Add<AssetManager>("Quillo.AssetManager");
  types.Add<ObjectPool>("Quillo.ObjectPool");
  types.Add<SoundManagerPlayer>("Quillo.SoundManagerPlayer");
  // This adds a kind of resource and not a component: files ending in ".list" are turned into a
  // StringListAsset by its Read function. A further file ending for the same kind would go into
  // the braces.
  Engine::Resources::AddKind(typeid(StringListAsset), {".list"}, StringListAsset::Read);
}

// Needs the application to exist already, since the pool is taken from its object further down.
void BindUi(BaseContext& context) {
  context.BindShared<SoundManager>();
  // Signals are bound as shared so that the view which dispatches one and the code which listens
  // get the same object. With an instance for each, a dispatch would reach nobody.
  context.BindShared<InnerPopUpHideHudElementsSignal, RequestOpenSettingsSignal, RequestShowAchievementsSignal,
                     RequestShowLeaderboardSignal>();
  context.BindShared<RequestMultiplayerMatchSignal, RequestMultiplayerQuickMatchSignal, RequestMultiplayerInviteSignal,
                     RequestMultiplayerWaitingRoomSignal>();
  // Dispatching the settings request runs OpenSettingCommand. No other request gets a command
  // here, so the rest depend on listeners.
  context.Commands().Bind<RequestOpenSettingsSignal, OpenSettingCommand>();
  const Engine::Ref<ObjectPool> pool = GameApplication::Instance()->ApplicationObject().Get<ObjectPool>();
  // The pool already lives on the application object, so it is bound as a value and the context
  // doesn't make a second one. CrossContext offers the same pool to other contexts, which keeps
  // pooled objects in one place.
  context.Bind<ObjectPool>().ToValue(pool).CrossContext();
}

}  // namespace Quillo
