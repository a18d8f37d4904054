#include "ui/Room.h"

#include "engine/values/Types.h"
#include "kernel/app/GameApplication.h"
#include "kernel/util/StringListAsset.h"
#include "kernel/wiring/BaseContext.h"
#include "kernel/wiring/Bindings.h"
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
#include "ui/sound/NetworkCheck.h"
#include "ui/sound/SoundManager.h"
#include "ui/sound/SoundManagerPlayer.h"
#include "ui/views/AdjustToBannersHeightView.h"
#include "ui/views/ButtonClickBasicSound.h"
#include "ui/views/ButtonClickSound.h"
#include "ui/views/ButtonScaleEffect.h"
#include "ui/views/CircularProgressBar.h"
#include "ui/views/DestroySelf.h"
#include "ui/views/GestureController.h"
#include "ui/views/OpenSettingsButtonView.h"
#include "ui/views/ShareButtonView.h"
#include "ui/views/SocialNotConnectedCanvas.h"
#include "ui/views/ToggleButtonViews.h"
#include "ui/views/ViewSignals.h"

namespace Quillo {
namespace {

void RegisterModals(Engine::Types& types) {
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
  types.Add<GeneralDialogService>("Quillo.GeneralDialogService");
  types.Add<GeneralDialogView>("Quillo.GeneralDialogView").Method("OnCloseClick", &GeneralDialogView::OnCloseClick);
  types.Add<InnerPopUpOpenClose>("Quillo.InnerPopUpOpenClose")
      .Method("OpenPanel", &InnerPopUpOpenClose::OpenPanel)
      .Method("ClosePanel", &InnerPopUpOpenClose::ClosePanel);
  types.Add<ModalityManager>("Quillo.ModalityManager");
  types.Add<ModalsCanvas>("Quillo.ModalsCanvas");
}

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
  types.Add<GenericViewList<>>("Quillo.GenericViewList");
  types.Add<GoToggleViewList<>>("Quillo.GoToggleViewList");
  types.Add<ToggleViewList<>>("Quillo.ToggleViewList");
  types.Add<GoToggle>("Quillo.GoToggle");
  types.Add<ViewToggle>("Quillo.ViewToggle")
      .Method("OpenView", static_cast<void (ViewToggle::*)(int)>(&ViewToggle::OpenView));
}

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
  types.Add<SocialNotConnectedCanvas>("Quillo.SocialNotConnectedCanvas")
      .Method("OnClickClose", &SocialNotConnectedCanvas::OnClickClose);
}

}  // namespace

void RegisterUi() {
  Engine::Types& types = Engine::AllTypes();
  RegisterModals(types);
  RegisterScenes(types);
  RegisterLists(types);
  RegisterViews(types);
  types.Add<AssetManager>("Quillo.AssetManager");
  types.Add<ObjectPool>("Quillo.ObjectPool");
  types.Add<SoundManagerPlayer>("Quillo.SoundManagerPlayer");
  Engine::Resources::AddKind(typeid(StringListAsset), {".list"}, StringListAsset::Read);
}

void BindUi(BaseContext& context) {
  context.BindShared<SoundManager, NetworkCheck>();
  context.BindShared<InnerPopUpHideHudElementsSignal, RequestOpenSettingsSignal, RequestShowAchievementsSignal,
                     RequestShowLeaderboardSignal>();
  const Engine::Ref<ObjectPool> pool = GameApplication::Instance()->ApplicationObject().Get<ObjectPool>();
  context.Bind<ObjectPool>().ToValue(pool).CrossContext();
}

}  // namespace Quillo
