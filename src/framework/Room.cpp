#include "framework/Room.h"

#include <filesystem>

#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/play/Hands.h"
#include "engine/play/Program.h"
#include "engine/play/Script.h"
#include "engine/values/Types.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "framework/ZunaMainController.h"
#include "framework/ads/ZunaAdsControl.h"
#include "framework/assets/GameAssetPreInitSample.h"
#include "framework/assets/ResourceAsyncHelper.h"
#include "framework/audio/RubbingSound.h"
#include "framework/audio/TapEcho.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/buttons/CategoryButtonBase.h"
#include "framework/buttons/PolicyButtons.h"
#include "framework/buttons/ZunaMoreAppButton.h"
#include "framework/buttons/ZunaResetButton.h"
#include "framework/buttons/ZunaScoundButton.h"
#include "framework/buttons/ZunaStartButton.h"
#include "framework/buttons/ZunaUIDragButton.h"
#include "framework/buttons/ZunaUISelectableButton.h"
#include "framework/buttons/ZunaUITweenScaleButton.h"
#include "framework/data/ZunaGlobalRecordModel.h"
#include "framework/device/BackButtonListenHelper.h"
#include "framework/device/GameUIAlertViewContentAdjuster.h"
#include "framework/device/PermissionPopupControl.h"
#include "framework/device/SimpleAlertView.h"
#include "framework/device/ZunaPluginManager.h"
#include "framework/effects/Rotators.h"
#include "framework/effects/SimpleTweens.h"
#include "framework/effects/UIAutoActive.h"
#include "framework/effects/UIAutoTransform.h"
#include "framework/effects/ZunaSceneObjectFollow.h"
#include "framework/gestures/ZunaFingerGestureController.h"
#include "framework/language/GameLogoUILocalize.h"
#include "framework/language/GameUILocalizeView.h"
#include "framework/language/ZunaLocalizeView.h"
#include "framework/lists/ZunaScrollDragButton.h"
#include "framework/locks/ZunaLockableStateControl.h"
#include "framework/modules/ZunaRoot.h"
#include "framework/numbers/ZunaNumericalStateModel.h"
#include "framework/popups/ZunaGenericPopupBase.h"
#include "framework/scenes/GameTestSceneManage.h"
#include "framework/scenes/ZunaGenericSceneBase.h"
#include "framework/scenes/ZunaSceneSwitchControl.h"
#include "framework/screen/Backdrop.h"
#include "framework/screen/SafeAreaFitter.h"
#include "framework/screen/ZunaHudFPS.h"
#include "framework/screen/ZunaUIAnchor.h"
#include "framework/screen/ZunaVCSInfoDisplayer.h"
#include "framework/tweens/Tweens.h"
#include "framework/tweens/ZunaTweenShowOrHide.h"
#include "ui/sound/SoundManager.h"

namespace Brisel {
namespace {

bool Plays(const std::string& sceneName) {
  if (Engine::TheWorld().GetScenes().Active() != sceneName) return false;
  const auto scene = Engine::FindComponent<ZunaGenericSceneBase>();
  return !scene || scene->Plays();
}

template <bool (*fits)(const ZunaUINormalButton&, const std::string&)>
Engine::Ref<Engine::GameObject> FindButton(const std::string& word) {
  for (const auto& button : Engine::FindComponents<ZunaUINormalButton>())
    if (fits(*button, word)) return &button->Object();
  return nullptr;
}
bool HasKey(const ZunaUINormalButton& button, const std::string& key) { return button.ButtonKey() == key; }
bool HasId(const ZunaUINormalButton& button, const std::string& id) {
  return button.UseButtonID() &&
         (id == Engine::NameOf(button.ButtonID()) || id == std::to_string(static_cast<int>(button.ButtonID())));
}

// `popup RateUsModal`: also one that only comes now and then.
Engine::ScriptTurn OpenPopup(const Engine::ScriptCall& call) {
  ZunaMainController::ShowPopup(call.Word(0), Quillo::IModalMaskType::NonMasked, Game::ZunaAudioID::None);
  return Engine::ScriptTurn::Done;
}

// expect music velvet_line_map_music
Engine::ScriptTurn ExpectMusic(const Engine::ScriptCall& call) {
  const std::string& name = call.Word(0);
  const auto sounds = ZunaRoot::GetInstance<Quillo::SoundManager>();
  if (!sounds->IsClipPlaying("Sounds/bgm/" + name, Quillo::SoundLayer::Music))
    throw Engine::ScriptFailure("\"" + name + "\" does not play");
  return Engine::ScriptTurn::Done;
}

// tap item hat_001: a thing in a list. What a girl wears may have the same name.
Engine::Ref<Engine::GameObject> FindItem(const std::string& name) {
  const auto canvas = ZunaMainController::Canvas_UI();
  if (canvas)
    for (const auto& item : canvas->GetAllBelow<ZunaScrollDragButton>())
      if (item->ObjectName() == name) return &item->Object();
  return nullptr;
}

// expect photos 1: so many are in the album.
Engine::ScriptTurn ExpectPhotos(const Engine::ScriptCall& call) {
  const std::string& album = Engine::TheDevice().albumFolder;
  const auto photos = Engine::Exists(album) ? std::distance(std::filesystem::directory_iterator(album), {}) : 0;
  if (photos != static_cast<std::ptrdiff_t>(call.Number(0)))
    throw Engine::ScriptFailure("in the album are " + std::to_string(photos));
  return Engine::ScriptTurn::Done;
}

bool TakesTouches() { return !ZunaMainController::Instance || ZunaMainController::TouchEnable(); }

}  // namespace

void RegisterFramework() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<GameLogoUILocalize>("Brisel.GameLogoUILocalize");
  types.Add<GameUILocalizeView>("Brisel.GameUILocalizeView");
  types.Add<GameAssetPreInitSample>("Brisel.GameAssetPreInitSample");
  types.Add<GameTestSceneManage>("Brisel.GameTestSceneManage");
  types.Add<ResourceAsyncHelper>("Brisel.ResourceAsyncHelper");
  types.Add<BackButtonListenHelper>("Brisel.BackButtonListenHelper");
  types.Add<GameUIAlertViewContentAdjuster>("Brisel.GameUIAlertViewContentAdjuster");
  types.Add<PermissionPopupControl>("Brisel.PermissionPopupControl");
  types.Add<SimpleAlertView>("Brisel.SimpleAlertView")
      .Method("OnButtonClick", &SimpleAlertView::OnButtonClick)
      .Method("OnOtherButtonClick", &SimpleAlertView::OnOtherButtonClick);
  types.Add<ZunaAdsControl>("Brisel.ZunaAdsControl");
  types.Add<ZunaFingerGestureController>("Brisel.ZunaFingerGestureController");
  types.Add<ZunaGenericPopupBase>("Brisel.ZunaGenericPopupBase");
  types.Add<ZunaGenericSceneBase>("Brisel.ZunaGenericSceneBase");
  types.Add<ZunaLocalizeView>("Brisel.ZunaLocalizeView");
  types.Add<ZunaLockableStateControl>("Brisel.ZunaLockableStateControl");
  types.Add<ZunaMainController>("Brisel.ZunaMainController");
  types.Add<ZunaPluginManager>("Brisel.ZunaPluginManager");
  types.Add<ZunaSceneSwitchControl>("Brisel.ZunaSceneSwitchControl");
  types.Add<ZunaUINormalButton>("Brisel.ZunaUINormalButton")
      .Method("OnButtonClick", &ZunaUINormalButton::OnButtonClick);
  types.Add<ZunaMoreAppButton>("Brisel.ZunaMoreAppButton");
  types.Add<ZunaPrivacyPolicyButton>("Brisel.ZunaPrivacyPolicyButton");
  types.Add<ZunaResetButton>("Brisel.ZunaResetButton");
  types.Add<ZunaScoundButton>("Brisel.ZunaScoundButton");
  types.Add<ZunaStartButton>("Brisel.ZunaStartButton");
  types.Add<ZunaTermsOfUseButton>("Brisel.ZunaTermsOfUseButton");
  types.Add<CategoryButtonBase>("Brisel.CategoryButtonBase");
  types.Add<Backdrop>("Brisel.Backdrop");
  types.Add<ZunaUIDragButton>("Brisel.ZunaUIDragButton");
  types.Add<ZunaUISelectableButton>("Brisel.ZunaUISelectableButton");
  types.Add<ZunaUITweenScaleButton>("Brisel.ZunaUITweenScaleButton");
  types.Add<ZunaScrollControl>("Brisel.ZunaScrollControl");
  types.Add<ZunaScrollDragButton>("Brisel.ZunaScrollDragButton");
  types.Add<QbRotate>("Brisel.QbRotate");
  types.Add<RubbingSound>("Brisel.RubbingSound");
  types.Add<TapEcho>("Brisel.TapEcho");
  types.Add<SafeAreaChildAntiFitter>("Brisel.SafeAreaChildAntiFitter");
  types.Add<SafeAreaFitter>("Brisel.SafeAreaFitter");
  types.Add<TweenAlpha>("Brisel.TweenAlpha");
  types.Add<TweenPosition>("Brisel.TweenPosition");
  types.Add<TweenScale>("Brisel.TweenScale");
  types.Add<UIAutoActive>("Brisel.UIAutoActive");
  types.Add<UIAutoRotate>("Brisel.UIAutoRotate");
  types.Add<UIAutoTransform>("Brisel.UIAutoTransform");
  types.Add<ZunaHudFPS>("Brisel.ZunaHudFPS");
  types.Add<ZunaSceneObjectFollow>("Brisel.ZunaSceneObjectFollow");
  types.Add<ZunaTransformRotate>("Brisel.ZunaTransformRotate");
  types.Add<ZunaUIAnchor>("Brisel.ZunaUIAnchor");
  types.Add<ZunaVCSInfoDisplayer>("Brisel.ZunaVCSInfoDisplayer");
  types.Add<ZunaTweenAlpha>("Brisel.ZunaTweenAlpha");
  types.Add<ZunaTweenAnchoredPosition>("Brisel.ZunaTweenAnchoredPosition");
  types.Add<ZunaTweenColor>("Brisel.ZunaTweenColor");
  types.Add<ZunaTweenPosition>("Brisel.ZunaTweenPosition");
  types.Add<ZunaTweenRotate>("Brisel.ZunaTweenRotate");
  types.Add<ZunaTweenScale>("Brisel.ZunaTweenScale");
  types.Add<ZunaTweenShowOrHide>("Brisel.ZunaTweenShowOrHide");

  Quillo::MergeRules::Add<ZunaCurrencyStateData>();
  Quillo::MergeRules::Add<ZunaGlobalRecordData>();

  Engine::SetSceneBegun(Plays);
  Engine::SetTouchOpen(TakesTouches);
  Engine::AddTapTarget("key", FindButton<HasKey>);
  Engine::AddTapTarget("id", FindButton<HasId>);
  Engine::AddTapTarget("item", FindItem);
  Engine::AddScriptLine("expect music", ExpectMusic);
  Engine::AddScriptLine("popup", OpenPopup);
  Engine::AddScriptLine("expect photos", ExpectPhotos);
}

}  // namespace Brisel
